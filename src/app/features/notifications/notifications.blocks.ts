import { BlockTable } from '@app/cms/block/block-table';

export const notificationsBlocks: BlockTable = {
  Funcional: {
    notificationList: () =>
      import('./notification-list/notification-list.component').then((m) => m.NotificationsComponent),
    notificationConfig: () =>
      import('./notification-config/notification-config.component').then((m) => m.NotificationsConfigComponent),
    activationNotifications: () =>
      import('./activation-notifications/activation-notifications.component').then(
        (m) => m.ActivationNotificationsComponent,
      ),
  },
};
