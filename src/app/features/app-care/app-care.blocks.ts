import { BlockTable } from '@app/cms/block/block-table';

export const appCareBlocks: BlockTable = {
  Funcional: {
    checkLocation: () =>
      import('@app/device/location/check-location/check-location.component').then((m) => m.checkLocation),
    infoAboutVersion: () =>
      import('./info-about-version/info-about-version.component').then((m) => m.InfoAboutVersionComponent),
    weplan: () => import('./weplan/weplan.component').then((m) => m.Weplanmodule),
  },
};
