/*
 * Runs a dialog whose texts, picture and handlers come in as inputs. Accepting it requests the
 * location permission, closes the dialog and then waits for the answer. A granted permission
 * enables the SDK and calls `okHandler`; a refusal calls `cancelHandler`.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { CheckPermissionProvider } from '../../permissions/check-permission.provider';
import { DevicePermission } from '../../permissions/device-permission';
import { WeplanSdk } from '../weplan-sdk';

/** Explains the measurement of the network, asks for the location that it needs, and starts it. */
@Component({
  selector: 'check-location',
  imports: [ModuleBodyHtmlComponent, ModuleImageComponent],
  templateUrl: './check-location.component.html',
  styleUrl: './check-location.component.css',
  host: { class: 'ion-page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class checkLocation {
  /**
   * `closeModal` finds the dialog by this id, so it has to be the one under which the dialog was
   * opened.
   */
  readonly id = input('');
  readonly title = input('');
  readonly image = input<CmsImageModel | null>(null);
  readonly textButton1 = input('');
  readonly textButton2 = input('');
  /** Makes its button the only one. */
  readonly textButtonDefault = input('');
  readonly htmlBody1 = input('');
  readonly htmlBody2 = input('');
  /**
   * Both handlers are optional; a missing one is skipped.
   */
  readonly okHandler = input<() => void>();
  readonly cancelHandler = input<() => void>();

  private readonly permissions = inject(CheckPermissionProvider);
  private readonly sdk = inject(WeplanSdk);
  private readonly modals = inject(ModalProvider);
  private readonly logs = inject(LogsProvider);

  protected async onAccept(): Promise<void> {
    // The request is started first but awaited only after closing, so the dialog does not stay
    // open until the customer has answered.
    const answer = this.permissions.requestDevicePermissionPromise(DevicePermission.LOCATION);
    this.closeModal();
    try {
      // Anything but exactly true counts as a refusal, and the SDK is then not enabled here.
      if ((await answer) !== true) return this.cancelHandler()?.();
      // Comes before `okHandler`, which therefore does not run if enabling throws. The catch
      // covers a rejected request and errors thrown by the handlers too; they leave only a log
      // entry.
      this.sdk.enableSdk();
      this.okHandler()?.();
    } catch {
      this.logs.errorLog('checkLocation', 'location KO');
    }
  }

  protected onCancel(): void {
    this.closeModal();
  }

  private closeModal(): void {
    this.modals.closeModalById(this.id());
  }
}
