import { tryBlocks } from '@testing/trials/try-blocks';
import { usageBlocks } from './usage.blocks';

tryBlocks(usageBlocks, {
  consumptionsCounters: [{}, { line: '600200203' }],
  mobileLandlineConsumptions: [{ page: 'myConsumptions' }, { profile: 'TV' }],
  extraAmountDashboard: { silent: true },
});
