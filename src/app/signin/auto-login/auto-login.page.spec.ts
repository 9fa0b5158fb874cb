import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { GlobalAppConfigCmsModel } from '@app/cms/config/global-app-config.cms-model';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { CredentialProvider } from '@app/credentials/credential/credential.provider';
import { FeatureTogglesProvider } from '@app/device/toggles/feature-toggles.provider';
import { ChangesUnderWay } from '@app/shell/change/changes-under-way';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { Notice } from '@app/shell/overlays/alert-content';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LoginIdType } from '@app/shell/session/login-id-type';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { setEnvironment } from '@testing/environment';
import { FakePage, blockProviders } from '@testing/render-block';
import { nameTexts } from '@testing/text-names';
import type { EnvironmentSettings } from '../../../environments/environment.model';
import { usePhone } from '@testing/phone';
import { LoginRootModel } from '../identity/login-root.model';
import { LoginDataModel } from '../login-data/login-data.model';
import { LoginStorageProvider } from '../login-data/login-storage.provider';
import { LoginProvider } from '../login.provider';
import { LoginHub } from '../session/login-hub';
import { LoginSession } from '../session/login-session';
import { AutoLoginPage } from './auto-login.page';

interface Start {
  env?: Partial<EnvironmentSettings>;
  stored?: LoginDataModel;
  closed?: boolean;
  /** What the login hub knows. */
  hubUser?: { document: string };
  /** How its first answers fail. */
  hubFailures?: number[];
  /** What the service answers to a sign-out that it has missed before. */
  signOutAgain?: number[];
  cookie?: string;
  /** Whose session was taken over last. */
  visitor?: string;
  refusal?: number;
  /** The sign-in gets no answer at all. */
  isSilent?: boolean;
  signedOut?: boolean;
  expired?: boolean;
  /** The customer's own sign-in still runs. */
  manualSignIn?: Promise<void>;
}

const ana = (autologin: boolean, password = 'c2VjcmV0bw==') =>
  new LoginDataModel('12345678Z', LoginIdType.NIF_NIE, password, autologin);
const hub = {
  browserMode: true,
  activateVrm: true,
  vrm: 'https://hub/',
  logoutHupa: 'https://out/',
  urlServer: 'area/',
};

/** Opens the page and tells what came of it, in the order of the steps. */
async function open(start: Start = {}) {
  usePhone();
  setEnvironment({ env: { browserMode: false, ...start.env } });
  if (start.cookie) document.cookie = start.cookie;
  const stack = new FakePage();
  const steps: string[] = [];
  const step =
    (name: string, outcome?: () => unknown) =>
    async (...args: unknown[]): Promise<never> => {
      steps.push([name, ...args.filter((arg) => typeof arg === 'string')].join(' '));
      return (await outcome?.()) as never;
    };
  const alerts = {
    presentError: step('error'),
    presentInfoBrivonaStyle: vi.fn(step('notice')),
    preload: async () => undefined,
    tell: ({ title, button }: Notice) => step('tell')(title, button),
  };
  const [failures, signOuts] = [[...(start.hubFailures ?? [])], [...(start.signOutAgain ?? [])]];
  const askHub = () => {
    const status = failures.shift();
    if (status !== undefined) throw new HttpErrorResponse({ status });
    return start.hubUser;
  };
  vi.spyOn(window, 'fetch').mockImplementation(
    step('sign out', () => {
      const status = signOuts.shift();
      // It has worked: nobody is signed in any more.
      if (status === 200) failures.unshift(401);
      return new Response(null, { status });
    }),
  );
  TestBed.configureTestingModule({
    providers: [
      blockProviders(stack, {}),
      { provide: AlertProvider, useValue: alerts },
      { provide: CredentialProvider, useValue: { getUser: step('ask hub', askHub) } },
    ],
  });
  const texts = nameTexts(new GlobalAppConfigCmsModel());
  vi.spyOn(TestBed.inject(GlobalAppConfigProvider), 'getConfigModel').mockReturnValue(texts);
  const toggles = TestBed.inject(FeatureTogglesProvider);
  toggles.featuresTogglesModel.cortinilla = !!start.closed;
  vi.spyOn(toggles, 'checkCached').mockReturnValue(true);
  const login = TestBed.inject(LoginProvider);
  const refusal = new LoginRootModel().deserialize({ error: { code: start.refusal } });
  if (start.isSilent) Object.assign(refusal, { cause: new HttpErrorResponse({ status: 0 }) });
  vi.spyOn(login, 'doLoginUser').mockImplementation(
    step('sign in', () => (start.refusal === undefined ? undefined : Promise.reject(refusal))),
  );
  vi.spyOn(login, 'doLoginCustomerView').mockImplementation(step('take over session'));
  vi.spyOn(login, 'preload').mockResolvedValue();
  login.manualSignIn = start.manualSignIn;
  login.logout = !!start.signedOut;
  login.isCookies = start.expired ? false : undefined;
  vi.spyOn(TestBed.inject(LoginHub), 'open').mockImplementation((address) => void steps.push(address));
  const navigation = TestBed.inject(NavigationProvider);
  vi.spyOn(navigation, 'goToHomeOrDeeplinkPage').mockImplementation(step('home'));
  vi.spyOn(stack.stack, 'setRoot').mockImplementation(step('login page'));
  const store = TestBed.inject(LocalStoreUtilsProvider);
  if (start.visitor) await TestBed.inject(LoginStorageProvider).forgetOtherVisitor(start.visitor);
  await store.set('dashboard_1', {});
  if (start.signOutAgain) await store.set('signOutOwed', Date.now());
  if (start.stored) await TestBed.inject(LoginStorageProvider).setLoginData(start.stored);

  const fixture = TestBed.createComponent(AutoLoginPage);
  await fixture.whenStable();
  fixture.componentInstance.ionViewDidEnter();
  // The code that asks the hub loads only now.
  await vi.waitFor(() => expect(steps.length).toBeGreaterThan(0));
  await new Promise((resolve) => setTimeout(resolve, 20));
  if (start.cookie) document.cookie = `${start.cookie}; max-age=0`;
  return { steps, store, navigation, alerts, login };
}

const outage = 'tell titleErrorCustomerView networkErrorRetry';

describe('AutoLoginPage', () => {
  const starts: [what: string, start: Start, steps: string[]][] = [
    ['nothing is stored', {}, ['login page']],
    ['the customer wants to stay signed in', { stored: ana(true) }, ['sign in 12345678Z c2VjcmV0bw==', 'home']],
    ['no password is stored', { stored: ana(true, '') }, ['login page']],
    ['the hub has a session', { env: hub, hubUser: { document: '1' } }, ['ask hub', 'take over session', 'home']],
    ['the hub knows nobody', { env: hub }, ['ask hub', `https://hub/?goto=${encodeURIComponent(location.href)}`]],
    ['the hub refuses to say', { env: hub, hubFailures: [401] }, ['ask hub', expect.stringContaining('https://hub/')]],
    [
      'the hub can’t be asked for a while',
      { env: hub, hubFailures: [503, 0], hubUser: { document: '1' } },
      ['ask hub', outage, 'ask hub', outage, 'ask hub', 'take over session', 'home'],
    ],
    [
      'the service missed the last sign-out, and misses it for a while',
      { env: hub, signOutAgain: [502, 502, 502, 200], hubUser: { document: '1' } },
      [
        ...['sign out https://out/area/', 'sign out https://out/area/', 'ask hub', outage],
        ...['sign out https://out/area/', 'ask hub', outage],
        ...['sign out https://out/area/', 'ask hub', expect.stringContaining('https://hub/')],
      ],
    ],
    ['the hub’s session expired', { env: hub, expired: true }, [expect.stringContaining('https://hub/?goto=')]],
    ['the customer signed out of the hub', { env: hub, signedOut: true }, ['https://out/area/']],
    [
      'a cookie names the customer',
      { env: { identityAuthEnabled: false }, cookie: 'brivona-document=12345678Z' },
      ['take over session', 'home'],
    ],
  ];
  it.each(starts)('when %s', async (_what, start, steps) => {
    const taken = (await open(start)).steps;
    await vi.waitFor(() => expect(taken).toEqual(steps));
  });

  it('leaves for the hub once the customer has read what became of an order', async () => {
    const { steps } = await open({ env: hub, expired: true });
    const [changes, bus] = [TestBed.inject(ChangesUnderWay), TestBed.inject(EventBus)];
    const comeBack = async () => {
      steps.length = 0;
      TestBed.createComponent(AutoLoginPage).componentInstance.ionViewDidEnter();
      await new Promise((resolve) => setTimeout(resolve, 20));
    };
    let end = () => {};
    const order = new Promise<void>((resolve) => (end = resolve));
    void changes.whileAt(changes.during(order, { title: 'cut off' }));
    // Another window has signed out.
    await comeBack();
    expect(steps).toEqual([]);
    bus.publish(AppEvents.loginCredentialsExpired);
    end();
    await vi.waitFor(() => expect(steps).toEqual(['tell cut off', expect.stringContaining('https://hub/')]));

    let close = () => {};
    const dismissed = new Promise<void>((resolve) => (close = resolve));
    Object.assign(TestBed.inject(AlertProvider), { currentAlertOverlay: { dismissed } });
    await comeBack();
    expect(steps).toEqual([]);
    close();
    await vi.waitFor(() => expect(steps).toEqual([expect.stringContaining('https://hub/')]));
  });

  it('does nothing under maintenance before the customer has read the notice', async () => {
    const { steps, alerts } = await open({ closed: true, stored: ana(true) });
    expect(steps).toEqual(['notice literalMaintenanceTitle literalMaintenanceSubtitle networkErrorOk']);
    (alerts.presentInfoBrivonaStyle.mock.calls[0][2] as () => void)();
    await vi.waitFor(() => expect(steps.at(-1)).toBe('login page'));
  });

  it('leaves a sign-in that the customer has begun alone, and explains its failure', async () => {
    const manualSignIn = Promise.reject(new LoginRootModel());
    manualSignIn.catch(() => undefined);
    const { steps } = await open({ stored: ana(true), manualSignIn });
    expect(steps).toEqual(['login page', expect.stringContaining('error titleErrorCustomerView')]);
  });

  it('forgets a customer who does not want to stay signed in, but not one whom only the browser keeps out', async () => {
    const { store } = await open({ stored: ana(false) });
    expect(await store.keys()).toEqual(['logindata_']);
    const left = await TestBed.inject(LoginStorageProvider).getLoginData();
    expect(left).toMatchObject({ userId: '', password: '', autologin: false });
    expect(TestBed.inject(LoginSession).remembers).toBe(false);
    TestBed.resetTestingModule();
    expect(await (await open({ stored: ana(true, '') })).store.get('logindata_')).toMatchObject({
      _userId: '12345678Z',
    });
  });

  it('leaves the wish to be remembered as the customer has just set it', async () => {
    const { steps } = await open({ stored: ana(false) });
    const session = TestBed.inject(LoginSession);
    session.remembers = true;
    steps.length = 0;
    TestBed.createComponent(AutoLoginPage).componentInstance.ionViewDidEnter();
    await vi.waitFor(() => expect(steps).toContain('login page'));
    expect(session.remembers).toBe(true);
  });

  it.each([
    [108, ''],
    [0, 'c2VjcmV0bw=='],
  ])('forgets a password that was refused, and nothing in an outage (code %i)', async (refusal, password) => {
    await open({ stored: ana(true), refusal });
    const stored = await TestBed.inject(LoginStorageProvider).getLoginData();
    expect(stored).toMatchObject({ userId: '12345678Z', autologin: true, password });
  });

  it('sends a password that failed once, however often the customer comes back, until there was a session', async () => {
    const { steps, login } = await open({ stored: ana(true), refusal: 116 });
    const comeBack = async () => {
      steps.length = 0;
      TestBed.createComponent(AutoLoginPage).componentInstance.ionViewDidEnter();
      await vi.waitFor(() => expect(steps).toContain('login page'));
      return steps[0];
    };
    expect(await comeBack()).toBe('login page');
    login.setUserLogged(true);
    login.setUserLogged(false);
    expect(await comeBack()).toContain('sign in');
  });

  it('tries once more when it got no answer, as just before the network works', async () => {
    vi.useFakeTimers({ shouldAdvanceTime: true });
    onTestFinished(() => void vi.useRealTimers());
    const { steps } = await open({ stored: ana(true), refusal: 0, isSilent: true });
    expect(steps).toHaveLength(1);
    await vi.advanceTimersByTimeAsync(3000);
    await vi.waitFor(() => expect(steps).toHaveLength(4));
    expect(steps.slice(1)).toEqual([steps[0], 'login page', expect.stringContaining('error')]);
  });

  it('explains a refusal on the sign-in page, which has its own words for a weak password', async () => {
    const refused = await open({ stored: ana(true), refusal: 108 });
    expect(refused.steps.slice(1)).toEqual([
      'login page',
      'error literalAutologinErrorTitle literalAutologinErrorDescription',
    ]);
    TestBed.resetTestingModule();
    const weak = await open({ stored: ana(true), refusal: 138 });
    expect(weak.steps.slice(1)).toEqual(['login page']);
    expect(weak.navigation.readSharedNavParams(SharedNavParamKey.weakPassword)).toBe('weakPassword');
  });

  it.each([
    ['1', {}],
    ['2', undefined],
  ])('keeps what is stored after the visit of %s only for the same customer of the hub', async (visitor, kept) => {
    const { store } = await open({ env: hub, hubUser: { document: '1' }, visitor });
    expect(await store.get('dashboard_1')).toEqual(kept);
  });
});
