import { tryBlocks } from '@testing/trials/try-blocks';
import { signinBlocks } from './signin.blocks';

tryBlocks(signinBlocks, {
  modalLogoutPomel: { unseen: true },
});
