import { ChangeDetectionStrategy, Component, WritableSignal, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ConfigNotificationDataProvider } from '@app/device/notifications/channels/config-notification.data-provider';
import { SwitchComponent } from '@app/shell/form/switch.component';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LoadingProvider } from '@app/shell/overlays/loading.provider';
import { LoginProvider } from '@app/signin/login.provider';
import { NotificationsConfigCmsModel } from './notifications-config.cms-model';

interface ChannelConfigurationViewItem {
  id: string;
  title: string;
  message: string;
  subscribed: WritableSignal<boolean>;
  /** Another channel may be switched meanwhile, but not this one: the two requests could overtake each other. */
  isSaving: WritableSignal<boolean>;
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
  private readonly loading = inject(LoadingProvider);
  private readonly alerts = inject(AlertProvider);

  protected readonly cms = injectCmsModule(new NotificationsConfigCmsModel());
  protected readonly channels = blockData(() => this.load(), { isEmpty: (channels) => !channels.length });

  protected async changeNotificationConfig(channel: ChannelConfigurationViewItem, subscribed: boolean): Promise<void> {
    if (channel.isSaving()) return;
    channel.isSaving.set(true);
    channel.subscribed.set(subscribed);
    const phoneNumber = this.login.getPersonalDataPhoneNumber();
    try {
      await this.loading.during(this.configuration.doPostDataRequest(phoneNumber, channel.id, subscribed));
    } catch {
      // A switch goes back only once it was drawn in its new place.
      setTimeout(() => channel.subscribed.set(!subscribed));
      return this.alerts.presentError(this.cms.literalErrorTitle, this.cms.literalError);
    } finally {
      channel.isSaving.set(false);
    }
    if (subscribed) this.alerts.presentInfo(this.cms.literalOkActivateTitle, this.cms.literalOkActivate);
    else this.alerts.presentInfo(this.cms.literalOkDeactivateTitle, this.cms.literalOkDeactivate);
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
        isSaving: signal(false),
      }));
  }
}
