import { inject } from '@angular/core';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { tryBlocks } from '@testing/trials/try-blocks';
import { credentialsBlocks } from './credentials.blocks';

const cameWith = (document: string) => () =>
  inject(NavigationProvider).writeSharedNavParams(SharedNavParamKey.documentNewPassword, document);

tryBlocks(credentialsBlocks, {
  verifyMobile: { before: cameWith('12345678Z') },
  verifyEmail: { before: cameWith('X1234567L') },
});
