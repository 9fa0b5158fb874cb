/*
 * Tries the device providers against a simulated phone. Each case calls `start`, which sets the
 * platform, turns browser mode off and registers the phone's plugins. Injecting comes after that,
 * because a provider may call the bridge as soon as it is constructed. Deleting
 * `window.brivonaNative` later in a case turns the same setup into a browser.
 */
import { TestBed } from '@angular/core/testing';
import { setEnvironment } from '@testing/environment';
import { providePublishedPlugins, usePhone } from '@testing/phone';
import { CheckTrustedDevicesProvider } from '../profiling/check-trusted-devices.provider';
import { ProtectedStoreProvider } from '../protected-store/protected-store.provider';
import { AndroidService, DeviceAndroidProvider } from './device-android.provider';
import { DeviceInfoProvider } from './device-info.provider';
import { DeviceIosProvider } from './device-ios.provider';
import { SystemDeviceProvider } from './system-device.provider';

describe('the device', () => {
  const start = (platform: 'android' | 'ios' = 'android') => {
    const phone = usePhone();
    phone.platform(platform);
    setEnvironment({ env: { browserMode: false } });
    TestBed.configureTestingModule({ providers: [providePublishedPlugins(phone)] });
    return phone;
  };

  it('reads the facts of phone and app', async () => {
    start();
    const info = TestBed.inject(DeviceInfoProvider);
    // Nothing has been read yet, so the getter still gives its empty starting text.
    expect(info.getAppVersionName()).toBe('');
    await info.setDeviceInfoFromPlugin();
    expect([info.getDevicePlatform(), info.getDeviceVersion(), info.getDeviceModel()]).toEqual(['android', '13', 'X5']);
    expect([info.getAppVersionName(), info.getAppBuild()]).toEqual(['3.2.1', '30201']);
  });

  it.each([
    ['GMS', AndroidService.GMS],
    ['HMS', AndroidService.HMS],
    ['other', AndroidService.UNKNOWN],
    [new Error('KO'), AndroidService.GMS],
  ])('takes the answer %s for the mobile services %s', async (answer, service) => {
    const phone = start();
    // Has to come before the injection below, since the constructor already asks the plugin. An
    // Error as the answer makes the call fail, which the provider takes for GMS.
    phone.answer('CheckGmsHmsPlugin', 'checkGmsHms', answer);
    const android = TestBed.inject(DeviceAndroidProvider);
    expect(android.getAndroidService()).toBe(AndroidService.UNKNOWN);
    // The answer comes asynchronously; one round of the timer queue lets the callback run between
    // the two checks.
    await new Promise((resolve) => setTimeout(resolve));
    expect(android.getAndroidService()).toBe(service);
  });

  it('is neither Android nor iOS in a browser, whose settings stay closed', async () => {
    const phone = start('ios');
    expect(TestBed.inject(DeviceIosProvider).isIosDevice()).toBe(true);
    delete window.brivonaNative;
    // It is the same provider instance as above: it asks the bridge on each call, so its answer
    // changes once the bridge is gone.
    expect(TestBed.inject(DeviceIosProvider).isIosDevice()).toBe(false);
    // The Android provider is constructed only here, without a bridge, so its constructor sends
    // nothing either; the empty list of calls below depends on that.
    expect(TestBed.inject(DeviceAndroidProvider).openHuaweiStore()).toBe(false);
    await TestBed.inject(SystemDeviceProvider).goSettingsDevice();
    expect(phone.calls).toEqual([]);
  });

  it.each([
    ['android', 'openAndroid', 'app_notification'],
    ['ios', 'openIOS', 'App'],
  ] as const)('opens the notification settings on %s', async (platform, action, option) => {
    const phone = start(platform);
    await TestBed.inject(SystemDeviceProvider).showNotificationsSettings();
    // The pattern ignores case and accepts the option anywhere in the text, so the exact spelling
    // of the plugin's constants does not matter.
    expect(phone.argsOf('NativeSettings', action)).toEqual([
      [{ option: expect.stringMatching(new RegExp(option, 'i')) }],
    ]);
  });

  it('holds the profiling answer, and rejects without a phone', async () => {
    const phone = start();
    const profiling = TestBed.inject(CheckTrustedDevicesProvider);
    await profiling.initAndProfilePlugin('brvsndbx', 'perfil.example');
    expect(phone.argsOf('CheckTrustedDevicesPlugin', 'initAndProfile')).toEqual([['brvsndbx', 'perfil.example']]);
    expect(profiling.getCheckTrustedResponse()?.sessionId).toBeTruthy();
    delete window.brivonaNative;
    // The answer held from the first call must not stand in for a new one: without the bridge the
    // same call rejects.
    await expect(profiling.initAndProfilePlugin('brvsndbx', 'perfil.example')).rejects.toBeDefined();
  });

  it('keeps passwords in the protected storage, and nowhere in a browser', async () => {
    const phone = start();
    const store = TestBed.inject(ProtectedStoreProvider);
    await store.set('router', 'Almendro-42');
    expect(await store.get('router')).toBe('Almendro-42');
    // What is handed to the phone must not contain the password in clear, although `get` gives it
    // back whole.
    expect(JSON.stringify(phone.calls)).not.toContain('Almendro');
    await store.remove('router');
    expect(await store.get('router')).toBeNull();
    delete window.brivonaNative;
    // Without the bridge, storing resolves but keeps nothing, so reading gives null instead of
    // rejecting.
    await store.set('router', 'Almendro-42');
    expect(await store.get('router')).toBeNull();
  });
});
