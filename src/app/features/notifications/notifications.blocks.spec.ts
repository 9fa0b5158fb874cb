import { tryBlocks } from '@testing/trials/try-blocks';
import { notificationsBlocks } from './notifications.blocks';

tryBlocks(notificationsBlocks, {
  notificationConfig: {
    taps: ['Tu factura'],
    // Each channel goes back as it came: the backend may leave out what a channel doesn't have.
    canDoWithout: ['configurations'],
  },
  activationNotifications: { silent: true },
});
