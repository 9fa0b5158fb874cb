import { inject } from '@angular/core';
import { Platform } from '@ionic/angular';
import { vi } from 'vitest';
import { DeviceAndroidProvider } from '@app/device/device-info/device-android.provider';
import { renderBlock } from '@testing/render-block';
import { MultiDeviceAccessComponent } from './multi-device-access.component';

const module = {
  literalText: '<b>Tu tele</b>',
  Enlaces: ['ios', 'huawei', 'android'].map((cid) => ({
    cid,
    Titulo: 'Descargar',
    tipo: 'Externo',
    url: `https://${cid}.test`,
  })),
  cidImgEnlaceIos: 'ios',
  cidImgEnlaceHuawei: 'huawei',
  cidImgEnlaceAndroid: 'android',
};

describe('the way to the store', () => {
  it.each([
    ['ios', 'true', 'Tu tele'],
    ['huawei', 'true', 'Tu tele'],
    ['android', 'TRUE', '<b>Tu tele</b> Descargar'],
  ])('is that of %s, with flagIsCard "%s"', async (store, flagIsCard, expected) => {
    const { text, tap, page } = await renderBlock(MultiDeviceAccessComponent, {
      module: { ...module, flagIsCard },
      providers: [{ provide: DeviceAndroidProvider, useValue: { isHmsDevice: () => store !== 'android' } }],
      before: () => vi.spyOn(inject(Platform), 'is').mockImplementation((name) => name === store),
    });
    expect(text()).toBe(expected);
    await tap('Descargar');
    expect(page.followLink.mock.calls[0][0].url).toBe(`https://${store}.test`);
  });
});
