import { BlockTable } from '@app/cms/block/block-table';

export const customerBlocks: BlockTable = {
  Funcional: {
    dashboardLineSelector: () => import('./line-selector/line-selector.component').then((m) => m.LineSelectorComponent),
  },
};
