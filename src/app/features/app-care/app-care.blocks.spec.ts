import { tryBlocks } from '@testing/trials/try-blocks';
import { appCareBlocks } from './app-care.blocks';

tryBlocks(appCareBlocks, {
  checkLocation: { isPart: true },
  weplan: { face: 'phone', unseen: true },
});
