import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule, injectPage } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { IconComponent } from '@app/shell/icon/icon.component';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { openExternally } from '@app/shell/native/system-browser';
import { LoginProvider } from '@app/signin/login.provider';
import { NotificationNoContactComponent } from '../notification-no-contact/notification-no-contact.component';
import { NotificationProvider } from '../notification.provider';
import { NotificationGroupPerDayViewModel, NotificationViewModel, daysOf } from './notification-day.view-model';
import { NotificationsCmsModel } from './notifications.cms-model';

/** The inbox: what was sent to the customer's contact phone, day by day. */
@Component({
  selector: 'notification-list',
  imports: [BlockFrameComponent, IconComponent, NotificationNoContactComponent],
  templateUrl: './notification-list.component.html',
  styleUrl: './notification-list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationsComponent {
  private readonly notifications = inject(NotificationProvider);
  private readonly login = inject(LoginProvider);
  private readonly customerView = inject(CustomerViewProvider);
  private readonly page = injectPage();
  private readonly logs = inject(LogsProvider);

  protected readonly cms = injectCmsModule(new NotificationsCmsModel());
  protected readonly lineContact = this.login.getPersonalDataPhoneNumber();
  protected readonly days = blockData(() => this.load(), { rereadAfter: 'absences', isEmpty: (days) => !days.length });

  protected goToAction(item: NotificationViewModel): void {
    if (!item.read()) void this.markRead(item);
    if (!item.url) return;
    if (item.isExternalLink) openExternally(item.url);
    else void this.notifications.goLinkNotification(item.url, this.page.stack);
  }

  private async load(): Promise<NotificationGroupPerDayViewModel[]> {
    const { documentId } = this.customerView.getCustomerPersonalData();
    const inbox = await this.notifications.getLastNotifications(this.lineContact, documentId);
    return daysOf(inbox, this.cms.notificacionsForMonths);
  }

  private async markRead(item: NotificationViewModel): Promise<void> {
    try {
      await this.notifications.readNotification(this.lineContact, item.id);
      item.read.set(true);
    } catch {
      this.logs.errorLog('NotificationsComponent', 'readNotification KO');
    }
  }
}
