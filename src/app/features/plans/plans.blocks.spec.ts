import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { tryBlocks } from '@testing/trials/try-blocks';
import { plansBlocks } from './plans.blocks';

tryBlocks(plansBlocks, {
  // The plan is worth showing without the state of the bonus: its switch stays locked.
  myPlans: {
    page: 'myLine',
    line: '600100101',
    taps: ['Bono 100 MB'],
    silent: ['multipleServices'],
    canDoWithout: ['fechaPlanificadaBaja'],
  },
  detailedPlan: { params: async () => [give(SharedNavParamKey.idProductMoreInfo, 'C_4101')] },
  listLinkLandLine: { customer: 'X1234567L' },
});
