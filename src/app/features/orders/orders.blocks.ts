import { BlockTable } from '@app/cms/block/block-table';

export const ordersBlocks: BlockTable = {
  Funcional: {
    activationDeadlinesGraphic: () =>
      import('./activation-deadlines-graphic/activation-deadlines-graphic.component').then(
        (m) => m.ActivationDeadlinesGraphicComponent,
      ),
    orderInProgress: () =>
      import('./order-in-progress/order-in-progress.component').then((m) => m.OrderInProgressComponent),
  },
};
