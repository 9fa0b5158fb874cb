import { Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Platform } from '@ionic/angular/platform';
import { injectCmsModule } from '@app/cms/block/block';
import { SystemDeviceProvider } from '@app/device/device-info/system-device.provider';
import { CheckPermissionProvider } from '@app/device/permissions/check-permission.provider';
import { DENIED, DevicePermission, PermissionStatuses } from '@app/device/permissions/device-permission';
import { ChatbotCmsModel } from '../chatbot/chatbot.cms-model';
import { Transcript } from './transcript';

/** An agent may answer when the customer has left: without notifications they would not hear of it. */
@Injectable()
export class NotificationsAdvice {
  private readonly permissions = inject(CheckPermissionProvider);
  private readonly settings = inject(SystemDeviceProvider);
  private readonly transcript = inject(Transcript);
  private readonly cms = injectCmsModule(new ChatbotCmsModel());

  readonly notificationsDisabled = signal(false);
  private goNotificationsSettingsShowed = false;

  constructor() {
    void this.checkNotificationsEnabled();
    inject(Platform)
      .resume.pipe(takeUntilDestroyed())
      .subscribe(() => void this.checkNotificationsEnabled());
  }

  warnIfDisabled(): void {
    if (this.notificationsDisabled())
      this.transcript.tell('INFOWARNINGAPPNOTIFICATIONS', this.cms.literalInfoAgentNotifications);
  }

  showNotificationsSettings(): void {
    this.goNotificationsSettingsShowed = true;
    void this.settings.showNotificationsSettings();
  }

  private async checkNotificationsEnabled(): Promise<void> {
    // A browser has nobody to ask.
    const statuses = await this.permissions
      .requestDevicePermissionPromise<PermissionStatuses | null>(DevicePermission.ALL)
      .catch(() => null);
    if (!statuses) return;
    this.notificationsDisabled.set(statuses[DevicePermission.NOTIFICATION] === DENIED);
    if (this.notificationsDisabled() || !this.goNotificationsSettingsShowed) return;
    this.goNotificationsSettingsShowed = false;
    this.transcript.tell('INFOOKAPPNOTIFICATIONS', this.cms.literalInfoAgentNotificationsOk);
  }
}
