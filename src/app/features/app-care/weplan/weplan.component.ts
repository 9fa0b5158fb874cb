import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectTurn } from '@app/cms/block/turn';
import { DeviceAndroidProvider } from '@app/device/device-info/device-android.provider';
import { DeviceInfoProvider } from '@app/device/device-info/device-info.provider';
import { checkLocation } from '@app/device/location/check-location/check-location.component';
import { ASKED_ON_OLD_PHONE, LAST_OLD_ANDROID } from '@app/device/location/location-asking';
import { WeplanSdk } from '@app/device/location/weplan-sdk';
import { CheckPermissionProvider } from '@app/device/permissions/check-permission.provider';
import {
  DENIED,
  DevicePermission,
  PermissionStatuses,
  isLocationGranted,
} from '@app/device/permissions/device-permission';
import { checkVersionProvider } from '@app/device/version/check-version.provider';
import { readRecord, readText } from '@app/shell/json/read-json';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { WeplanCmsModel } from './weplan.cms-model';

/** There once the customer was asked for the location in the background. */
const ASKED_FOR_BACKGROUND = 'weplanCampaign';

/** Starts the measurement of the network where the location is allowed, and asks once for what is missing. */
@Component({
  selector: 'weplan',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Weplanmodule {
  private readonly cms = injectCmsModule(new WeplanCmsModel());
  private readonly android = inject(DeviceAndroidProvider);
  private readonly deviceInfo = inject(DeviceInfoProvider);
  private readonly versions = inject(checkVersionProvider);
  private readonly permissions = inject(CheckPermissionProvider);
  private readonly sdk = inject(WeplanSdk);
  private readonly modals = inject(ModalProvider);
  private readonly logs = inject(LogsProvider);
  private readonly inTurn = injectTurn();

  constructor() {
    this.check().catch(() => this.logs.errorLog('Weplanmodule', 'check KO'));
  }

  private async check(): Promise<void> {
    if (!this.android.isAndroidDevice() || !this.cms.appVersion) return;
    await this.deviceInfo.setDeviceInfoFromPlugin();
    const installed = this.deviceInfo.getAppVersionName();
    if (this.versions.compareVersions(this.cms.appVersion.split('.'), installed.split('.'))) return;

    const answer = await this.permissions.requestDevicePermissionPromise<PermissionStatuses | null>(
      DevicePermission.ALL,
    );
    const { coarse_location: coarse, fine_location: fine, background_location: background } = answer ?? {};
    const androidVersion = parseInt(this.deviceInfo.getDeviceVersion(), 10);
    if (isLocationGranted(answer)) {
      this.sdk.enableSdk();
      if (androidVersion > LAST_OLD_ANDROID && background === DENIED) await this.askForBackground();
    } else if (androidVersion <= LAST_OLD_ANDROID && coarse === DENIED && fine === DENIED) {
      await this.inTurn(() => this.askOnOldPhone());
    }
  }

  private async askForBackground(): Promise<void> {
    if (localStorage.getItem(ASKED_FOR_BACKGROUND) !== null) return;
    const answer = await this.permissions.requestDevicePermissionPromise(DevicePermission.BACKGROUND_TEXT);
    await this.inTurn(() => {
      localStorage.setItem(ASKED_FOR_BACKGROUND, '1');
      this.openConsent(readText(readRecord(answer)['confirm_text']));
    });
  }

  private askOnOldPhone(): void {
    if (localStorage.getItem(ASKED_ON_OLD_PHONE) !== '1') return;
    localStorage.setItem(ASKED_ON_OLD_PHONE, '2');
    this.openConsent();
  }

  private openConsent(acceptText = ''): void {
    const { cms } = this;
    const requestBackground = () => {
      this.permissions
        .requestDevicePermissionPromise(DevicePermission.BACKGROUND_REQUEST)
        .catch(() => this.logs.errorLog('Weplanmodule', 'background_location KO'));
    };
    const params = {
      id: 'weplanID',
      title: cms.weplanTitle,
      image: cms.weplanPermissionImage,
      textButton1: acceptText || cms.textButton1Weplan,
      textButton2: cms.textButton2Weplan,
      textButtonDefault: cms.textButtonWeplanDefault,
      htmlBody1: cms.weplanHtmlBody1,
      htmlBody2: cms.weplanHtmlBody2,
      okHandler: requestBackground,
      cancelHandler: requestBackground,
    };
    void this.modals.createAndPresentModalWithOptions(checkLocation, params);
  }
}
