/*
 * Finds out whether the location permission is granted and keeps the answer in hasPermissions. It
 * looks once on creation, asks when told to, and after a refusal offers an alert that leads to the
 * phone's settings. A flag set by that alert makes the next resume check again, by asking or by
 * looking, depending on the platform. Failed calls are logged and leave the signal as it was.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { injectCmsModule, injectIsAway } from '@app/cms/block/block';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { DeviceIosProvider } from '@app/device/device-info/device-ios.provider';
import { SystemDeviceProvider } from '@app/device/device-info/system-device.provider';
import { CheckPermissionProvider } from '@app/device/permissions/check-permission.provider';
import { DevicePermission, PermissionStatuses, isLocationGranted } from '@app/device/permissions/device-permission';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { imageAlert } from '@app/shell/overlays/alert-images';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { StepFrameComponent } from '@app/shell/steps/step-frame.component';
import { DiagnosticTestPermissionsCmsModel } from './diagnostic-test-permissions.cms-model';

/** The first step: the app must be allowed to know where the phone is. A browser never gets past it. */
@Component({
  selector: 'diagnostic-test-permissions',
  imports: [ModuleBodyHtmlComponent, StepFrameComponent],
  templateUrl: './diagnostic-test-permissions.component.html',
  styleUrl: '../coverage-test.css',
  host: { '(document:resume)': 'appComingToForeground()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DiagnosticTestPermissionsComponent {
  protected readonly cms = injectCmsModule(new DiagnosticTestPermissionsCmsModel());
  protected readonly openLink = injectOpenLink();
  private readonly permissions = inject(CheckPermissionProvider);
  private readonly system = inject(SystemDeviceProvider);
  private readonly ios = inject(DeviceIosProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly logs = inject(LogsProvider);
  private readonly isAway = injectIsAway();

  /**
   * False until the first check has answered, so a granted permission shows a moment late rather
   * than a missing one as granted.
   */
  protected readonly hasPermissions = signal(false);
  /** The app comes to the front for other reasons too, such as the phone's own question. */
  private isInSettings = false;

  constructor() {
    void this.checkLocationAuthorized();
  }

  protected async setLocationPermission(): Promise<void> {
    try {
      // The signal is set before it is read on the next line. A rejected request skips both, so a
      // technical failure never shows the alert about a refusal.
      this.hasPermissions.set(!!(await this.permissions.requestDevicePermissionPromise(DevicePermission.LOCATION)));
      if (!this.hasPermissions()) this.alertPermissionDenegate();
    } catch {
      this.logs.errorLog('DiagnosticTestPermissionsComponent', 'setLocationPermission KO');
    }
  }

  /** iOS asks its owner only once, so there is nothing to do but look. */
  protected appComingToForeground(): void {
    if (!this.isInSettings) return;
    // Cleared before the check starts, so one trip to the settings gives one new look. If the
    // permission is still refused, only another tap on the alert's button sets it again.
    this.isInSettings = false;
    // Asking again can end in the same alert when the answer is still no; the look on iOS stays
    // silent.
    void (this.ios.isIosDevice() ? this.checkLocationAuthorized() : this.setLocationPermission());
  }

  private async checkLocationAuthorized(): Promise<void> {
    try {
      // Asking for ALL gives a set of statuses, or null, instead of the single answer used above,
      // so isLocationGranted has to judge it.
      const statuses = await this.permissions.requestDevicePermissionPromise<PermissionStatuses | null>(
        DevicePermission.ALL,
      );
      this.hasPermissions.set(isLocationGranted(statuses));
    } catch {
      this.logs.errorLog('DiagnosticTestPermissionsComponent', 'checkLocationAuthorized KO');
    }
  }

  private alertPermissionDenegate(): void {
    // The answer may come after the page was left, and an alert would then appear over another
    // page.
    if (!this.cms.messageGoToSettings || this.isAway()) return;
    this.alerts.presentAlert(
      imageAlert({
        title: this.cms.titleGoToSettigns,
        message: this.cms.messageGoToSettings,
        closeHandler: () => undefined,
        firstText: this.cms.buttonGoToSettings,
        firstHandler: () => {
          // Must be set before the settings open, because the resume that follows reads it.
          this.isInSettings = true;
          void this.system.goSettingsDevice();
        },
        enableBackdropDismiss: true,
        cssClass: 'clean-alert',
      }),
    );
  }
}
