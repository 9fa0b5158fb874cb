import { BlockTable } from '@app/cms/block/block-table';

export const friendPlanBlocks: BlockTable = {
  Funcional: {
    friendPlan: () => import('./friend-plan/friend-plan.component').then((m) => m.FriendPlanComponent),
    friendPlanAccess: () =>
      import('./friend-plan-access/friend-plan-access.component').then((m) => m.FriendPlanAccessComponent),
    friendPlanActivate: () =>
      import('./friend-plan-activate/friend-plan-activate.component').then((m) => m.FriendPlanActiveComponent),
    friendPlanEmail: () =>
      import('./friend-plan-email/friend-plan-email.component').then((m) => m.FriendPlanEmailComponent),
    friendPlanGuestDiscount: () =>
      import('./friend-plan-guest-discount/friend-plan-guest-discount.component').then(
        (m) => m.FriendPlanGuestDiscountComponent,
      ),
    friendPlanShare: () =>
      import('./friend-plan-share/friend-plan-share.component').then((m) => m.FriendPlanShareComponent),
    friendPlanText: () =>
      import('./friend-plan-text/friend-plan-text.component').then((m) => m.FriendPlanTextComponent),
  },
};
