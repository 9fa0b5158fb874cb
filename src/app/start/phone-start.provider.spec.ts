import { TestBed } from '@angular/core/testing';
import { CmsPageId } from '@app/cms/cms-page-id';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { ChangesUnderWay } from '@app/shell/change/changes-under-way';
import { DeeplinkProvider, LINE_CHOOSER, LinkedLine } from '@app/shell/deep-links/deeplink.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { PageStack } from '@app/shell/navigation/page-stack';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LeaveQuestion } from '@app/shell/overlays/leave-question';
import { OverlayHandle } from '@app/shell/overlays/overlay-handle';
import { pause } from '@app/shell/pause';
import { WlConnectionProvider } from '@app/shell/platform-client/wl-connection.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { SessionState } from '@app/shell/session/session-state';
import { LoginProvider } from '@app/signin/login.provider';
import { LoginSession } from '@app/signin/session/login-session';
import { setEnvironment } from '@testing/environment';
import { providePublishedPlugins, usePhone } from '@testing/phone';
import { FakePage, blockProviders, createFakeStack } from '@testing/render-block';
import { BackNavigationProvider } from './back-navigation.provider';
import { PhoneStartProvider } from './phone-start.provider';

// Otherwise they would load after the test.
beforeAll(async () => void (await Promise.all([import('@capacitor/status-bar'), import('@capacitor/keyboard')])));

// The app listens for as long as it lives, and would hear the events of other specs.
const listen = vi.spyOn(document, 'addEventListener');
afterEach(() =>
  listen.mock.calls.splice(0).forEach(([type, listener]) => document.removeEventListener(type, listener)),
);
afterAll(() => listen.mockRestore());

it('takes one press of the back key at a time, and the next one also after a step back that never ends', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const goBack = vi.fn().mockReturnValue(new Promise(() => {}));
  TestBed.configureTestingModule({
    providers: [
      blockProviders(new FakePage(), {}),
      providePublishedPlugins(usePhone()),
      { provide: BackNavigationProvider, useValue: { onAndroidBackButtonPressed: goBack } },
    ],
  });
  TestBed.inject(PhoneStartProvider).initializeAppModeConfig(createFakeStack() as unknown as PageStack);
  const press = () => document.dispatchEvent(new Event('backbutton'));
  press();
  press();
  expect(goBack).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(1000);
  press();
  expect(goBack).toHaveBeenCalledTimes(2);
});

describe('an update', () => {
  const later = () => vi.advanceTimersByTimeAsync(1000);
  const showElement = (name: string) => {
    const element = document.body.appendChild(document.createElement(name));
    return () => element.remove();
  };
  const change = () => TestBed.inject(ChangesUnderWay);

  it.each<[reason: string, begin: (stack: ReturnType<typeof createFakeStack>) => () => unknown]>([
    [
      'a page stands above Inicio',
      ({ canGoBack }) => {
        canGoBack.mockResolvedValue(true);
        return () => canGoBack.mockResolvedValue(false);
      },
    ],
    [
      'an order is on its way',
      () => {
        let answer = () => {};
        void change().during(new Promise<void>((resolve) => (answer = resolve)), {});
        return answer;
      },
    ],
    [
      'the session has ended on an order, of which the sign-in tells',
      () => {
        void change().during(Promise.resolve(), {});
        TestBed.inject(EventBus).publish(AppEvents.loginCredentialsExpired, true);
        return () => change().takeCutOff();
      },
    ],
    [
      'a password is typed',
      () => {
        const leave = showElement('input');
        document.querySelector('input')!.dispatchEvent(new Event('input', { bubbles: true }));
        return leave;
      },
    ],
    [
      'a payment may be on its way',
      () => {
        TestBed.inject(SessionState).signedIn.set(true);
        TestBed.inject(LoginSession).loginData.autologin = true;
        TestBed.inject(LeaveQuestion).set({});
        return () => TestBed.inject(LeaveQuestion).drop();
      },
    ],
    [
      'a customer is signed in whom it would not remember',
      () => {
        TestBed.inject(SessionState).signedIn.set(true);
        return () => TestBed.inject(SessionState).signedIn.set(false);
      },
    ],
    ['a modal is open', () => showElement('ion-modal')],
    ['the customer signs out', () => showElement('ion-loading')],
    [
      'a link waits for the sign-in',
      () => {
        TestBed.inject(DeeplinkProvider).setDeeplinkManually('myLine');
        return () => TestBed.inject(DeeplinkProvider).cleanDeeplinkData();
      },
    ],
    [
      'the sign-in has to tell why the session before has ended',
      () => {
        TestBed.inject(LoginSession).notice = () => {};
        return () => (TestBed.inject(LoginSession).notice = undefined);
      },
    ],
    [
      'there is no network',
      () => {
        const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
        return () => online.mockRestore();
      },
    ],
  ])('restarts the app once, and not while %s', async (_reason, begin) => {
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    setEnvironment({ env: { browserMode: false } });
    const restart = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        blockProviders(new FakePage(), {}),
        providePublishedPlugins(usePhone()),
        { provide: WlConnectionProvider, useValue: { onMfpDirectUpdateEventReceived: restart } },
      ],
    });
    const stack = createFakeStack();
    TestBed.inject(PhoneStartProvider).initializeAppModeConfig(stack as unknown as PageStack);
    const end = begin(stack);
    for (let times = 0; times < 2; times++)
      document.dispatchEvent(new CustomEvent(AppEvents.mfpduevent, { detail: 'success' }));
    await later();
    expect(restart).not.toHaveBeenCalled();
    end();
    await later();
    expect(restart).toHaveBeenCalledTimes(1);
  });
});

it.each([
  ['help', 1],
  ['myLine', 0],
  ['myLine&msisdn=600100101', 0],
  ['myLine&msisdn=600100102', 1],
  ['myLine&profile=landline', 1],
])('opens no second page for a link to the one on screen: %s', async (link, times) => {
  setEnvironment({ env: { browserMode: false } });
  const phone = usePhone();
  const landline = { phoneNumber: '910100100', profile: CmsProfile.LANDLINE };
  TestBed.configureTestingModule({
    providers: [
      blockProviders(new FakePage(), {}),
      providePublishedPlugins(phone),
      {
        provide: LINE_CHOOSER,
        useValue: async () => ({ find: async ({ profile }: LinkedLine) => profile && landline }),
      },
    ],
  });
  const element = document.createElement('div');
  element.dataset['address'] = '#/Home/dashboardApp/CmsPage/myLine/1/600100101';
  const stack = createFakeStack();
  stack.getByIndex.mockImplementation(async (index: number) => [{}, { element }][index]);
  TestBed.inject(SessionState).signedIn.set(true);
  const navigation = TestBed.inject(NavigationProvider);
  navigation.setCurrentCmsPageId('myLine');
  const open = vi.spyOn(navigation, 'goToDeeplinkPage').mockResolvedValue();
  TestBed.inject(PhoneStartProvider).initializeAppModeConfig(stack as unknown as PageStack);
  phone.deepLink(`brivona://app?page=${link}`);
  await pause(20);
  expect(open).toHaveBeenCalledTimes(times);
});

interface Moment {
  pageId: string;
  notice?: 'open' | 'closing';
  isFirstStart?: boolean;
  isSigningIn?: boolean;
  isSignedIn?: boolean;
}

it.each<[moment: Moment, way?: 'goToDeeplinkPage' | 'goToHomeOrDeeplinkPage']>([
  // The page may be a step of an order: it stays beneath.
  [{ pageId: 'myLine', isSignedIn: true }, 'goToDeeplinkPage'],
  [{ pageId: CmsPageId.AUTOLOGIN, notice: 'open' }, 'goToHomeOrDeeplinkPage'],
  // Such as after a link before it.
  [{ pageId: CmsPageId.AUTOLOGIN, notice: 'closing' }],
  [{ pageId: CmsPageId.AUTOLOGIN }],
  [{ pageId: CmsPageId.AUTOLOGIN, notice: 'open', isFirstStart: true }],
  [{ pageId: CmsPageId.AUTOLOGIN, notice: 'open', isSigningIn: true }],
  [{ pageId: CmsPageId.LOGIN }],
])('at %j follows a link: %s', async ({ pageId, notice, isFirstStart, isSigningIn, isSignedIn }, way) => {
  setEnvironment({ env: { browserMode: false } });
  const phone = usePhone();
  TestBed.configureTestingModule({ providers: [blockProviders(new FakePage(), {}), providePublishedPlugins(phone)] });
  const navigation = TestBed.inject(NavigationProvider);
  const ways = ['goToDeeplinkPage', 'goToHomeOrDeeplinkPage'] as const;
  const spies = ways.map((name) => vi.spyOn(navigation, name).mockResolvedValue());
  navigation.setCurrentCmsPageId(pageId);
  const alert = new OverlayHandle<HTMLIonAlertElement>(() => new Promise(() => {}));
  alert.closed = notice === 'closing';
  if (notice) TestBed.inject(AlertProvider).setCurrentAlertOverlay(alert);
  if (isSigningIn) TestBed.inject(LoginProvider).manualSignIn = new Promise(() => {});
  TestBed.inject(SessionState).signedIn.set(!!isSignedIn);
  const openLink = () => phone.deepLink('brivona://app?page=myInvoices');
  if (isFirstStart) openLink();
  TestBed.inject(PhoneStartProvider).initializeAppModeConfig(createFakeStack() as unknown as PageStack);
  if (!isFirstStart) openLink();
  await vi.waitFor(() => expect(TestBed.inject(DeeplinkProvider).dinamicPageId).toBe('myInvoices'));
  await pause(0);
  expect(ways.filter((_, index) => spies[index].mock.calls.length)).toEqual(way ? [way] : []);
});
