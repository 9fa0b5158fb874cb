/*
 * Plays a customer who leaves and returns, with the real services and a fake server. Before each
 * test a signed-in customer has read the data "yesterday"; then a test moves the clock, changes
 * visibility or opens a page, and looks at the requests sent and the events heard. The value of
 * customerIsBack tells whether the page on screen may read again. The id that a later read returns
 * shows whose answer is in force.
 */
import { HTTP_INTERCEPTORS, provideHttpClient, withInterceptorsFromDi } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { ChangesUnderWay } from '@app/shell/change/changes-under-way';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { HttpDefaultClientProvider } from '@app/shell/http/http-default-client.provider';
import { HttpInterceptorProvider } from '@app/shell/http/http-interceptor.provider';
import { LoginIdType } from '@app/shell/session/login-id-type';
import { SessionState } from '@app/shell/session/session-state';
import { LoginDataModel } from '@app/signin/login-data/login-data.model';
import { LoginSession } from '@app/signin/session/login-session';
import { CustomerViewProvider } from '../customer-view/customer-view.provider';
import { LongAbsence } from './long-absence';

const MINUTE = 60_000;
/**
 * The view below reverses this array in place, so successive answers list the same lines in a
 * different order. That alone must not pass for a change.
 */
const lines = ['1', '2'].map((id) => ({ id, wzqProductType: 'Servicio' }));
/** Without dates, and each time with the lines in another order. */
const view = (id: string) => ({
  customer: { id, relatedParty: [{ role: 'PRINCIPAL' }], product: [...lines.reverse()] },
  error: { code: 200 },
});
/**
 * Flushed with status 200, so only the body tells that the session is over.
 */
const expired = { status: { code: '9999' } };

/**
 * A timer runs after the promise callbacks that are already queued, so the chain behind a flushed
 * answer has run by then.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

describe('after an absence', () => {
  const page = document.createElement('div');
  page.className = 'ion-page';
  let server: HttpTestingController;
  let heard: unknown[];

  beforeEach(async () => {
    const interceptor = { provide: HTTP_INTERCEPTORS, useClass: HttpInterceptorProvider, multi: true };
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        provideHttpClient(withInterceptorsFromDi()),
        provideHttpClientTesting(),
        interceptor,
      ],
    });
    // Event and value go in one after the other, so a single event fills two places.
    heard = [];
    for (const event of [AppEvents.customerIsBack, AppEvents.loginCredentialsExpired])
      TestBed.inject(EventBus).subscribe(event, (value) => heard.push(event, value));
    server = TestBed.inject(HttpTestingController);
    TestBed.inject(LoginSession).loginData = new LoginDataModel('12345678Z', LoginIdType.NIF_NIE);
    TestBed.inject(SessionState).signedIn.set(true);
    // Creating the service registers its listeners; without this line nothing would react to the
    // events below.
    TestBed.inject(LongAbsence);
    document.body.append(page);
    await read(view('yesterday'));
    onTestFinished(() => {
      page.remove();
      vi.restoreAllMocks();
      vi.useRealTimers();
    });
  });

  // Matching also removes the requests from the open ones, so a second call returns only what was
  // sent since.
  const requests = () => server.match(({ url }) => url.includes('/customerView/'));
  // If the data is still kept, getData sends nothing and the answer given here goes unused. The id
  // returned then belongs to the earlier answer.
  const read = async (answer: object) => {
    const asked = TestBed.inject(CustomerViewProvider).getData();
    requests().forEach((request) => request.flush(answer));
    await asked;
    return TestBed.inject(CustomerViewProvider).getCustomerId();
  };
  // The time is noted on hiding and compared on showing, so the clock has to move between the two
  // events. They do not bubble, but the listener on the window captures them. The clock stays at
  // the later time until the test ends.
  const goAway = (minutes: number) => {
    const now = Date.now();
    const clock = vi.spyOn(Date, 'now').mockReturnValue(now);
    const sight = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
    document.dispatchEvent(new Event('visibilitychange'));
    clock.mockReturnValue(now + minutes * MINUTE);
    sight.mockReturnValue('visible');
    document.dispatchEvent(new Event('visibilitychange'));
  };

  // The limit itself counts as long: 60 minutes are 3,600,000 ms, 59 are not enough. In the second
  // row the ticked boxes are no text fields and the filled field lies in a hidden page, so the
  // customer does not count as busy.
  it.each<[what: string, minutes: number, content: string, answer: object, mayRead?: boolean]>([
    ['of some minutes nothing is asked', 59, '', {}],
    [
      'of hours the page on screen reads again',
      60,
      '<input type="radio" checked /><input type="checkbox" checked /><p class="ion-page-hidden"><input value="Calle" /></p>',
      view('today'),
      true,
    ],
    ['it keeps what is typed', 60, '<input value="Calle" />', view('today'), false],
    ['it stays, should the session have ended', 600, '', expired, false],
  ])('%s', async (_what, minutes, content, answer, mayRead) => {
    page.innerHTML = content;
    goAway(minutes);
    const asked = requests();
    expect(asked).toHaveLength(mayRead === undefined ? 0 : 1);
    asked[0]?.flush(answer);
    await settled();
    // The ended session shows only as customerIsBack with false: loginCredentialsExpired is
    // listened for as well and must not come.
    expect(heard).toEqual(asked.length ? [AppEvents.customerIsBack, mayRead] : []);
    // Whatever has become of the session, nobody goes on with yesterday's data.
    expect(await read(view('now'))).toBe({ 59: 'yesterday', 60: 'today', 600: 'now' }[minutes]);
  });

  it('knows text that the customer has typed, until a change has sent it', () => {
    page.innerHTML = '<input value="910111222" /><input />';
    const holdsText = () => TestBed.inject(LongAbsence).hasUnsentText;
    // The first field has a value, but no input event came from it, so it counts as filled in by
    // the app.
    expect(holdsText()).toBe(false);
    const field = page.querySelector<HTMLInputElement>('input:last-child')!;
    field.value = 'Getafe';
    field.dispatchEvent(new Event('input', { bubbles: true }));
    expect(holdsText()).toBe(true);
    field.toggleAttribute('data-kept');
    expect(holdsText()).toBe(false);
    field.toggleAttribute('data-kept');
    // The field was noted with the earlier count; once the count has moved on, its text is taken
    // as sent.
    TestBed.inject(ChangesUnderWay).made++;
    expect(holdsText()).toBe(false);
  });

  // Without lines the limit is 60,000 ms, so one minute is enough. The editors' pages kept in the
  // cache have to go as well.
  it('of a minute, those who have no line yet read whether it has come', () => {
    const http = TestBed.inject(HttpDefaultClientProvider);
    http.setCacheManually('dashboardWeb', {});
    TestBed.inject(SessionState).hasLines.set(false);
    goAway(1);
    expect(requests()).toHaveLength(1);
    expect(http.hasValidCachedValue('dashboardWeb')).toBe(false);
  });

  // Data counts as old from 600,000 ms, so 9 minutes fall short and 10 do not. The page must also
  // be one of those about the line, and the answer must differ from what is kept.
  it.each<[what: string, minutes: number, pageId: string, id: string, mayRead?: boolean]>([
    ['young data counts', 9, 'myLine', 'new'],
    ['other pages ask for nothing', 10, 'myInvoices', 'new'],
    ['what is the same is not read again', 10, 'myLine', 'yesterday'],
    ['what an agent has changed is read beside what is shown', 10, 'myLine', 'new', true],
  ])('of which the app saw nothing, %s', async (_what, minutes, pageId, id, mayRead) => {
    page.innerHTML = '';
    // Only Date is faked; the timer in settled has to go on running.
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + minutes * MINUTE });
    TestBed.inject(EventBus).publish(AppEvents.cmsContentPageViewDidEnter, pageId);
    requests().forEach((request) => request.flush(view(id)));
    await settled();
    expect(heard).toEqual(mayRead ? [AppEvents.customerIsBack, mayRead] : []);
  });

  it('it waits for a network that comes later than the customer', async () => {
    page.innerHTML = '';
    goAway(60);
    // The request is tried twice.
    for (let tries = 0; tries < 2; tries++) requests().forEach((request) => request.error(new ProgressEvent('error')));
    await settled();
    // The failed renewal has left the service waiting, and only then does this event make it begin
    // again.
    dispatchEvent(new Event('online'));
    requests()[0].flush(view('today'));
    await settled();
    // False comes from the failed attempt, true from the one that the network's return set off.
    expect(heard).toEqual([AppEvents.customerIsBack, false, AppEvents.customerIsBack, true]);
  });
});
