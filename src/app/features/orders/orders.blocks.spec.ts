import { tryBlocks } from '@testing/trials/try-blocks';
import { ordersBlocks } from './orders.blocks';

tryBlocks(ordersBlocks, {
  activationDeadlinesGraphic: { customer: '22222222J' },
  orderInProgress: { customer: '22222222J' },
});
