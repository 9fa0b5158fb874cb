import { tryBlocks } from '@testing/trials/try-blocks';
import { usageBlocks } from './usage.blocks';

tryBlocks(usageBlocks, {
  // Without a report the counters still lead to the details, which tell of a failure.
  consumptionsCounters: [{}, { line: '600200203' }].map((trial) => ({ ...trial, silent: ['usageReport'] })),
  mobileLandlineConsumptions: [{ page: 'myConsumptions' }, { profile: 'TV' }],
  extraAmountDashboard: { silent: true },
});
