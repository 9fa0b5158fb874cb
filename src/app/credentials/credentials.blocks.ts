/*
 * Names the component for each block with which a customer gets a new password, from giving the
 * document to typing the password. Each is imported when its function is called, not along with
 * this table.
 */
import { BlockTable } from '@app/cms/block/block-table';

export const credentialsBlocks: BlockTable = {
  Funcional: {
    userNewPassword: () =>
      import('./user-new-password/user-new-password.component').then((m) => m.UserNewPasswordComponent),
    verifyMobile: () => import('./verify-mobile/verify-mobile.component').then((m) => m.VerifyMobileComponent),
    verifyEmail: () => import('./verify-email/verify-email.component').then((m) => m.VerifyEmailComponent),
    tokenPassword: () => import('./token-password/token-password.component').then((m) => m.TokenPasswordComponent),
    newPassword: () => import('./new-password/new-password.component').then((m) => m.NewPasswordComponent),
  },
};
