import { tryBlocks } from '@testing/trials/try-blocks';
import { notificationsBlocks } from './notifications.blocks';

tryBlocks(notificationsBlocks, {
  activationNotifications: { silent: true },
});
