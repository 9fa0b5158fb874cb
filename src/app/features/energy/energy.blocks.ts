import { BlockTable } from '@app/cms/block/block-table';

export const energyBlocks: BlockTable = {
  Funcional: {
    brivonaEnergiaContrata: () =>
      import('./brivona-energia-contrata/brivona-energia-contrata.component').then(
        (m) => m.BrivonaEnergiaContrataComponent,
      ),
    brivonaEnergiaDetail: () =>
      import('./brivona-energia-detail/brivona-energia-detail.component').then((m) => m.BrivonaEnergiaDetailComponent),
    brivonaEnergiaProductos: () =>
      import('./brivona-energia-productos/brivona-energia-productos.component').then(
        (m) => m.BrivonaEnergiaProductosComponent,
      ),
    energyPromotion: () =>
      import('./energy-promotion/energy-promotion.component').then((m) => m.EnergyPromotionComponent),
  },
};
