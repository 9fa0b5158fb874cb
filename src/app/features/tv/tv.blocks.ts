import { BlockTable } from '@app/cms/block/block-table';

export const tvBlocks: BlockTable = {
  Funcional: {
    changePassTamselTv: () =>
      import('./change-pass-tamsel-tv/change-pass-tamsel-tv.component').then((m) => m.ChangePassTamselTvComponent),
    contractTamselTvProduct: () =>
      import('./contract-tamsel-tv-product/contract-tamsel-tv-product.component').then(
        (m) => m.ContractTamselTvProductComponent,
      ),
    contractedTamselTvProduct: () =>
      import('./contracted-tamsel-tv-product/contracted-tamsel-tv-product.component').then(
        (m) => m.ContractedTamselTvProductComponent,
      ),
    devicesTamselTvManagement: () =>
      import('./devices-tamsel-tv-management/devices-tamsel-tv-management.component').then(
        (m) => m.DevicesTamselTvManagementComponent,
      ),
    listContractTamselTv: () =>
      import('./list-contract-tamsel-tv/list-contract-tamsel-tv.component').then(
        (m) => m.ListContractTamselTvComponent,
      ),
    listContractedTamselTvProducts: () =>
      import('./list-contracted-tamsel-tv-products/list-contracted-tamsel-tv-products.component').then(
        (m) => m.ListContractedTamselTvProductsComponent,
      ),
    manageTamselTv: () =>
      import('./manage-tamsel-tv/manage-tamsel-tv.component').then((m) => m.ManageTamselTvComponent),
    packContractTamselTv: () =>
      import('./pack-contract-tamsel-tv/pack-contract-tamsel-tv.component').then(
        (m) => m.PackContractTamselTvComponent,
      ),
    resetPinParentalTamselTv: () =>
      import('./reset-pin-parental-tamsel-tv/reset-pin-parental-tamsel-tv.component').then(
        (m) => m.ResetPinParentalTamselTvComponent,
      ),
    resetPinTamselTv: () =>
      import('./reset-pin-tamsel-tv/reset-pin-tamsel-tv.component').then((m) => m.ResetPinTamselTvComponent),
    sessionDeviceList: () =>
      import('./session-device-list/session-device-list.component').then((m) => m.SessionDeviceList),
    thirdPartiesLandingTv: () =>
      import('./third-parties-landing-tv/third-parties-landing-tv.component').then(
        (m) => m.ThirdPartiesLandingTvComponent,
      ),
    thirdPartiesLinkTv: () =>
      import('./third-parties-link-tv/third-parties-link-tv.component').then((m) => m.ThirdPartiesLinkTvComponent),
  },
};
