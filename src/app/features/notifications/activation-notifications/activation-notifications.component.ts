import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { injectCmsModule } from '@app/cms/block/block';
import { injectTurn } from '@app/cms/block/turn';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { SystemDeviceProvider } from '@app/device/device-info/system-device.provider';
import { CheckPermissionProvider } from '@app/device/permissions/check-permission.provider';
import { DENIED, DevicePermission, PermissionStatuses } from '@app/device/permissions/device-permission';
import { InteractionProvider, InteractionQueryType } from '@app/domain/interactions/interaction.provider';
import { InteractionResponseModel } from '@app/domain/interactions/interaction-response.model';
import { Analytics } from '@app/shell/analytics/analytics';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { imageAlert } from '@app/shell/overlays/alert-images';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { ActivationNotificationsCmsModel } from './activation-notifications.cms-model';
import { daysSince } from './days-since';

/** The backend knows no such prompt for this customer. */
const NEVER_ASKED = 7;
const ALL_LINES = 'all';

/** Invites the customer, now and then, to let the phone show notifications. It has no view of its own. */
@Component({
  selector: 'activation-notifications',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ActivationNotificationsComponent {
  private readonly permissions = inject(CheckPermissionProvider);
  private readonly settings = inject(SystemDeviceProvider);
  private readonly interactions = inject(InteractionProvider);
  private readonly customerView = inject(CustomerViewProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly analytics = inject(Analytics);
  private readonly logs = inject(LogsProvider);
  private readonly inTurn = injectTurn();
  private readonly isIos = inject(Platform).is('ios');
  private readonly cms = injectCmsModule(new ActivationNotificationsCmsModel());

  constructor() {
    // A browser has nobody to ask, and a record that cannot be read may be that of yesterday.
    void this.check().catch(() => this.logs.debugLog('ActivationNotificationsComponent', 'check KO'));
  }

  private async check(): Promise<void> {
    const statuses = await this.permissions.requestDevicePermissionPromise<PermissionStatuses>(DevicePermission.ALL);
    if (statuses[DevicePermission.NOTIFICATION] !== DENIED) return;
    const document = this.customerView.getDocId();
    const queryType = InteractionQueryType.FOMENTO_NOTIFICACIONES;
    const record = await this.interactions.getData(ALL_LINES, document, '', queryType);
    if (!this.isTimeToAsk(record) || !(await this.inTurn(() => this.showModal()))) return;
    const { eventCategoryView, eventActionView, eventLabelView } = this.cms;
    if (eventCategoryView) this.analytics.sendEventTrack(eventCategoryView, eventActionView, eventLabelView);
    await this.interactions.postDataInteractionFomento(ALL_LINES, document);
  }

  /** Whatever cannot be read, of the record or of the setting, keeps the customer in peace. */
  private isTimeToAsk({ error, interactions }: InteractionResponseModel): boolean {
    if (error.code === NEVER_ASKED) return true;
    return !!interactions.length && daysSince(interactions[0].wzqModifyDate) > Number(this.cms.timeDays);
  }

  private showModal(): void {
    const { literalTitle, literalButtonIos, literalButtonAndroid, cidImageIos, cidImageAndroid, images } = this.cms;
    const picture = document.createElement('img');
    picture.src = images.findByCid(this.isIos ? cidImageIos : cidImageAndroid).url;
    picture.alt = '';
    picture.style.width = '100%';
    this.alerts.presentAlert(
      imageAlert({
        title: literalTitle,
        message: `<div>${picture.getAttribute('src') ? picture.outerHTML : ''}</div>`,
        closeHandler: () => undefined,
        firstText: (this.isIos ? literalButtonIos : literalButtonAndroid) || 'Abrir ajustes',
        firstHandler: () => this.openSettings(),
        enableBackdropDismiss: true,
      }),
    );
  }

  private openSettings(): void {
    const { eventCategory, eventAction, eventLabel } = this.cms;
    this.analytics.sendEventTrack(eventCategory, eventAction, eventLabel);
    void this.settings.showNotificationsSettings();
  }
}
