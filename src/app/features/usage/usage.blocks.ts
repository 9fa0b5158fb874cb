import { BlockTable } from '@app/cms/block/block-table';

export const usageBlocks: BlockTable = {
  ArrayModulos: {
    consumptionsCounters: () =>
      import('./consumptions-counters/consumptions-counters.component').then((m) => m.ConsumptionsCountersComponent),
  },
  Funcional: {
    mobileLandlineConsumptions: () =>
      import('./mobile-landline-consumptions/mobile-landline-consumptions.component').then(
        (m) => m.MobileLineConsumptionsComponent,
      ),
    extraAmount: () => import('./extra-amount/extra-amount.component').then((m) => m.ExtraAmountComponent),
    extraAmountDashboard: () =>
      import('./extra-amount-dashboard/extra-amount-dashboard.component').then((m) => m.ExtraAmountDashboardComponent),
  },
};
