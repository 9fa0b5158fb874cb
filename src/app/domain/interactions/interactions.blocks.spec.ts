/*
 * Hands the block table to the shared trial with one customer, line and button.
 */
import { tryBlocks } from '@testing/trials/try-blocks';
import { interactionsBlocks } from './interactions.blocks';

tryBlocks(interactionsBlocks, {
  plannedLowCancellation: {
    customer: '01234567L',
    line: '600200204',
    taps: ['Anular la baja'],
    silent: ['fechaPlanificadaBaja', 'GET'],
  },
});
