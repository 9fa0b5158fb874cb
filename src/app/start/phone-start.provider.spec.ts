import { TestBed } from '@angular/core/testing';
import { CmsPageId } from '@app/cms/cms-page-id';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { DeeplinkProvider } from '@app/shell/deep-links/deeplink.provider';
import { PageStack } from '@app/shell/navigation/page-stack';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { OverlayHandle } from '@app/shell/overlays/overlay-handle';
import { pause } from '@app/shell/pause';
import { SessionState } from '@app/shell/session/session-state';
import { LoginProvider } from '@app/signin/login.provider';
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

interface Moment {
  pageId: string;
  notice?: 'open' | 'closing';
  isFirstStart?: boolean;
  isSigningIn?: boolean;
  isSignedIn?: boolean;
}

it.each<[moment: Moment, isFollowed: boolean]>([
  [{ pageId: 'myLine', isSignedIn: true }, true],
  [{ pageId: CmsPageId.AUTOLOGIN, notice: 'open' }, true],
  // Such as after a link before it.
  [{ pageId: CmsPageId.AUTOLOGIN, notice: 'closing' }, false],
  [{ pageId: CmsPageId.AUTOLOGIN }, false],
  [{ pageId: CmsPageId.AUTOLOGIN, notice: 'open', isFirstStart: true }, false],
  [{ pageId: CmsPageId.AUTOLOGIN, notice: 'open', isSigningIn: true }, false],
  [{ pageId: CmsPageId.LOGIN }, false],
])('at %j follows a link: %s', async ({ pageId, notice, isFirstStart, isSigningIn, isSignedIn }, isFollowed) => {
  setEnvironment({ env: { browserMode: false } });
  const phone = usePhone();
  TestBed.configureTestingModule({ providers: [blockProviders(new FakePage(), {}), providePublishedPlugins(phone)] });
  const navigation = TestBed.inject(NavigationProvider);
  const follow = vi.spyOn(navigation, 'goToHomeOrDeeplinkPage').mockResolvedValue();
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
  expect(follow).toHaveBeenCalledTimes(isFollowed ? 1 : 0);
});
