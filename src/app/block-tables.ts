import { appCareBlocks } from './features/app-care/app-care.blocks';
import { BlockTable } from './cms/block/block-table';
import { cmsBlocks } from './cms/cms.blocks';
import { linksBlocks } from './domain/links/links.blocks';
import { credentialsBlocks } from './credentials/credentials.blocks';
import { customerBlocks } from './customer/customer.blocks';
import { notificationsBlocks } from './features/notifications/notifications.blocks';
import { signinBlocks } from './signin/signin.blocks';
import { usageBlocks } from './features/usage/usage.blocks';
import { shopBlocks } from './features/shop/shop.blocks';

/** The block tables of all features. A new feature adds its table here. */
export const blockTables: readonly BlockTable[] = [
  appCareBlocks,
  cmsBlocks,
  linksBlocks,
  credentialsBlocks,
  customerBlocks,
  notificationsBlocks,
  shopBlocks,
  signinBlocks,
  usageBlocks,
];
