import { inject } from '@angular/core';
import { insurableOrderParam } from '@app/domain/insurance/insurance-params';
import { ProductOrderStateQuery } from '@app/domain/orders/product-order/product-order-get.data-provider';
import { ProductOrderProvider } from '@app/domain/orders/product-order/product-order.provider';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { tryBlocks } from '@testing/trials/try-blocks';
import { devicesBlocks } from './devices.blocks';

const withoutOffers = { silent: ['SEGURO_CONTRATABLE'] };

tryBlocks(devicesBlocks, {
  myDeviceInstallment: withoutOffers,
  myDeviceInstallmentDetails: withoutOffers,
  contractMobileInsuranceBox: { customer: '17000001B', line: '917000001', silent: true },
  contractMobileInsurance: {
    params: async () => {
      const state = ProductOrderStateQuery.SEGURO_MOVIL_CONTRATABLE;
      const { productOrder } = await inject(ProductOrderProvider).getData(state, ['600100101']);
      return [give(insurableOrderParam, productOrder[0]), give(SharedNavParamKey.idProductMoreInfo, 'Nébula X5')];
    },
    taps: ['Seguro Pantalla', 'He leído', 'Contratar el seguro'],
    // An answer without offerings only lacks the discounts. Whoever has an insurance already is refused another.
    silent: ['seguroMovil'],
    canDoWithout: ['seguroMovil', 'SEGURO_CONTRATADO'],
  },
  mobileInsuranceDetails: {
    customer: '17000001B',
    line: '617000001',
    params: () => [give(SharedNavParamKey.idProductMoreInfo, '356789017000037')],
  },
});
