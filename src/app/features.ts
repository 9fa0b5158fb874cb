import { appCareBlocks } from './app-care/app-care.blocks';
import { BlockTable } from './cms/block/block-table';
import { cmsBlocks } from './cms/cms.blocks';
import { contentBlocks } from './content/content.blocks';
import { credentialsBlocks } from './credentials/credentials.blocks';
import { customerBlocks } from './customer/customer.blocks';
import { notificationsBlocks } from './notifications/notifications.blocks';
import { signinBlocks } from './signin/signin.blocks';
import { usageBlocks } from './usage/usage.blocks';

/** The block tables of all features. A new feature adds its table here. */
export const blockTables: readonly BlockTable[] = [
  appCareBlocks,
  cmsBlocks,
  contentBlocks,
  credentialsBlocks,
  customerBlocks,
  notificationsBlocks,
  signinBlocks,
  usageBlocks,
];
