/*
 * Drives whole sign-ins, expiries and sign-outs through LoginProvider, with an HTTP backend, a
 * phone, a page stack and overlays that are faked. setUp answers each request by a part of its URL
 * and logs its name in the order of arrival; a test replaces single answers to make one step fail,
 * hang or come late. Expiries are published on the event bus, which setUp connects to the
 * provider. What the customer is to be told afterwards waits as a function in LoginSession.notice,
 * and the tests call it themselves. Results are read from the session, the local store, the
 * phone's secrets and the calls to setRoot.
 */
import { HTTP_INTERCEPTORS, HttpBackend, HttpErrorResponse, HttpRequest, HttpResponse } from '@angular/common/http';
import { provideHttpClient, withInterceptorsFromDi } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { MenuController } from '@ionic/angular/menu-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { from } from 'rxjs';
import { vi } from 'vitest';
import { GlobalAppConfigCmsModel } from '@app/cms/config/global-app-config.cms-model';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { FlowKind, Flows } from '@app/cms/flow/flow';
import { ActiveUserProvider } from '@app/customer/active-line/active-user.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { ProtectedStoreProvider } from '@app/device/protected-store/protected-store.provider';
import { ProductCatalogProvider } from '@app/domain/products/catalogue/product-catalog.provider';
import { DeeplinkProvider } from '@app/shell/deep-links/deeplink.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { HttpInterceptorProvider } from '@app/shell/http/http-interceptor.provider';
import { provideLate } from '@app/shell/late-service';
import { APP_PAGES } from '@app/shell/navigation/app-pages';
import { PageStack } from '@app/shell/navigation/page-stack';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { AppTexts } from '@app/shell/overlays/app-texts';
import { LoadingProvider } from '@app/shell/overlays/loading.provider';
import { ModalHandle, ModalProvider } from '@app/shell/overlays/modal.provider';
import { ToastProvider } from '@app/shell/overlays/toast.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { LoginIdType } from '@app/shell/session/login-id-type';
import { SessionState } from '@app/shell/session/session-state';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { SampleCustomer, customerViewJson } from '@testing/customer-view';
import { setEnvironment } from '@testing/environment';
import { createFakeStack } from '@testing/render-block';
import { nameTexts } from '@testing/text-names';
import { usePhone } from '@testing/phone';
import { LoginDataModel } from './login-data/login-data.model';
import { LoginStorageProvider } from './login-data/login-storage.provider';
import { encodePassword } from './login-data/password-encoding';
import { LoginProvider } from './login.provider';
import { LoginHub } from './session/login-hub';
import { LoginSession } from './session/login-session';
import { SESSION_CATALOGUE } from './session/session-catalogue';

/**
 * May return a body or a promise of one, or throw: the backend awaits it inside an async function,
 * so a throw becomes a failed request.
 */
type Answer = (request: HttpRequest<unknown>) => unknown;

/**
 * Throws instead of returning, so that it can stand as the whole body of an answer.
 */
const refuse = (status: number, error: unknown = {}) => {
  throw new HttpErrorResponse({ status, error });
};
/**
 * Has the same HTTP status as the refused credentials further down, but a body with status.code
 * where that one has error.code.
 */
const expired = () => refuse(401, { status: { code: '9999' } });
/**
 * Keeps a request open for good, to show that nothing waits for it.
 */
const never = () => new Promise(() => undefined);

/**
 * The expected line is 910000001: the older of the two landlines, though it is listed last and the
 * mobile line is older still. Choosing by position or by age alone would give another one.
 */
const ana: SampleCustomer = {
  lines: [
    { kind: 'mobile', number: '600100101', since: '2001-01-01' },
    { kind: 'landline', number: '910000002', since: '2022-01-01' },
    { kind: 'landline', number: '910000001', since: '2019-01-01' },
  ],
};

/** The backend of a sign-in, in the order in which it asks. */
const usualAnswers = {
  // The keys are parts of URLs and also the names that land in the log. The first key found in a
  // URL decides the answer, so no key may occur in the URL of another request.
  loginApp: () => ({ loginValidation: { validation: 'token-of-ana' } }),
  customerView: () => customerViewJson(ana),
  perfilMasivo: () => ({ profile: { customerSeoSubProfile: 'particular' } }),
  productSpecification: () => ({ productSpecification: [{ id: 'C_1864' }] }),
  // The one module with a tipo is what makes this dashboard count as filled; a page whose module
  // is empty ends the sign-in in one of the failures below.
  dashboardApp: () => ({ Page: { cid: '1', Modulos: [{ tipo: 'Generico' }] } }),
} satisfies Record<string, Answer>;

/**
 * Takes only the answers that differ from the usual ones. The object returned shares one set of
 * services, so a test can act on the store or the bus and see the effect in the session.
 */
function setUp(answers: Partial<Record<keyof typeof usualAnswers, Answer>> = {}) {
  const phone = usePhone();
  phone.answer('CheckTrustedDevicesPlugin', 'initAndProfile', { sessionId: 'risk' });
  // Filled before the answer is worked out, so refused and unanswered requests are in it too, and
  // repeated ones appear repeatedly.
  const asked: string[] = [];
  const backend: HttpBackend = {
    handle: (request) =>
      from(
        (async () => {
          // The cast hides that find may give undefined; the check below handles that case.
          const name = Object.keys(usualAnswers).find((part) =>
            request.url.includes(part),
          ) as keyof typeof usualAnswers;
          // Asset files and unknown addresses get a 404 and stay out of the log, so the tests can
          // compare it with the sign-in's own requests.
          if (!name || request.url.includes('assets/')) return refuse(404);
          asked.push(name);
          return new HttpResponse({
            status: 200,
            url: request.url,
            body: await (answers[name] ?? usualAnswers[name])(request),
          });
        })() as Promise<HttpResponse<unknown>>,
      ),
  };
  // The sign-out.
  vi.spyOn(window, 'fetch').mockResolvedValue(new Response());
  const alerts = {
    presentError: vi.fn(),
    presentConfirm: vi.fn(),
    preload: async () => undefined,
    dismissCurrentAlertOverlay: vi.fn(),
  };
  // One spy serves all three methods, as no test looks at the spinner.
  const spinner = vi.fn();
  const loading = {
    // Hands the work back untouched, so its result or rejection reaches the caller as it would
    // without a spinner.
    during: (work: Promise<unknown>) => work,
    createAndPresentLoadingSpinner: spinner,
    presentLoadingSpinner: spinner,
    dismissLoadingSpinner: spinner,
  };
  const page = async () => class {};
  // The HttpBackend entry has to follow provideHttpClient, which brings its own: for one token the
  // last provider wins. The app's interceptor stays in the chain, so answers pass through it
  // before the sign-in sees them.
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideHttpClient(withInterceptorsFromDi()),
      { provide: HTTP_INTERCEPTORS, useClass: HttpInterceptorProvider, multi: true },
      { provide: HttpBackend, useValue: backend },
      { provide: APP_PAGES, useValue: { Home: page, CmsPage: page, Login: page, AutoLogin: page } },
      provideLate(SESSION_CATALOGUE, async () => ProductCatalogProvider),
      { provide: AppTexts, useValue: { get: String } },
      { provide: AlertProvider, useValue: alerts },
      { provide: LoadingProvider, useValue: loading },
    ],
  });
  // Lets the expectations name a text by its field, such as literalAutologinErrorTitle, instead of
  // by its wording.
  const texts = nameTexts(new GlobalAppConfigCmsModel());
  // Set before LoginProvider is created, so that a configuration read during its construction
  // already gives these texts.
  vi.spyOn(TestBed.inject(GlobalAppConfigProvider), 'getConfigModel').mockReturnValue(texts);
  const login = TestBed.inject(LoginProvider);
  const store = TestBed.inject(LocalStoreUtilsProvider);
  const stack = createFakeStack();
  // The same fake stack serves the session and the expiry handler, so one setRoot spy counts the
  // returns to the sign-in from either.
  TestBed.inject(LoginSession).stack = stack as unknown as PageStack;
  const bus = TestBed.inject(EventBus);
  // Tests need only publish the event; the reset then runs unawaited, which is why they wait for
  // setRoot or for the notice.
  bus.subscribe(AppEvents.loginCredentialsExpired, () =>
    login.resetAppForCredentialsExpiration(stack as unknown as PageStack),
  );
  // The document is typed with a hyphen, while the session and the record are expected to hold
  // 12345678Z. Autologin is wanted in both modes; the parameter only makes the sign-in a silent
  // one.
  const signIn = (automatic = false) =>
    login.doLoginUser('12345678-Z', encodePassword('contraseña1'), LoginIdType.NIF_NIE, true, automatic);
  return { login, signIn, asked, alerts, phone, store, stack, bus, session: TestBed.inject(SessionState) };
}

/** What the phone keeps of the customer; the catalogue is the same for everybody. */
const kept = async (store: LocalStoreUtilsProvider) => {
  // Undefined when there is no record, in which case autologin and password come out undefined
  // too.
  const record = await store.get<Record<string, unknown>>('logindata_');
  const keys = (await store.keys()).filter((key) => key !== 'catalog_');
  // This is the password field of the record, which writeRecord leaves blank; the password itself
  // is looked up in phone.memory.secrets.
  return { keys, autologin: record?.['_autologin'], password: record?.['_password'] };
};

describe('LoginProvider', () => {
  it('asks the identity service first and ends with the dashboard of the oldest landline', async () => {
    const { login, signIn, asked, session, phone, store } = setUp();
    const modes: boolean[] = [];
    // Subscribed before the sign-in, since the event is published while it runs.
    TestBed.inject(EventBus).subscribe(AppEvents.changeSideMenuMode, (mode: boolean) => modes.push(mode));
    await signIn();
    // Only the first two places and the last one are fixed; the requests between them may go out
    // in any order.
    expect(asked.slice(0, 2)).toEqual(['loginApp', 'customerView']);
    expect(asked.filter((name) => name === 'customerView')).toHaveLength(1);
    expect(asked.at(-1)).toBe('dashboardApp');
    expect(login.isUserLogged()).toBe(true);
    expect(modes).toEqual([true]);
    expect(session.activeLine()).toMatchObject({ phoneNumber: '910000001', profile: CmsProfile.LANDLINE });
    expect(session.document()).toBe('12345678Z');
    // The record may land after signIn has resolved, hence the wait. write() sets the secret
    // first, so the next line needs none.
    await vi.waitFor(async () => expect(await kept(store)).toMatchObject({ autologin: true, password: '' }));
    expect(phone.memory.secrets['logindata_']).toBe(encodePassword('contraseña1'));
  });

  it('shows former customers their own dashboard', async () => {
    // Only the profile answer differs; the lines are the usual ones, so the landline would
    // otherwise give the profile LANDLINE.
    const { signIn, session } = setUp({ perfilMasivo: () => ({ profile: { customerSeoSubProfile: 'Baja' } }) });
    await signIn();
    expect(session.activeLine().profile).toBe(CmsProfile.BAJA);
  });

  it('changes nothing when the identity service refuses', async () => {
    const { signIn, store, asked } = setUp({ loginApp: () => refuse(401, { error: { code: 108 } }) });
    // Stands for something kept from before. It would vanish if the storage were cleared for a new
    // customer before the identity service has agreed.
    await store.set('dashboard_1', {});
    // 108 is INVALID_CREDENTIALS: the service's own refusal reaches the caller with its code.
    await expect(signIn()).rejects.toMatchObject({ loginError: { code: 108 } });
    expect(asked).toEqual(['loginApp']);
    expect(await store.keys()).toEqual(['dashboard_1']);
  });

  // In these cases the identity service has already accepted the customer, and a later step fails.
  const failures: [what: string, answers: Parameters<typeof setUp>[0]][] = [
    ['the customer is not to be had', { customerView: () => refuse(400) }],
    ['the dashboard is not to be had', { dashboardApp: () => refuse(404) }],
    ['the dashboard has nothing to show', { dashboardApp: () => ({ Page: { Modulos: [{}] } }) }],
    [
      'the catalogue fails before the dashboard is there',
      { productSpecification: () => refuse(400), dashboardApp: never },
    ],
    ['the session expires on the way', { perfilMasivo: expired }],
  ];
  // The record and the secret are stored beforehand, as by an earlier successful sign-in. That is
  // why the password survives here, unlike in the next test.
  it.each(failures)('ends a sign-in when %s, and still knows the customer next time', async (_what, answers) => {
    const { login, signIn, store, session, stack, phone } = setUp(answers);
    const record = new LoginDataModel('12345678Z', LoginIdType.NIF_NIE, encodePassword('contraseña1'), true);
    await TestBed.inject(LoginStorageProvider).setLoginData(record);
    // Code 0 is that of an empty LoginRootModel, which tells callers that the failure is not a
    // refusal by the identity service.
    await expect(signIn()).rejects.toMatchObject({ loginError: { code: 0 } });
    expect(login.isUserLogged()).toBe(false);
    expect(session.activeLine().phoneNumber).toBe('');
    expect(await kept(store)).toMatchObject({ autologin: true });
    expect(phone.memory.secrets).toEqual({ logindata_: encodePassword('contraseña1') });
    // The rejection alone reports the failure; the page on show stays where it is.
    expect(stack.setRoot).not.toHaveBeenCalled();
  });

  it('keeps no password whose first sign-in has failed: the next start would open the account', async () => {
    const { signIn, store, phone } = setUp({ customerView: () => refuse(400) });
    await expect(signIn()).rejects.toBeDefined();
    // The removal may still be in the storage's queue when signIn rejects.
    await vi.waitFor(() => expect(phone.memory.secrets).toEqual({}));
    // The record outlives the password because its document tells the next sign-in whether the
    // same customer is back.
    expect(await store.keys()).toContain('logindata_');
  });

  it('ignores a dashboard that arrives after the sign-in has failed', async () => {
    // Does nothing until the dashboard is requested, when it is replaced by the resolver of that
    // request.
    let bringDashboard = (_page: unknown) => {};
    const { login, signIn } = setUp({
      productSpecification: () => refuse(400),
      dashboardApp: () => new Promise((resolve) => (bringDashboard = resolve)),
    });
    await expect(signIn()).rejects.toBeDefined();
    bringDashboard(usualAnswers.dashboardApp());
    // Nothing is supposed to happen, so there is no event to wait for; the pause gives the late
    // answer time to take effect if it could.
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect(login.isUserLogged()).toBe(false);
  });

  it('ends a session whose catalogue fails late, and keeps the reason for the sign-in page', async () => {
    let fail = (_reason: unknown) => {};
    const { login, signIn, stack, alerts } = setUp({
      // Stays open while signIn resolves, so a sign-in does not depend on the catalogue having
      // arrived.
      productSpecification: () => new Promise((_, reject) => (fail = reject)),
    });
    await signIn();
    fail(new HttpErrorResponse({ status: 400 }));
    await vi.waitFor(() => expect(stack.setRoot).toHaveBeenCalledOnce());
    expect(login.isUserLogged()).toBe(false);
    // Calls the stored reason in place of the sign-in page; false is for a customer who has not
    // signed in again, true for one who has.
    TestBed.inject(LoginSession).notice?.(false);
    expect(alerts.presentError).toHaveBeenCalledWith('literalAutologinErrorTitle', 'literalAutologinErrorDescription');
    // It would end the same way, over and over.
    expect(TestBed.inject(LoginSession).storedLoginFailed).toBe(true);
  });

  it('leaves nothing of the customer behind after a sign-out', async () => {
    const { login, signIn, stack, store, phone, session } = setUp();
    await signIn();
    await login.appLogout(stack as unknown as PageStack);
    const customer = TestBed.inject(CustomerViewProvider);
    // The copies in memory are checked apart from the stored ones, since clearing the store leaves
    // them as they are.
    const memory = [customer.getDocId(LoginIdType.NIF_NIE), customer.getAllTelephoneNumbers(), session.document()];
    expect(memory).toEqual(['', [], '']);
    expect(TestBed.inject(ActiveUserProvider).getPhoneNumber()).toBe('');
    expect(login.getLoginDataModel()).toMatchObject({ userId: '', password: '' });
    // Unlike kept(), this allows no exception: the catalogue has to go as well.
    expect(await store.keys()).toEqual([]);
    expect(phone.memory.secrets).toEqual({});
    expect(stack.setRoot).toHaveBeenCalledOnce();
  });

  it('removes also what a screen stores while the protected storage takes its time to forget', async () => {
    const { login, signIn, stack, store } = setUp();
    await signIn();
    // Stores a screen's data only once the first clearing is over. removeBoth clears the store
    // alongside this removal and not after it, so an empty store at the end takes a further
    // clearing.
    vi.spyOn(TestBed.inject(ProtectedStoreProvider), 'remove').mockImplementation(async () => {
      await vi.waitFor(async () => expect(await store.keys()).toEqual([]));
      await store.set('sideMenuPrivate_2_910000001', {});
    });
    await login.appLogout(stack as unknown as PageStack);
    expect(await store.keys()).toEqual([]);
  });

  it('brings the customer out also when the phone cannot forget everything', async () => {
    const { login, signIn, stack, store, phone } = setUp();
    await signIn();
    // Fails the records only; the secret still goes, because removeBoth starts both removals and
    // waits for both.
    vi.spyOn(store, 'deleteAllStorageDatabases').mockRejectedValue(new Error());
    await login.appLogout(stack as unknown as PageStack);
    expect(login.isUserLogged()).toBe(false);
    expect(phone.memory.secrets).toEqual({});
    expect(stack.setRoot).toHaveBeenCalledOnce();
  });

  // The status is that of the sign-out request: after 200 the way leads to the hub, after 502 to
  // the app's own address.
  it.each([
    ['to the login hub', 200, 'https://hub/'],
    ['back to the app, which asks again, if the service has missed it', 502, 'https://area/'],
  ])('leads a sign-out %s', async (_what, status, next) => {
    const { login, stack } = setUp();
    setEnvironment({ env: { browserMode: true, activateVrm: true, vrm: 'https://hub/', urlServer: 'https://area/' } });
    // Replaces the answer that setUp has given to the same request.
    vi.spyOn(window, 'fetch').mockResolvedValue(new Response(null, { status }));
    // Stubbed, so that the address is recorded and nothing is opened.
    const leave = vi.spyOn(TestBed.inject(LoginHub), 'openSignOut').mockReturnValue();
    await login.appLogout(stack as unknown as PageStack);
    expect(leave).toHaveBeenCalledExactlyOnceWith(next);
  });

  it.each([
    ['nothing of another customer who never signed out', '01234567L', false],
    ['the pages of the same customer', '12345678Z', true],
  ])('keeps %s', async (_what, formerUserId, isKept) => {
    const { signIn, store } = setUp();
    // A record that is still there stands for a customer who never signed out.
    await store.set('logindata_', { _userId: formerUserId, _autologin: true });
    await store.set('dashboard_1_600200201', {});
    await signIn();
    // For 01234567L forgetOtherCustomer clears all but the login record; for 12345678Z the
    // documents match and it removes nothing.
    expect((await store.keys()).includes('dashboard_1_600200201')).toBe(isKept);
  });

  it('gives the next customer nothing that a leftover screen has asked for since', async () => {
    // Read anew at each request, so that changing it later changes what the backend answers.
    let lines = ana.lines;
    const { login, signIn, stack } = setUp({ customerView: () => customerViewJson({ lines }) });
    await signIn();
    // Taken before the sign-out, after which the provider gives an empty model.
    const formerLogin = login.getLoginDataModel();
    await login.appLogout(stack as unknown as PageStack);
    const customer = TestBed.inject(CustomerViewProvider);
    // Plays the leftover screen: it asks with the former login and is answered with the former
    // lines.
    await customer.getData(formerLogin);
    lines = [{ kind: 'mobile', number: '600200200' }];
    // Signs in with the same document as before, so only a fresh request can bring the new line;
    // comparing documents would not show that the data is old.
    await signIn();
    expect(customer.getAllTelephoneNumbers()).toEqual(['600200200']);
  });

  // The pageId makes a modal count as something begun; one with a mere id is closed without a
  // word.
  it.each([
    ['a page in a modal, such as a payment', { pageId: 'payment' }, 1],
    ['a mere question', { id: 'modalLogoutPomel' }, 0],
  ])('signed in again after an expiry, tells that what had begun is gone: %s', async (_what, data, times) => {
    const { signIn, bus } = setUp();
    await signIn();
    const modals = TestBed.inject(ModalProvider);
    // Its promise never settles, so the modal still counts as open when the expiry comes.
    modals.modalStack = [new ModalHandle(data, () => new Promise(() => {}))];
    vi.spyOn(modals, 'closeAllModals').mockReturnValue(true);
    const tell = vi.spyOn(TestBed.inject(ToastProvider), 'presentToast').mockResolvedValue();
    bus.publish(AppEvents.loginCredentialsExpired);
    const session = TestBed.inject(LoginSession);
    // The reset runs on its own after the event, and the notice shows that it has got far enough.
    await vi.waitFor(() => expect(session.notice).toBeDefined());
    session.notice?.(true);
    expect(tell).toHaveBeenCalledTimes(times);
  });

  // The backend gives both customers the same lines, so the document alone decides whether the
  // page is kept.
  it.each([
    ['12345678Z', 'myLine'],
    ['01234567L', ''],
  ])('leads only the same customer back after an expiry: %s to "%s"', async (userId, pageId) => {
    const { login, signIn, bus } = setUp();
    await signIn();
    const links = TestBed.inject(DeeplinkProvider);
    links.setDeeplinkManually('myLine', CmsProfile.MOBILE, '600100101');
    bus.publish(AppEvents.loginCredentialsExpired);
    await vi.waitFor(() => expect(TestBed.inject(LoginSession).notice).toBeDefined());
    // An empty password will do, as the faked identity service accepts whatever it is sent.
    await login.doLoginUser(userId, '', LoginIdType.NIF_NIE, true, false);
    expect(links.dinamicPageId).toBe(pageId);
  });

  // The first number is one of the customer's lines and the second is not; a page without a number
  // belongs to no line and opens for whoever signs in.
  it.each([
    ['600100101', 'myLine'],
    ['600999999', ''],
    ['', 'myLine'],
  ])('opens the page of before a reload for who has its line: "%s"', async (phoneNumber, pageId) => {
    const { signIn } = setUp();
    const links = TestBed.inject(DeeplinkProvider);
    links.setDeeplinkManually('myLine', CmsProfile.MOBILE, phoneNumber);
    // The address has to be that of the pending link, which marks the link as the page from before
    // the reload.
    TestBed.inject(LoginSession).pageBefore = { url: links.deeplinkUrl };
    await signIn();
    expect(links.dinamicPageId).toBe(pageId);
  });

  // A link from outside keeps its target. A step cannot be resumed without the order, so simFormat
  // gives way to simReason, the page on which the order began.
  it.each([
    ['a link', 'help', false],
    ['the next step', 'simReason', true],
  ])('leads to %s that found the session ended in the middle of an order: %s', async (_what, pageId, isFromInside) => {
    const { signIn, stack, bus } = setUp();
    await signIn();
    const start = document.createElement('div');
    start.dataset['address'] = '#/Home/dashboardApp/CmsPage/simReason/1/600100101';
    // From the bottom up: a page without an element, the start of the order with its address, and
    // a step on top that has none.
    const pages = [{}, { element: start }, { element: document.createElement('div') }];
    // The step is marked by the attribute being there; its value is empty.
    pages[2].element!.dataset['step'] = '';
    stack.getByIndex.mockImplementation(async (index: number) => pages[index]);
    // Without a flow under way there would be no order to lose, and so nothing to tell.
    TestBed.inject(Flows).begin(new FlowKind(), {});
    const links = TestBed.inject(DeeplinkProvider);
    links.setDeeplinkManually(isFromInside ? 'simFormat' : 'help');
    links.isFromInside = isFromInside;
    bus.publish(AppEvents.loginCredentialsExpired);
    const session = TestBed.inject(LoginSession);
    await vi.waitFor(() => expect(session.notice).toBeDefined());
    expect(links.dinamicPageId).toBe(pageId);
    const tell = vi.spyOn(TestBed.inject(ToastProvider), 'presentToast').mockResolvedValue();
    session.notice?.(true);
    // The order is gone in both cases, so the customer is told even when the link itself is
    // followed.
    expect(tell).toHaveBeenCalledOnce();
  });

  it('returns to the sign-in once, however many answers say that the session has expired', async () => {
    const { signIn, stack, bus, store } = setUp();
    // Opening it is often what shows that the session has expired.
    const closeMenu = vi.spyOn(TestBed.inject(MenuController), 'close');
    await signIn();
    // Published in one go, before the reset from the first can finish, as when several requests
    // fail together.
    for (let answer = 0; answer < 3; answer++) bus.publish(AppEvents.loginCredentialsExpired, true);
    await vi.waitFor(() => expect(stack.setRoot).toHaveBeenCalled());
    // One more after the return to the sign-in, when no session is left to end.
    bus.publish(AppEvents.loginCredentialsExpired, true);
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect(stack.setRoot).toHaveBeenCalledOnce();
    expect(closeMenu).toHaveBeenCalledOnce();
    // An expiry is no sign-out: the record stays, so the next sign-in can still be silent.
    expect(await kept(store)).toMatchObject({ autologin: true });
  });

  it('runs one silent sign-in at a time', async () => {
    const { signIn, asked } = setUp();
    // Both start before either can finish, and both have to resolve although only one asks the
    // identity service.
    await Promise.all([signIn(true), signIn(true)]);
    expect(asked.filter((name) => name === 'loginApp')).toHaveLength(1);
  });

  it('shows one network alert after a second sign-in', async () => {
    const { signIn, bus, alerts } = setUp();
    await signIn();
    // Ends the first session without a sign-out, so whatever that sign-in subscribed to has to be
    // dropped or reused by the next.
    bus.publish(AppEvents.loginCredentialsExpired, true);
    await signIn(true);
    bus.publish(AppEvents.onLostNetworkConnection);
    // A subscription left over from the first sign-in would show as a second call.
    expect(alerts.presentConfirm).toHaveBeenCalledOnce();
  });
});
