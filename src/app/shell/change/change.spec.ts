import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { FakePage, blockProviders } from '@testing/render-block';
import { AppEvents } from '../events/app-events';
import { EventBus } from '../events/event-bus';
import { HttpDefaultClientProvider } from '../http/http-default-client.provider';
import { HttpInterceptorProvider } from '../http/http-interceptor.provider';
import { ResourceClient } from '../http/resource-client';
import { AlertProvider } from '../overlays/alert.provider';
import { LoadingProvider } from '../overlays/loading.provider';
import { CmsProfile } from '../session/line-profile';
import { SessionState } from '../session/session-state';
import { Change, UNCONFIRMED, injectChange } from './change';
import { ChangesUnderWay } from './changes-under-way';
import { REASON } from './refusal-reason';
import { SECOND_FACTOR } from './second-factor';

const pass = (milliseconds = 0) => vi.advanceTimersByTimeAsync(milliseconds);

const sendOrder = () =>
  TestBed.inject(ResourceClient).post({ serviceId: 'order', path: 'order', body: { id: 7 }, timeout: 60_000 });

function setUp(options?: { once: boolean }) {
  const confirm = vi.fn().mockResolvedValue(true);
  TestBed.configureTestingModule({
    providers: [blockProviders(new FakePage(), {}), { provide: SECOND_FACTOR, useValue: async () => ({ confirm }) }],
  });
  TestBed.inject(SessionState).signedIn.set(true);
  const server = TestBed.inject(HttpTestingController);
  const alerts = TestBed.inject(AlertProvider);
  const presentAlert = vi.spyOn(alerts, 'presentAlert');
  const spinnerEnded = vi.spyOn(TestBed.inject(LoadingProvider), 'dismissLoadingSpinner');
  const road = TestBed.runInInjectionContext(() => injectChange(options));
  return {
    road,
    confirm,
    spinnerEnded,
    order: (change?: Partial<Change<unknown>>) => road.run({ send: sendOrder, done: { title: 'Hecho' }, ...change }),
    sent: () => server.match(() => true),
    /** As the back key does it, when no handler runs, or by one of its buttons. */
    closeAlert: async (button?: string) => {
      await pass();
      const content = presentAlert.mock.lastCall?.[0];
      if (button) content?.buttons.find(({ text }) => text === button)?.handler?.();
      alerts.dismissCurrentAlertOverlay();
      await pass();
      return content;
    },
  };
}

describe('a change', () => {
  beforeEach(async () => {
    await import('../overlays/alert-drawing');
    vi.useFakeTimers();
  });
  afterEach(() => vi.useRealTimers());

  it('is sent once however long it takes, drops what is stale at the answer, and ends with its notice', async () => {
    const { road, order, sent, closeAlert, spinnerEnded } = setUp({ once: true });
    const onDone = vi.fn();
    const first = order({ onDone });
    await pass(59_000);
    expect([await order(), road.locked(), spinnerEnded.mock.calls.length]).toEqual([false, true, 0]);
    const [request, ...others] = sent();
    request.flush({ error: { code: 0 } });
    await pass();
    expect([others, onDone.mock.calls.length, spinnerEnded.mock.calls.length]).toEqual([[], 1, 1]);
    expect((await closeAlert())?.title).toBe('Hecho');
    expect([await first, await order(), sent()]).toEqual([true, false, []]);
  });

  it.each([
    ['No', 'No'],
    // As an editor leaves it out.
    ['', 'No hemos podido hacerlo'],
  ])('says after the words of the screen why it was refused, under the title "%s"', async (own, shown) => {
    const { order, closeAlert } = setUp();
    void order({
      send: () => Promise.reject({ [REASON]: 'Tienes una factura sin pagar.' }),
      failed: { title: own, message: 'Ahora no' },
    });
    const { title, message } = (await closeAlert())!;
    expect([title, message]).toEqual([shown, expect.stringMatching(/Ahora no.*Tienes una factura sin pagar\./)]);
  });

  it('names its line where a message has led to another one meanwhile', async () => {
    const { order, sent, closeAlert } = setUp();
    const { activeLine } = TestBed.inject(SessionState);
    activeLine.set({ phoneNumber: '600111222', profile: CmsProfile.MOBILE });
    void order();
    await pass();
    activeLine.set({ phoneNumber: '600333444', profile: CmsProfile.MOBILE });
    sent()[0].flush({});
    expect((await closeAlert())?.message).toContain('Línea 600 111 222');
  });

  it.each([
    [{ error: { code: 518 } }, 200, 518],
    [{ code: '515', error: { code: 0 } }, 200, 515],
    [{ result: 'KO' }, 200, undefined],
    [{ error: { code: 501 } }, 403, 501],
    [null, 503, undefined],
  ])('fails on %j with status %i, and may be tried again', async (body, status, code) => {
    const { road, order, sent, closeAlert } = setUp({ once: true });
    const ordered = order({ failed: (code) => ({ title: `Error ${code}` }) });
    await pass();
    sent()[0].flush(body, { status, statusText: '-' });
    expect((await closeAlert())?.title).toBe(`Error ${code}`);
    expect([await ordered, road.locked(), sent()]).toEqual([false, false, []]);
  });

  it.each<[string, number | undefined, Partial<Change<unknown>>]>([
    ['no answer comes', undefined, {}],
    ['a gateway gives up', 504, { failed: { title: 'No hecho', message: 'Inténtalo de nuevo.' } }],
    ['its sender has made a result of that', 502, { send: () => sendOrder().catch(() => []), done: { kind: 'error' } }],
  ])('says that it may have been made, and has all read anew, when %s', async (_, status, change) => {
    const { order, sent, closeAlert } = setUp();
    const resource = TestBed.inject(ResourceClient);
    const read = () => resource.get({ serviceId: 'lines', path: 'lines', read: (body) => body });
    void read();
    sent()[0].flush(['before']);
    const reread = vi.fn(read);
    TestBed.inject(ChangesUnderWay).answerLost.subscribe(reread);
    void order(change);
    await pass();
    const [request] = sent();
    if (status) request.flush(null, { status, statusText: '-' });
    await pass(status ? 0 : 60_000);
    expect(sent()).toHaveLength(1);
    expect(await closeAlert()).toMatchObject({
      title: 'No hemos podido confirmarlo',
      message: `<p>${UNCONFIRMED}</p>`,
    });
  });

  it('that must not be made twice asks before it is sent again after a lost answer, also by a block drawn anew', async () => {
    const { road, order, sent, closeAlert } = setUp({ once: true });
    void order();
    await pass();
    sent()[0].flush(null, { status: 504, statusText: '-' });
    await closeAlert();
    expect(road.locked()).toBe(false);
    const drawnAnew = TestBed.runInInjectionContext(() => injectChange({ once: true }));
    void drawnAnew.run({ send: sendOrder, ask: { title: '¿Lo quieres?' } });
    const question = await closeAlert();
    expect([question?.title, question?.message, sent()]).toEqual([
      'Puede que ya esté hecho',
      expect.stringContaining('¿Lo quieres?'),
      [],
    ]);
    // To undo it is another change.
    void drawnAnew.run({ send: sendOrder, sentBefore: false });
    await pass();
    expect(sent()).toHaveLength(1);
    void order();
    await closeAlert('Enviar otra vez');
    expect(sent()).toHaveLength(1);
  });

  it('tells its end again on the way back in when the session ends over the notice', async () => {
    const { order, sent, closeAlert } = setUp();
    void order();
    await pass();
    sent()[0].flush({});
    await pass();
    TestBed.inject(EventBus).publish(AppEvents.loginCredentialsExpired, true);
    await closeAlert();
    TestBed.inject(EventBus).publish(AppEvents.loginCredentialsExpired, true);
    const changes = TestBed.inject(ChangesUnderWay);
    expect([changes.takeCutOff()?.title, changes.takeCutOff()]).toEqual(['Hecho', undefined]);
  });

  it.each([true, false])('is sent again only after the right code (%s)', async (isConfirmed) => {
    const { order, sent, confirm } = setUp();
    confirm.mockResolvedValue(isConfirmed);
    const ordered = order({ secondFactor: { operation: 'modifySim' }, done: undefined });
    await pass();
    sent()[0].flush({ error: { code: 501 } });
    await pass();
    const again = sent();
    expect(again.map(({ request }) => request.body)).toEqual(isConfirmed ? [{ id: 7 }] : []);
    again[0]?.flush({});
    expect(await ordered).toBe(isConfirmed);
  });

  it('asks for no code once another window has signed out', async () => {
    const { order, sent, confirm, closeAlert } = setUp();
    const ordered = order({ secondFactor: { operation: 'modifySim' } });
    await pass();
    TestBed.inject(SessionState).signedIn.set(false);
    sent()[0].flush({ error: { code: 501 } });
    expect((await closeAlert())?.title).toBe('No hemos podido hacerlo');
    expect([await ordered, confirm.mock.calls.length]).toEqual([false, 0]);
  });

  it('asks for another code when the backend wants one again', async () => {
    const { order, sent, confirm } = setUp();
    confirm.mockResolvedValue(true);
    const ordered = order({ secondFactor: { operation: 'modifySim' }, done: undefined });
    for (const answer of [{ error: { code: 501 } }, { error: { code: 501 } }, {}]) {
      await pass();
      sent()[0].flush(answer);
    }
    expect([await ordered, confirm.mock.calls.length]).toEqual([true, 2]);
  });

  it('is not sent when its question is closed without an answer', async () => {
    const { road, order, sent, closeAlert } = setUp();
    const ordered = order({ ask: { title: '¿Seguro?' } });
    await closeAlert();
    expect([await ordered, road.locked(), sent()]).toEqual([false, false, []]);
  });

  it.each([
    ['a sign-out', () => TestBed.inject(HttpDefaultClientProvider).cancelAllPendingHttpSubscriptions(), undefined],
    [
      'an expiry',
      () => TestBed.runInInjectionContext(() => new HttpInterceptorProvider()).onIdentityCredentialsExpired(),
      'Quizá',
    ],
  ])('ends the wait when %s cancels its request; only an expiry leaves a notice', async (_, cancel, title) => {
    const { road, order, spinnerEnded } = setUp();
    const ordered = order({ cutOff: { title: 'Quizá' } });
    await pass();
    cancel();
    expect([await ordered, road.locked()]).toEqual([false, false]);
    expect(spinnerEnded).toHaveBeenCalled();
    const changes = TestBed.inject(ChangesUnderWay);
    expect([changes.takeCutOff()?.title, changes.takeCutOff()]).toEqual([title, undefined]);
  });

  it('has the browser ask before a reload, for as long as it has no answer', async () => {
    const { order } = setUp();
    const isHeld = () => !dispatchEvent(new Event('beforeunload', { cancelable: true }));
    const ordered = order();
    await pass();
    expect(isHeld()).toBe(true);
    TestBed.inject(HttpDefaultClientProvider).cancelAllPendingHttpSubscriptions();
    await ordered;
    expect(isHeld()).toBe(false);
  });
});
