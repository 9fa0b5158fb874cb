import { tryBlocks } from '@testing/trials/try-blocks';
import { cmsBlocks } from './cms.blocks';

tryBlocks(cmsBlocks, {
  moduleTitle: { isPart: true },
  moduleLink: { isPart: true },
  moduleBodyHtml: { isPart: true },
  moduleImage: { isPart: true },
});
