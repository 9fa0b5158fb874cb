import { Injectable, inject } from '@angular/core';
import { DeviceInfoProvider } from '@app/device/device-info/device-info.provider';
import { CheckPermissionProvider } from '@app/device/permissions/check-permission.provider';
import { DevicePermission, PermissionStatuses, isLocationGranted } from '@app/device/permissions/device-permission';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { RouterManagementCmsModel } from './router-management.cms-model';
import { checkLocation } from '@app/device/location/check-location/check-location.component';
import { ASKED_ON_OLD_PHONE, LAST_OLD_ANDROID } from '@app/device/location/location-asking';

/** Phones tell an app which Wi-Fi they are on only when it may know their location. */
@Injectable({ providedIn: 'root' })
export class LocationNotice {
  private readonly permissions = inject(CheckPermissionProvider);
  private readonly deviceInfo = inject(DeviceInfoProvider);
  private readonly modals = inject(ModalProvider);

  /** Lets the phone ask by itself; the router is tried whatever the owner says. */
  requestLocation(): void {
    this.permissions.requestDevicePermissionPromise(DevicePermission.LOCATION).catch(() => undefined);
  }

  /** False also when the phone can't tell. */
  async isLocationMissing(): Promise<boolean> {
    try {
      const statuses = await this.permissions.requestDevicePermissionPromise<PermissionStatuses | null>(
        DevicePermission.ALL,
      );
      return !isLocationGranted(statuses);
    } catch {
      return false;
    }
  }

  /** Explains why and asks. `goOn` runs whatever the owner then tells the phone, but not when they close the notice. */
  openModal(cms: RouterManagementCmsModel, goOn: () => void): Promise<void> {
    const version = parseFloat(this.deviceInfo.getDeviceVersion()) || 0;
    if (version <= LAST_OLD_ANDROID && localStorage.getItem(ASKED_ON_OLD_PHONE) === null)
      localStorage.setItem(ASKED_ON_OLD_PHONE, '1');
    const params = {
      id: 'weplanID',
      title: cms.weplanTitle,
      image: cms.weplanPermissionImage,
      textButton1: cms.textButton1Weplan,
      textButton2: cms.textButton2Weplan,
      textButtonDefault: cms.textButtonWeplanDefault,
      htmlBody1: cms.weplanHtmlBody1,
      htmlBody2: cms.weplanHtmlBody2,
      okHandler: goOn,
      cancelHandler: goOn,
    };
    return this.modals.createAndPresentModalWithOptions(checkLocation, params, { cssClass: 'style-modal_2' });
  }
}
