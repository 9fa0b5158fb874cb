import { tryBlocks } from '@testing/trials/try-blocks';
import { shopBlocks } from './shop.blocks';

tryBlocks(shopBlocks);
