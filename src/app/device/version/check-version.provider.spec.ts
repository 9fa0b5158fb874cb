import { TestBed } from '@angular/core/testing';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { usePhone } from '../../../phone-simulator/testing';
import { DeviceInfoProvider } from '../device-info/device-info.provider';
import { checkVersionProvider } from './check-version.provider';

describe('checkVersionProvider', () => {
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
    TestBed.configureTestingModule({ providers: [{ provide: GlobalAppConfigProvider, useValue: {} }] });
    const { compareVersions } = TestBed.inject(checkVersionProvider);
    expect(compareVersions(required.split('.'), installed.split('.'))).toBe(mustUpdate);
  });

  it.each(['android', 'ios'] as const)('takes the version required of %s', (platform) => {
    usePhone().platform(platform);
    const config = { getConfigModel: () => ({ currentVersion: '3.2.1,3.2.0' }) };
    TestBed.configureTestingModule({ providers: [{ provide: GlobalAppConfigProvider, useValue: config }] });
    vi.spyOn(TestBed.inject(DeviceInfoProvider), 'getAppVersionName').mockReturnValue('3.2.0');
    expect(TestBed.inject(checkVersionProvider).isAppLastVersion()).toBe(platform === 'android');
  });
});
