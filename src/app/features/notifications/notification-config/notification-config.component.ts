import { ChangeDetectionStrategy, Component, WritableSignal, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ConfigNotificationDataProvider } from '@app/device/notifications/channels/config-notification.data-provider';
import { injectChange } from '@app/shell/change/change';
import { SwitchComponent } from '@app/shell/form/switch.component';
import { LoginProvider } from '@app/signin/login.provider';
import { NotificationsConfigCmsModel } from './notifications-config.cms-model';

interface ChannelConfigurationViewItem {
  id: string;
  title: string;
  message: string;
  subscribed: WritableSignal<boolean>;
}

/** Lets the customer say which kinds of message they want to get. */
@Component({
  selector: 'notification-config',
  imports: [BlockFrameComponent, SwitchComponent],
  templateUrl: './notification-config.component.html',
  styleUrl: './notification-config.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationsConfigComponent {
  private readonly configuration = inject(ConfigNotificationDataProvider);
  private readonly login = inject(LoginProvider);
  /** One for all switches: each request holds every channel, so two of them could undo each other. */
  protected readonly change = injectChange();

  protected readonly cms = injectCmsModule(new NotificationsConfigCmsModel());
  protected readonly channels = blockData(() => this.load(), {
    rereadAfter: 'lostAnswers',
    isEmpty: (channels) => !channels.length,
  });

  protected changeNotificationConfig(channel: ChannelConfigurationViewItem, subscribed: boolean): void {
    if (this.change.locked()) return;
    const { cms } = this;
    const phoneNumber = this.login.getPersonalDataPhoneNumber();
    channel.subscribed.set(subscribed);
    void this.change.run({
      send: () => this.configuration.doPostDataRequest(phoneNumber, channel.id, subscribed),
      done: subscribed
        ? { title: cms.literalOkActivateTitle, message: cms.literalOkActivate }
        : { title: cms.literalOkDeactivateTitle, message: cms.literalOkDeactivate },
      failed: () => {
        channel.subscribed.set(!subscribed);
        return { title: cms.literalErrorTitle, message: cms.literalError };
      },
    });
  }

  private async load(): Promise<ChannelConfigurationViewItem[]> {
    const phoneNumber = this.login.getPersonalDataPhoneNumber();
    if (!phoneNumber) throw new Error('no contact phone');
    const channels = await this.configuration.doGetRequest(phoneNumber);
    const shown = this.cms.listChannesShow.split(',');
    return channels
      .filter(({ id }) => id && shown.includes(id))
      .map(({ id, subscribed }) => ({
        id,
        ...this.cms.textsOf(id),
        subscribed: signal(subscribed),
      }));
  }
}
