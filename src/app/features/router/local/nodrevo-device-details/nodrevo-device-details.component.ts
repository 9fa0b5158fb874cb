/*
 * Shows one device that the previous page handed over as a page param, and passes that same device
 * on. Its name, icon and connection come from LocalDevices.describe. The pencil button and the
 * schedule link both send the one params array, so the page behind either of them receives the
 * device shown here. Without a device the template falls back to the lost step notice and offers
 * neither way on.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { IconButtonComponent } from '@app/shell/icon/icon-button.component';
import { give } from '@app/shell/navigation/nav-param';
import { RouterRowComponent } from '../../pieces/router-row.component';
import { LocalDevices } from '../local-devices';
import { selectedDeviceParam } from '../router-pages';
import { NodrevoDeviceDetailsCmsModel } from './nodrevo-device-details.cms-model';

/** One device of the router at home, with the ways to its name and to its schedule. */
@Component({
  selector: 'nodrevo-device-details',
  imports: [CmsPillComponent, IconButtonComponent, ModuleTitleComponent, RouterRowComponent, StepLostComponent],
  template: `
    @if (device) {
      @let shown = localDevices.describe(device);
      <section class="card stack" [class.list]="cms.scheduleActive">
        <module-title [title]="cms.literalSubtitle" />
        <router-row
          large
          [icon]="shown.icon"
          [name]="shown.name"
          [status]="cms.literalConnected"
          [statusIcon]="shown.connectionIcon"
        >
          <button
            app-icon-button
            icon="assets/icon/pencil.svg"
            aria-label="Cambiar el nombre y el tipo"
            (click)="editDevice()"
          ></button>
        </router-row>
        @if (cms.scheduleActive) {
          <module-link class="ruled" [cmsModuleInput]="cms.linkPlaniDevice" [params]="params" />
        }
      </section>
    } @else {
      <app-step-lost />
    }
  `,
  styleUrl: '../../pieces/router-cards.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NodrevoDeviceDetails {
  static readonly notByAddress = true;

  protected readonly cms = injectCmsModule(new NodrevoDeviceDetailsCmsModel());
  /**
   * Read once, when the component is created, and empty if the page was opened without a device.
   * The template and params both depend on that case being handled.
   */
  protected readonly device = injectPageParam(selectedDeviceParam);
  /**
   * Must stay below device, which it reads while the fields are being initialised. It holds one
   * entry, or none when there is no device, so it can be spread or bound without a further check.
   */
  protected readonly params = this.device ? [give(selectedDeviceParam, this.device)] : [];
  protected readonly localDevices = inject(LocalDevices);
  private readonly openLink = injectOpenLink();

  /**
   * Called from the pencil button, which is rendered only when there is a device, so params has
   * its entry by then. Nothing waits for the link to open.
   */
  protected editDevice(): void {
    void this.openLink(this.cms.cmsLinkEditDevice, ...this.params);
  }
}
