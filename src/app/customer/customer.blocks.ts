import { BlockTable } from '@app/cms/block/block-table';

export const customerBlocks: BlockTable = {
  MenuPie: () => import('./menu-footer/menu-footer.component').then((m) => m.MenuFooterComponent),
  Funcional: {
    dashboardLineSelector: () => import('./line-selector/line-selector.component').then((m) => m.LineSelectorComponent),
    noActiveServiceDashboard: () =>
      import('./no-active-service-dashboard/no-active-service-dashboard.component').then(
        (m) => m.NoActiveServiceDashboardComponent,
      ),
    noActiveLine: () => import('./no-active-line/no-active-line.component').then((m) => m.NoActiveLineComponent),
    bajaDashboardHeader: () =>
      import('./baja-dashboard-header/baja-dashboard-header.component').then((m) => m.BajaDashboardHeader),
    bajaDashboardSelector: () =>
      import('./baja-dashboard-selector/baja-dashboard-selector.component').then((m) => m.BajaDashboardSelector),
    bannerDashboard: () =>
      import('./banner-dashboard/banner-dashboard.component').then((m) => m.BannerDashboardComponent),
  },
};
