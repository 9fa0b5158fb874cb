import { BlockTable } from '@app/cms/block/block-table';

export const dashboardBlocks: BlockTable = {
  MenuPie: () => import('./menu-footer/menu-footer.component').then((m) => m.MenuFooterComponent),
  Funcional: {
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
