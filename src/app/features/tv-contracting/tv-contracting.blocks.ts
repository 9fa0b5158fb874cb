import { BlockTable } from '@app/cms/block/block-table';

export const tvContractingBlocks: BlockTable = {
  Funcional: {
    linkContractTamselTvService: () =>
      import('./link-contract-tamsel-tv-service/link-contract-tamsel-tv.component').then(
        (m) => m.LinkContractTamselTvComponent,
      ),
    landingTamselTv: () =>
      import('./landing-tamsel-tv/landing-tamsel-tv.component').then((m) => m.LandingTamselTvComponent),
    landingBrivonaTv: () =>
      import('./landing-brivona-tv/landing-brivona-tv.component').then((m) => m.LandingBrivonaTvComponent),
    selectTamselTvBasicPacks: () =>
      import('./select-tamsel-tv-basic-packs/select-tamsel-tv-basic-packs.component').then(
        (m) => m.SelectTamselTvBasicPacksComponent,
      ),
    selectTamselTvExtraPacks: () =>
      import('./select-tamsel-tv-extra-packs/select-tamsel-tv-extra-packs.component').then(
        (m) => m.SelectTamselTvExtraPacksComponent,
      ),
    deliveryDirectionTamselTv: () =>
      import('./delivery-direction-tamsel-tv/delivery-direction-tamsel-tv.component').then(
        (m) => m.DeliveryDirectionTamselTvComponent,
      ),
    tamselTvSummary: () =>
      import('./tamsel-tv-summary/tamsel-tv-summary.component').then((m) => m.TamselTvSummaryComponent),
    contractTamselTvService: () =>
      import('./contract-tamsel-tv-service/contract-tamsel-tv-service.component').then(
        (m) => m.ContractTamselTvServiceComponent,
      ),
    contractFinallyTvProduct: () =>
      import('./contract-finally-tv-product/contract-finally-tv-product.component').then(
        (m) => m.ContractFinallyTvProductComponent,
      ),
  },
};
