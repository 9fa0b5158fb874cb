import { tryBlocks } from '@testing/trials/try-blocks';
import { contestsBlocks } from './contests.blocks';

tryBlocks(contestsBlocks, { contestRssImagesRss: { face: 'phone' } });
