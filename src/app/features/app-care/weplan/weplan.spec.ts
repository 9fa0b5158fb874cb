import { DeviceInfoProvider } from '@app/device/device-info/device-info.provider';
import { checkLocation } from '@app/device/location/check-location/check-location.component';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { renderBlock } from '@testing/render-block';
import { usePhone } from '@testing/phone';
import { Weplanmodule } from './weplan.component';

const texts = { appVersion: '3.0.0', weplanTitle: 'Cobertura', textButton1Weplan: 'Permitir' };
const all = (coarse: number, fine: number, background: number) => ({
  coarse_location: coarse,
  fine_location: fine,
  background_location: background,
});
const located = all(-1, 0, -1);
const nowhere = all(-1, -1, -1);

interface Case {
  statuses?: unknown;
  android?: string;
  module?: object;
  platform?: 'ios';
  keys?: Record<string, string>;
}

async function place({ statuses = located, android = '11', module = {}, platform, keys = {} }: Case) {
  for (const [key, value] of Object.entries(keys)) localStorage.setItem(key, value);
  const phone = usePhone();
  phone.platform(platform ?? 'android');
  phone.answer('CheckPermissionPlugin', 'all', statuses);
  const open = vi.fn();
  let isRead = false;
  const info = {
    setDeviceInfoFromPlugin: async () => void (isRead = true),
    getAppVersionName: () => (isRead ? '3.2.1' : ''),
    getDeviceVersion: () => (isRead ? android : ''),
  };
  await renderBlock(Weplanmodule, {
    module: { ...texts, ...module },
    providers: [
      { provide: ModalProvider, useValue: { modalStack: [], createAndPresentModalWithOptions: open } },
      { provide: DeviceInfoProvider, useValue: info },
    ],
  });
  await new Promise((resolve) => setTimeout(resolve));
  return {
    phone,
    open,
    enabled: phone.argsOf('WeplanSdk', 'enableSdk').length,
    asked: open.mock.calls.map(([, { textButton1 }]) => textButton1),
  };
}

describe('the measurement of the network', () => {
  afterEach(() => localStorage.clear());

  it.each<[string, Case, number, string[]]>([
    ['starts, and asks for the background', {}, 1, ['Permitir todo el tiempo']],
    ['asks only once', { keys: { weplanCampaign: '1' } }, 1, []],
    ['has all it needs', { statuses: all(0, 0, 0) }, 1, []],
    ['never asks an Android of unknown version', { android: '' }, 1, []],
    ['needs the location', { statuses: nowhere }, 0, []],
    ['is not for iOS', { platform: 'ios' }, 0, []],
    ['is not for older apps', { module: { appVersion: '3.3' } }, 0, []],
    ['is off without a version', { module: { appVersion: '' } }, 0, []],
    ['leaves an old Android alone', { android: '9', statuses: nowhere }, 0, []],
    [
      'asks an old Android after its router',
      { android: '9', statuses: nowhere, keys: { weplanCampaignVersion9: '1' } },
      0,
      ['Permitir'],
    ],
    [
      'asks an old Android only once',
      { android: '9', statuses: nowhere, keys: { weplanCampaignVersion9: '2' } },
      0,
      [],
    ],
    ['copes with no answer', { statuses: null }, 0, []],
  ])('%s', async (_what, setting, enabled, asked) => {
    expect(await place(setting)).toMatchObject({ enabled, asked });
  });

  it('asks for the background whatever the customer says to the location', async () => {
    const { phone, open } = await place({});
    const [component, { okHandler, cancelHandler }] = open.mock.lastCall!;
    expect(component).toBe(checkLocation);
    okHandler();
    cancelHandler();
    expect(phone.argsOf('CheckPermissionPlugin', 'background_location')).toHaveLength(2);
  });
});
