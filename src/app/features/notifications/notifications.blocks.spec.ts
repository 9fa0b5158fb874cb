import { tryBlocks } from '@testing/trials/try-blocks';
import { notificationsBlocks } from './notifications.blocks';

tryBlocks(notificationsBlocks, {
  notificationConfig: { taps: ['Tu factura'] },
  activationNotifications: { silent: true },
});
