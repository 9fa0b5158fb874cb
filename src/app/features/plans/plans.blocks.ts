import { BlockTable } from '@app/cms/block/block-table';

/** The customer's lines and what each includes. */
export const plansBlocks: BlockTable = {
  Funcional: {
    myMobileLines: () =>
      import('./line-lists/my-mobile-lines/my-mobile-lines.component').then((m) => m.MyMobileLinesComponent),
    myLandLines: () => import('./line-lists/my-land-lines/my-land-lines.component').then((m) => m.MyLandLinesComponent),
    myBroadBand: () => import('./line-lists/my-broad-band/my-broad-band.component').then((m) => m.MyBoardBandComponent),
    myTvServices: () =>
      import('./line-lists/my-tv-services/my-tv-services.component').then((m) => m.MyTvServicesComponent),
    myPlans: () => import('./my-plans/my-plans.component').then((m) => m.MyPlansComponent),
    detailedPlan: () => import('./detailed-plan/detailed-plan.component').then((m) => m.DetailedPlanComponent),
    listLinkLandLine: () =>
      import('./list-link-land-line/list-link-land-line.component').then((m) => m.ListLinkLandLine),
    multiDeviceAccess: () =>
      import('./multi-device-access/multi-device-access.component').then((m) => m.MultiDeviceAccessComponent),
  },
};
