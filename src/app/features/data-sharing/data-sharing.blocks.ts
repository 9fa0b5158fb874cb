import { BlockTable } from '@app/cms/block/block-table';

export const dataSharingBlocks: BlockTable = {
  Funcional: {
    bonoOneHundredGeneric: () =>
      import('./bono-one-hundred-generic/bono-one-hundred-generic.component').then(
        (m) => m.BonoOneHundredGenericComponent,
      ),
    bonusDashboard: () => import('./bonus-dashboard/bonus-dashboard.component').then((m) => m.BonusDashboardComponent),
    historical: () => import('./historical/historical.component').then((m) => m.HistoricalComponent),
    linesManagement: () =>
      import('./lines-management/lines-management.component').then((m) => m.LinesManagementComponent),
    linkShareGigas: () =>
      import('./link-share-gigas/link-share-gigas.component').then((m) => m.LinkShareGigasComponent),
    megaDepositActivation: () =>
      import('./mega-deposit-activation/mega-deposit-activation.component').then(
        (m) => m.MegaDepositActivationComponent,
      ),
    shareGigasButton: () =>
      import('./share-gigas-button/share-gigas-button.component').then((m) => m.ShareGigasButtonComponent),
    shareGigasDashboard: () =>
      import('./share-gigas-dashboard/share-gigas-dashboard.component').then((m) => m.ShareGigasDashboardComponent),
    shareGigasPeriodicalButton: () =>
      import('./share-gigas-periodical-button/share-gigas-periodical-button.component').then(
        (m) => m.ShareGigasPeriodicalButtonComponent,
      ),
    shareGigasPeriodicalStep1: () =>
      import('./share-gigas-periodical-step-1/share-gigas-periodical-step-1.component').then(
        (m) => m.ShareGigasPeriodicalStep1Component,
      ),
    shareGigasPeriodicalStep2: () =>
      import('./share-gigas-periodical-step-2/share-gigas-periodical-step-2.component').then(
        (m) => m.ShareGigasPeriodicalStep2Component,
      ),
    shareGigasStep1: () =>
      import('./share-gigas-step-1/share-gigas-step-1.component').then((m) => m.ShareGigasStep1Component),
    shareGigasStep2: () =>
      import('./share-gigas-step-2/share-gigas-step-2.component').then((m) => m.ShareGigasStep2Component),
  },
};
