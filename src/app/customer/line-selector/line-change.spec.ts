/*
 * Runs line changes from request to end state, with HTTP requests answered by hand and time moved
 * by fake timers. A shared set-up loads the mobile line's dashboard and hands each test the means
 * to start a change, to answer or fail its requests and to read what is on screen. Between start
 * and answer the tests bring in a second change, a link, another page or the end of the session.
 * They then check that selector, active line and dashboard agree where they should, and that no
 * spinner or unwanted alert remains.
 */
import { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LoadingProvider, LoadingSpinner } from '@app/shell/overlays/loading.provider';
import { LoginIdType } from '@app/shell/session/login-id-type';
import { SessionState } from '@app/shell/session/session-state';
import { LoginDataModel } from '@app/signin/login-data/login-data.model';
import { LoginSession } from '@app/signin/session/login-session';
import { SampleLine, serviceIdOf, useCustomerView } from '@testing/customer-view';
import { FakePage, blockProviders } from '@testing/render-block';
import { ActiveUserProvider } from '../active-line/active-user.provider';
import { ChangeActiveServiceProvider } from '../active-line/change-active-service.provider';
import { CustomerViewProvider } from '../customer-view/customer-view.provider';
import { DashboardProvider } from '../dashboard/dashboard.provider';
import { MassiveProfileProvider } from '../segments/massive-profile.provider';
import { CustomerLines } from './customer-lines';
import { LineChange } from './line-change';

const texts = { literalErrorTitle: 'No se puede', literalErrorSubtitle: 'Ahora no' };
/**
 * Indexes into both `customerLines` and the loaded `lines`, so the two must keep the same order.
 * `tv` also serves as the end of a slice: `slice(0, tv)` leaves mobile and landline.
 */
const [mobile, landline, tv] = [0, 1, 2];
/**
 * Landline and television share a number on purpose: only the service id tells them apart, which
 * is why `onScreen` compares ids.
 */
const customerLines: SampleLine[] = [
  { kind: 'mobile', number: '600000001' },
  { kind: 'landline', number: '910000001' },
  { kind: 'tv', number: '910000001' },
];

/** A customer who looks at the dashboard of their mobile line. */
async function setUp(isPhone = true) {
  const alerts = { presentError: vi.fn(), dismissCurrentAlertOverlay: vi.fn() };
  // Spinners on screen at the moment; a test that ends with any left has a change that did not
  // clean up.
  const spinners = new Set<LoadingSpinner>();
  const ended = new Set<LoadingSpinner>();
  const loading = {
    createCustomLoadingSpinner: (text: string, duration: number) => new LoadingSpinner(text, duration),
    // A spinner is presented by a timer, which may fire after its change has already dismissed it.
    // `ended` makes such a late call do nothing, otherwise the spinner would stay in the set for
    // good.
    presentLoadingSpinner: (spinner: LoadingSpinner) => ended.has(spinner) || spinners.add(spinner),
    dismissLoadingSpinner: (spinner: LoadingSpinner) => ended.add(spinner) && spinners.delete(spinner),
  };
  // The 2500 ms are one part of the time that a change waits for its dashboard, so raising them
  // also lengthens the time that the tests must advance.
  const segments = { getAllCustomerSegmentsOrdered: () => Promise.resolve(''), getCustomApiTimeout: () => 2500 };
  TestBed.configureTestingModule({
    providers: [
      blockProviders(new FakePage(), {}),
      { provide: AlertProvider, useValue: alerts },
      { provide: LoadingProvider, useValue: loading },
      { provide: MassiveProfileProvider, useValue: segments },
    ],
  });
  vi.spyOn(TestBed.inject(AppUtilsProvider), 'hasAppInDevice').mockReturnValue(isPhone);
  TestBed.inject(LoginSession).loginData = new LoginDataModel('12345678Z', LoginIdType.NIF_NIE);
  useCustomerView({ lines: customerLines }, mobile);
  const server = TestBed.inject(HttpTestingController);
  const dashboard = TestBed.inject(DashboardProvider);
  const activeUser = TestBed.inject(ActiveUserProvider);
  // Titles of the pages that the home page is told to draw. The first load below adds none, so
  // what a test finds here comes from the change under test.
  const drawn: string[] = [];
  dashboard.getDashboardObservableStream().subscribe((page) => drawn.push(page.title));
  const lines = await TestBed.inject(CustomerLines).load();
  // 200 ms is more than the 100 ms after which a change presents its spinner, so the spinner is up
  // once a started change has settled.
  const settle = () => vi.advanceTimersByTimeAsync(200);

  /** The open requests for the dashboard of a kind of line. */
  const requests = (code: string): TestRequest[] =>
    server.match(({ url }) => url.includes('dashboard') && url.endsWith(`profile=${code}`));
  // `match` takes the requests off the open list, so a second answer doesn't meet them again. If
  // none is open for the code, only time passes.
  const answer = async (code: string) => {
    requests(code).forEach((request) =>
      request.flush({ Page: { Titulo: code, Modulos: [{ cid: '1', tipo: 'Generico' }] } }),
    );
    await settle();
  };
  // Fails in two rounds, because a request that replaces the failed one goes out only after the
  // first round has settled. The second round fails whatever is open by then.
  const fail = async (code: string) => {
    requests(code).forEach((request) => request.error(new ProgressEvent('error')));
    await settle();
    server.match(() => true).forEach((backup) => backup.error(new ProgressEvent('error')));
    await settle();
  };

  // Not awaited yet: the promise needs the answer that follows, and waiting here would block the
  // set-up.
  const first = dashboard.getDashboard(lines[mobile].cmsProfile, lines[mobile].phoneNumber, '');
  await settle();
  await answer('Movil');
  await first;
  const change = TestBed.inject(LineChange);
  // Has to come after the first dashboard: only when the loaded page is of the active line does
  // this also mark that line as the carousel's.
  change.startFromActiveLine(texts);
  const changeTo = async (index: number) => {
    // The promise ends only with the change, so awaiting it would keep the test from ever giving
    // the answer.
    void change.changeTo(lines[index]);
    await settle();
  };
  /** Selector, active line and dashboard, which must never tell of different lines. */
  const onScreen = () => [
    change.serviceId(),
    activeUser.getCustomerService().id,
    dashboard.getDashboardDataModel()?.title,
  ];
  return { changeTo, requests, answer, fail, onScreen, lines, drawn, alerts, spinners, activeUser };
}

describe('the change to another line', () => {
  // The fake clock must be in place before `setUp`, which already advances it while loading the
  // first dashboard.
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('makes a line the active one when its dashboard is there', async () => {
    const { changeTo, answer, onScreen, drawn, spinners, activeUser } = await setUp();
    await changeTo(landline);
    // No answer has come yet, so the former line is still the active one although the selector has
    // moved on.
    expect(activeUser.getPhoneNumber()).toBe('600000001');
    expect(spinners.size).toBe(1);
    await answer('Fijo');
    expect(onScreen()).toEqual([serviceIdOf(landline), serviceIdOf(landline), 'Fijo']);
    expect(activeUser.isEqualActiveCustomerServiceAndCarouselService()).toBe(true);
    expect(drawn).toEqual(['Fijo']);
    expect(spinners.size).toBe(0);
  });

  it('counts only the last of several quick ones', async () => {
    const { changeTo, answer, onScreen, drawn, alerts, spinners } = await setUp();
    await changeTo(landline);
    await changeTo(tv);
    await answer('TV');
    expect(onScreen()).toEqual([serviceIdOf(tv), serviceIdOf(tv), 'TV']);
    // Long enough for the wait of the first change to run out too. It then finds that it is no
    // longer the latest and ends without drawing, alerting or touching the active line.
    await vi.advanceTimersByTimeAsync(20000);
    expect(drawn).toEqual(['TV']);
    expect(spinners.size).toBe(0);
    expect(alerts.presentError).not.toHaveBeenCalled();
  });

  it.each([
    ['the line selector', false, false],
    ['the menu, which has made the line the active one already', true, false],
    ['the menu of another page, which makes way for the dashboard', true, true],
  ])('goes back when the dashboard cannot be had: %s', async (_from, isActiveAlready, isLeft) => {
    const { changeTo, fail, onScreen, drawn, lines, alerts, spinners } = await setUp();
    const { customerViewService } = lines[landline];
    if (isLeft) TestBed.inject(LineChange).leave();
    // Comes before `changeTo`, so the change finds the landline active from the start. Going back
    // must then make the mobile line active again, not just leave it so.
    if (isActiveAlready) await TestBed.inject(ChangeActiveServiceProvider).changeActiveService(customerViewService);
    await changeTo(landline);
    // The landline is both active and on its way, so `follow` starts no second change. It does
    // mark the home page as back on top; without that the failure would count as unwanted and
    // raise no alert.
    if (isLeft) void TestBed.inject(LineChange).follow();
    await fail('Fijo');
    // The phone has the former line's page.
    expect(onScreen()).toEqual([serviceIdOf(mobile), serviceIdOf(mobile), 'Movil']);
    expect(drawn).toEqual([]);
    expect(spinners.size).toBe(0);
    expect(alerts.presentError).toHaveBeenCalledExactlyOnceWith('No se puede', 'Ahora no', undefined, true);
    // Only the change itself closes alerts, not the way back.
    expect(alerts.dismissCurrentAlertOverlay).toHaveBeenCalledTimes(1);
  });

  it.each(['Fijo', 'failure'])('gives way to a link that has led to a third line meanwhile: %s', async (outcome) => {
    const { changeTo, answer, fail, lines, drawn, alerts, spinners, activeUser } = await setUp();
    await changeTo(landline);
    // The active line is now neither the one before the change (mobile) nor its target (landline),
    // so even a dashboard that has loaded is dropped.
    await TestBed.inject(ChangeActiveServiceProvider).changeActiveService(lines[tv].customerViewService);
    await (outcome === 'Fijo' ? answer('Fijo') : fail('Fijo'));
    expect(activeUser.getCustomerService().id).toBe(serviceIdOf(tv));
    // The home page brings the dashboard when the customer comes back to it.
    expect(activeUser.isEqualActiveCustomerServiceAndCarouselService()).toBe(false);
    expect([drawn, alerts.presentError.mock.calls, spinners.size]).toEqual([[], [], 0]);
  });

  // The active line with a successful answer is absent from these rows because it ends
  // differently: that dashboard is drawn, as the next test shows.
  it.each([
    ['a chosen line', false, 'Fijo'],
    ['a chosen line', false, 'failure'],
    ['the line of the page above', true, 'failure'],
  ])('leaves the active line to the page that is above by now: %s, %s', async (_line, isActiveAlready, outcome) => {
    const { changeTo, answer, fail, onScreen, lines, drawn, alerts, spinners } = await setUp();
    const { customerViewService } = lines[landline];
    if (isActiveAlready) await TestBed.inject(ChangeActiveServiceProvider).changeActiveService(customerViewService);
    await changeTo(landline);
    expect(spinners.size).toBe(1);
    // Leaving closes the spinner at once but doesn't cancel the change, whose answer still arrives
    // below.
    TestBed.inject(LineChange).leave();
    expect(spinners.size).toBe(0);
    await (outcome === 'Fijo' ? answer('Fijo') : fail('Fijo'));
    // The home page still shows the mobile line beneath it.
    expect(onScreen()).toEqual([serviceIdOf(mobile), serviceIdOf(isActiveAlready ? landline : mobile), 'Movil']);
    expect([drawn, alerts.presentError.mock.calls, spinners.size]).toEqual([[], [], 0]);
  });

  it('brings the line that a link has led to meanwhile, also once the customer is back', async () => {
    const { changeTo, answer, onScreen, lines, drawn, spinners } = await setUp();
    const change = TestBed.inject(LineChange);
    await changeTo(landline);
    // This link leads to the very line that is coming. The active line differs from the one before
    // the change, yet equals its target, so the dashboard is wanted.
    await TestBed.inject(ChangeActiveServiceProvider).changeActiveService(lines[landline].customerViewService);
    change.leave();
    void change.follow();
    await answer('Fijo');
    expect(onScreen()).toEqual([serviceIdOf(landline), serviceIdOf(landline), 'Fijo']);
    expect([drawn, spinners.size]).toEqual([['Fijo'], 0]);
  });

  it('gives up when its request was cancelled and nobody answers', async () => {
    const { changeTo, onScreen, alerts, spinners } = await setUp();
    const getDashboard = vi.spyOn(TestBed.inject(DashboardProvider), 'changeActiveDashboard');
    // Only the first call never settles, so the change must end by its own time limit. The next
    // call, which restores the former line, reaches the real method.
    getDashboard.mockReturnValueOnce(new Promise(() => {}));
    await changeTo(landline);
    await vi.advanceTimersByTimeAsync(10000);
    expect(onScreen()).toEqual([serviceIdOf(mobile), serviceIdOf(mobile), 'Movil']);
    expect(alerts.presentError).toHaveBeenCalledTimes(1);
    expect(spinners.size).toBe(0);
  });

  const withTv = (number: string): SampleLine[] => [...customerLines.slice(0, tv), { kind: 'tv', number }];
  // An empty `dashboard` means that no change is expected and the television's page stays. `line`
  // is the link number afterwards; when the television is gone, the landline follows with the same
  // 910000001, so there only the title shows the difference.
  it.each<[what: string, now: SampleLine[], isGone: boolean, isPhone: boolean, dashboard: string, line?: string]>([
    ['the same ones change nothing', customerLines, false, true, '', '910000001'],
    ['one that an answer has left out stays', customerLines.slice(0, tv), false, true, '', '910000001'],
    ['one that is gone gives way to the first', customerLines.slice(0, tv), true, true, 'Fijo', '910000001'],
    ['one with another number comes anew', withTv('910000009'), false, true, 'TV', '910000009'],
    ['one whose number an answer has left out stays', withTv(''), false, true, '', '910000001'],
    ['a browser is without one again', customerLines.slice(0, tv), true, false, 'Default', ''],
    ['nothing is left to change to', [], true, true, '', '910000001'],
  ])('keeps up with the customer’s lines: %s', async (_what, now, isGone, isPhone, dashboard, line) => {
    const { changeTo, answer, onScreen, alerts } = await setUp(isPhone);
    await changeTo(tv);
    await answer('TV');
    useCustomerView({ lines: now });
    // Decides what a missing line means: with `false` it was merely left out of an answer and
    // stays, with `true` it has to be replaced.
    vi.spyOn(TestBed.inject(CustomerViewProvider), 'isGone').mockReturnValue(isGone);
    void TestBed.inject(LineChange).keepUp();
    await vi.advanceTimersByTimeAsync(200);
    await answer(dashboard);
    expect([onScreen()[2], TestBed.inject(SessionState).activeLine().linkNumber]).toEqual([dashboard || 'TV', line]);
    expect(alerts.presentError).not.toHaveBeenCalled();
  });

  it('brings a first line once, however often it is looked for meanwhile', async () => {
    const { drawn, requests } = await setUp();
    const { hasLines } = TestBed.inject(SessionState);
    const brought = vi.spyOn(TestBed.inject(DashboardProvider), 'fetchFiguresAhead');
    hasLines.set(false);
    // The first call notes the coming line before it first waits. The second finds it there, takes
    // it as up to date and returns, hence one call of `fetchFiguresAhead`.
    for (let times = 0; times < 2; times++) void TestBed.inject(LineChange).keepUp();
    await vi.advanceTimersByTimeAsync(200);
    expect([brought.mock.calls.length, drawn, hasLines()]).toEqual([1, ['Movil'], true]);
    // What the editors have for customers without a line counts no more.
    expect(requests('Movil')).toHaveLength(1);
  });

  it('ends with the session', async () => {
    const { changeTo, answer, drawn, alerts, spinners, activeUser } = await setUp();
    await changeTo(landline);
    // The event makes the running change outdated and closes its spinner, so the answer that
    // follows has no effect.
    TestBed.inject(EventBus).publish(AppEvents.changeSideMenuMode, false);
    await answer('Fijo');
    await vi.advanceTimersByTimeAsync(20000);
    expect([activeUser.getPhoneNumber(), drawn, alerts.presentError.mock.calls]).toEqual(['600000001', [], []]);
    expect(spinners.size).toBe(0);
  });
});
