import { inject } from '@angular/core';
import { beforeEach, vi } from 'vitest';
import { injectLine } from '@app/customer/active-line/block-line';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { Trial, tryBlocks } from '@testing/trials/try-blocks';
import { cancellationParam } from './channels/contracted-tv-channel.model';
import { ContractedTvProvider } from './list-contracted-tamsel-tv-products/contracted-tv.provider';
import { ListContractedTamselTvProductsCmsModel } from './list-contracted-tamsel-tv-products/list-contracted-tamsel-tv-products.cms-model';
import { prepareCancellation } from './list-contracted-tamsel-tv-products/prepare-cancellation';
import { tvBlocks } from './tv.blocks';

const groupTv: Trial = { customer: '12345678Z', profile: 'TV' };
const brandTv: Trial = { customer: '12345678Z', profile: 'BvTV' };
const product = (id: string) => () => [give(SharedNavParamKey.tamselTv, id)];
const platform = (id: string) => () => [give(SharedNavParamKey.valueIdService, id)];

// An activation opens a tab at the tap.
beforeEach(() => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  return () => open.mockRestore();
});

tryBlocks(tvBlocks, {
  contractTamselTvProduct: [
    // Without the subscriptions the football notice is the general one.
    {
      ...groupTv,
      params: product('5214'),
      taps: ['Acepto', 'Contratar'],
      silent: ['tessaron'],
      canDoWithout: ['tessaron'],
      isAbout: ['canalesTv'],
    },
    { ...brandTv, params: product('5213'), taps: ['Acepto', 'Contratar'], isAbout: ['canalesTv'] },
  ],
  contractedTamselTvProduct: {
    ...groupTv,
    params: async () => {
      const tv = await inject(ContractedTvProvider).getData(injectLine()!);
      const cms = new ListContractedTamselTvProductsCmsModel();
      return [give(cancellationParam, prepareCancellation(tv.contractedChannels[0], tv, cms))];
    },
    taps: ['Dar de baja'],
  },
  devicesTamselTvManagement: { ...groupTv, taps: ['Desvincular'] },
  // The catalogue and the inventory only refine the offer.
  listContractTamselTv: { ...groupTv, silent: ['productSpecification', 'inventario'] },
  listContractedTamselTvProducts: { ...brandTv, page: 'myLine' },
  manageTamselTv: groupTv,
  packContractTamselTv: groupTv,
  changePassTamselTv: {
    ...groupTv,
    taps: [{ 'Contraseña nueva': 'Almendro14', Repite: 'Almendro14' }, 'Cambiar la contraseña'],
    mayRepeat: true,
  },
  resetPinParentalTamselTv: { ...groupTv, taps: ['Restablecer'], mayRepeat: true },
  resetPinTamselTv: { ...groupTv, taps: ['Restablecer'], mayRepeat: true },
  sessionDeviceList: { ...groupTv, taps: ['Cerrar esta sesión'] },
  thirdPartiesLandingTv: [
    { ...brandTv, params: platform('1.2.3.1'), taps: ['Acepto', 'Activar ahora'], isAbout: ['tessaron'] },
    { ...brandTv, params: platform('1.2.3.2'), sendsElsewhere: true },
  ],
  thirdPartiesLinkTv: groupTv,
});
