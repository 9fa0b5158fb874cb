import { tryBlocks } from '@testing/trials/try-blocks';
import { notificationsBlocks } from './notifications.blocks';

tryBlocks(notificationsBlocks, {
  notificationConfig: { taps: ['Tu factura'], mayRepeat: true },
  activationNotifications: { silent: true },
});
