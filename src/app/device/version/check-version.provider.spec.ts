/*
 * Checks when the update prompt appears, what its two buttons do and when it comes back. `setUp`
 * fakes the alerts, analytics, session and editors' texts, but leaves the version comparison and
 * platform choice to the real code. The tests take the button callbacks from the arguments of the
 * faked alert and call them directly. Those that expect a prompt switch `browserMode` off first,
 * because the provider stays silent while it is on.
 */
import { TestBed } from '@angular/core/testing';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { Analytics } from '@app/shell/analytics/analytics';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { SessionState } from '@app/shell/session/session-state';
import { setEnvironment } from '@testing/environment';
import { providePublishedPlugins, usePhone } from '@testing/phone';
import { DeviceInfoProvider } from '../device-info/device-info.provider';
import { checkVersionProvider } from './check-version.provider';
import { OUTDATED_SESSION } from './outdated-session';

/**
 * The pair in `currentVersion` asks 3.2.1 of Android and 3.2.0 of other platforms, so the default
 * installed 3.2.0 is too old on Android only.
 */
const texts = {
  currentVersion: '3.2.1,3.2.0',
  updateMessageTitle: 'Actualización',
  updateMessage: 'Hay una nueva versión',
  updateButtonOk: 'Descargar',
  updateButtonKo: 'Más tarde',
  urlUpdateApp: '',
};

function setUp({ platform = 'android' as 'android' | 'ios', installed = '3.2.0', config = {} } = {}) {
  const phone = usePhone();
  phone.platform(platform);
  const alerts = { presentConfirm: vi.fn(), presentInfoBrivonaStyle: vi.fn() };
  const sendEventTrack = vi.fn();
  const endSession = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      providePublishedPlugins(phone),
      { provide: GlobalAppConfigProvider, useValue: { getConfigModel: () => ({ ...texts, ...config }) } },
      { provide: Analytics, useValue: { sendEventTrack } },
      { provide: AlertProvider, useValue: alerts },
      { provide: OUTDATED_SESSION, useValue: async () => ({ end: endSession }) },
    ],
  });
  vi.spyOn(TestBed.inject(DeviceInfoProvider), 'getAppVersionName').mockReturnValue(installed);
  // Reads the calls anew each time, so a test can ask again after a further step.
  const events = () => sendEventTrack.mock.calls.map(([category, action, label]) => `${category} ${action} ${label}`);
  return { phone, alerts, endSession, events, versions: TestBed.inject(checkVersionProvider) };
}

describe('checkVersionProvider', () => {
  // Parts are compared as numbers from the left: for 3.10.0 against 3.9.9 the second parts give 10
  // - 9 = 1, so an update is due. A part that is missing or not a number gives NaN and is passed
  // over: 3.2.1 against 3.2 finds no difference, while 3.x.1 against 3.2.0 is decided by 1 - 0 in
  // the last place.
  it.each([
    ['3.2.1', '3.2.1', false],
    ['3.2.1', '3.2.0', true],
    ['3.2.1', '3.3.0', false],
    ['3.10.0', '3.9.9', true],
    ['3.2.1', '3.2', false],
    ['4', '3.9.9', true],
    ['', '3.2.1', false],
    ['3.2.1', '', false],
    ['3.x.1', '3.2.0', true],
  ])('required %s, installed %s: must update is %s', (required, installed, mustUpdate) => {
    const { versions } = setUp();
    expect(versions.compareVersions(required.split('.'), installed.split('.'))).toBe(mustUpdate);
  });

  it('shows nothing in a browser, nor for the version that the platform asks for', () => {
    const { alerts, versions } = setUp();
    versions.isLastVersionForApp();
    setEnvironment({ env: { browserMode: false } });
    // The testing module cannot be configured again once something has been injected from it, so
    // the second `setUp` needs a reset first.
    TestBed.resetTestingModule();
    const ios = setUp({ platform: 'ios' });
    ios.versions.isLastVersionForApp();
    expect([alerts.presentConfirm, ios.alerts.presentConfirm].map(({ mock }) => mock.calls)).toEqual([[], []]);
  });

  it.each(['android', 'ios'] as const)('lets nobody stay in an outdated app on %s', async (platform) => {
    setEnvironment({ env: { browserMode: false } });
    const open = vi.spyOn(window, 'open').mockReturnValue(null);
    // 3.1.9 is below both required versions, so the prompt is due on either platform.
    const { phone, alerts, endSession, events, versions } = setUp({ platform, installed: '3.1.9' });
    versions.isLastVersionForApp();
    // The arguments are title, message, download, its label, later and its label; the holes skip
    // the ones not used here.
    const [, , download, , later] = alerts.presentConfirm.mock.lastCall!;
    later();
    expect(open).not.toHaveBeenCalled();
    download();
    const store = { android: '/store/apps/details?id=com.', ios: '/es/app/brivona/id1000000001?m' }[platform];
    expect(open).toHaveBeenCalledExactlyOnceWith(expect.stringContaining(store), '_system', 'noopener');
    expect(events()).toEqual([
      'Dashboard entrar ok',
      'Dashboard Actualizacion Mas_tarde',
      'Dashboard Actualizacion Descargar',
    ]);
    // An iPhone app ends the session where an Android app closes itself.
    const left = () => (platform === 'ios' ? endSession.mock.calls : phone.argsOf('App', 'exitApp')).length;
    // Both buttons were called, so there are two departures. They may come late, as the session is
    // handed over by a promise.
    await vi.waitFor(() => expect(left()).toBe(2));
    open.mockRestore();
  });

  it('asks again when the back button or a page has closed the question, until it is answered', async () => {
    setEnvironment({ env: { browserMode: false } });
    const { alerts, events, versions } = setUp({ installed: '3.1.9' });
    const session = TestBed.inject(SessionState);
    // An unanswered prompt is repeated only while the customer is signed in.
    session.signedIn.set(true);
    let close = () => {};
    const show = () => {
      const dismissed = new Promise<void>((resolve) => (close = resolve));
      // The provider reads `currentAlertOverlay` right after presenting, so each prompt must bring
      // its own overlay and its own `close`.
      Object.assign(alerts, { currentAlertOverlay: { present: async () => {}, dismissed } });
    };
    alerts.presentConfirm.mockImplementation(show);
    versions.isLastVersionForApp();
    // The second call finds the question still open and returns without another prompt or event.
    versions.isLastVersionForApp();
    close();
    await vi.waitFor(() => expect(alerts.presentConfirm).toHaveBeenCalledTimes(2));
    expect(events()).toEqual(['Dashboard entrar ok']);
    const later = alerts.presentConfirm.mock.lastCall![4];
    // Answering ends the asking before the alert closes, so this `close` must not bring the prompt
    // back.
    later();
    close();
    // A timer runs after the pending promise callbacks, which gives an unwanted third prompt the
    // chance to show up in the count.
    await new Promise((resolve) => setTimeout(resolve));
    expect(alerts.presentConfirm).toHaveBeenCalledTimes(2);
  });

  it('offers the download alone when the editors give no other button', () => {
    setEnvironment({ env: { browserMode: false } });
    const { alerts, versions } = setUp({ config: { updateButtonKo: '' } });
    versions.isLastVersionForApp();
    expect(alerts.presentInfoBrivonaStyle).toHaveBeenCalledOnce();
    expect(alerts.presentConfirm).not.toHaveBeenCalled();
  });
});
