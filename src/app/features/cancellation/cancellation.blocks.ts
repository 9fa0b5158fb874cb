import { BlockTable } from '@app/cms/block/block-table';

export const cancellationBlocks: BlockTable = {
  Funcional: {
    endUnsubscribeService: () =>
      import('./end-unsubscribe-service/end-unsubscribe-service.component').then(
        (m) => m.EndUnsubscribeServiceComponent,
      ),
    unsubscribeService: () =>
      import('./unsubscribe-service/unsubscribe-service.component').then((m) => m.UnsubscribeServiceComponent),
  },
};
