import { WritableSignal, signal } from '@angular/core';
import {
  NotificationMessageModel,
  NotificationMessagesRootModel,
} from '@app/device/notifications/messages/notification-messages.model';
import { capitalize } from '@app/shell/format/texts';
import { formatDate } from '@app/shell/format/dates';

export interface NotificationViewModel {
  id: string;
  title: string;
  message: string;
  hour: string;
  read: WritableSignal<boolean>;
  /** Where the message leads; "" when nowhere. */
  url: string;
  isExternalLink: boolean;
}

export interface NotificationGroupPerDayViewModel {
  /** Such as "Lunes 6 de noviembre de 2023". */
  date: string;
  notificationListPerDay: NotificationViewModel[];
}

/** Stands in messages that only want to be read. */
const NO_PAGE = 'app';

function viewOf(message: NotificationMessageModel): NotificationViewModel {
  const link = message.attributes.find(({ key }) => key === 'URL')?.value ?? '';
  const url = link.toLowerCase() === NO_PAGE ? '' : link;
  return {
    id: message.id,
    title: message.title,
    message: message.message,
    hour: message.hour,
    read: signal(message.isMessageRead()),
    // Nothing opens an unprotected address, and the brand's sites know the protected one.
    url: url.replace(/^http:/i, 'https:'),
    isExternalLink: url.includes('http'),
  };
}

export const daysOf = (inbox: NotificationMessagesRootModel, months: number): NotificationGroupPerDayViewModel[] =>
  inbox.getMessageGroupsByDate(months).map(({ day, messages }) => ({
    date: capitalize(formatDate(day, 'dddd D [de] MMMM [de] YYYY')),
    notificationListPerDay: messages.map(viewOf),
  }));
