import { tryBlocks } from '@testing/trials/try-blocks';
import { workshopBlocks } from './workshop.blocks';

tryBlocks(workshopBlocks);
