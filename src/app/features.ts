import { BlockTable } from './cms/block/block-table';
import { cmsBlocks } from './cms/cms.blocks';
import { notificationsBlocks } from './notifications/notifications.blocks';

/** The block tables of all features. A new feature adds its table here, and nothing else outside its folder. */
export const blockTables: readonly BlockTable[] = [cmsBlocks, notificationsBlocks];
