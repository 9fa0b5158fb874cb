import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { give } from '@app/shell/navigation/nav-param';
import { RouterLineComponent } from '../../pieces/router-line.component';
import { RouterRowComponent } from '../../pieces/router-row.component';
import { LocalDevices } from '../local-devices';
import { NodrevoProvider } from '../plugin/nodrevo.provider';
import { ConnectedDevice } from '../plugin/router-answers';
import { routerData, selectedDeviceParam } from '../router-pages';
import { NodrevoWifiDevicesCmsModel } from './nodrevo-wifi-devices.cms-model';

/** The devices that are connected to the router at home. */
@Component({
  selector: 'nodrevo-wifi-devices',
  imports: [BlockFrameComponent, ModuleTitleComponent, RouterLineComponent, RouterRowComponent],
  template: `
    <router-line [label]="cms.literalInternet" [image]="cms.imgIconFijoMagenta.url" />
    <app-block-frame emptyText="Ahora mismo no hay ningún dispositivo conectado." [data]="devices">
      <section class="card list">
        <module-title [title]="cms.literalSubtitle" />
        <ul class="rows">
          @for (device of devices.value(); track $index) {
            @let shown = localDevices.describe(device);
            <li>
              <button
                router-row
                type="button"
                [icon]="shown.icon"
                [name]="shown.name"
                [status]="cms.literalConnected"
                [statusIcon]="shown.connectionIcon"
                (click)="selectDevice(device)"
              ></button>
            </li>
          }
        </ul>
      </section>
    </app-block-frame>
  `,
  styleUrl: '../../pieces/router-cards.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NodrevoWifiDevices {
  static readonly notByAddress = true;

  protected readonly cms = injectCmsModule(new NodrevoWifiDevicesCmsModel());
  protected readonly localDevices = inject(LocalDevices);
  private readonly router = inject(NodrevoProvider);
  private readonly openLink = injectOpenLink();

  protected readonly devices = routerData(
    () => this.router.getConnectedDevices(),
    { title: this.cms.literalError, message: this.cms.literalRouterError },
    { rereadAfter: 'lostAnswers', isEmpty: (devices) => !devices.length },
  );

  protected selectDevice(device: ConnectedDevice): void {
    void this.openLink(this.cms.cmsLinkDetailDevice, give(selectedDeviceParam, device));
  }
}
