import { tryBlocks } from '@testing/trials/try-blocks';
import { linksBlocks } from './links.blocks';

tryBlocks(linksBlocks, { linkPlatform: { face: 'desktop' } });
