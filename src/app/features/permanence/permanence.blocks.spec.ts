import { tryBlocks } from '@testing/trials/try-blocks';
import { permanenceBlocks } from './permanence.blocks';

tryBlocks(permanenceBlocks);
