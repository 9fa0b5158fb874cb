/*
 * Maps a block's name to a loader that imports its component only when called.
 */
import { BlockTable } from '@app/cms/block/block-table';

export const interactionsBlocks: BlockTable = {
  Funcional: {
    plannedLowCancellation: () =>
      import('./planned-low-cancellation/planned-low-cancellation.component').then(
        (m) => m.PlannedLowCancellationComponent,
      ),
  },
};
