import { tryBlocks } from '@testing/trials/try-blocks';
import { customerBlocks } from './customer.blocks';

tryBlocks(customerBlocks, {
  dashboardLineSelector: [{ silent: ['latestmessages'] }, { face: 'desktop', line: null, silent: ['latestmessages'] }],
  noActiveServiceDashboard: { customer: '22222222J' },
  bannerDashboard: { face: 'desktop', customer: '01234567L' },
});
