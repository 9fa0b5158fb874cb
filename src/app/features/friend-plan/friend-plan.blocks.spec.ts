import { tryBlocks } from '@testing/trials/try-blocks';
import { friendPlanBlocks } from './friend-plan.blocks';

tryBlocks(friendPlanBlocks, {
  friendPlanAccess: { customer: '22000002L', silent: true },
  friendPlanGuestDiscount: { customer: '22000003C', silent: true },
});
