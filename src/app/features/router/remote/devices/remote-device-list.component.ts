import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { BlockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { give } from '@app/shell/navigation/nav-param';
import { NoHomeLineComponent } from '../../pieces/no-home-line.component';
import { RouterRowComponent } from '../../pieces/router-row.component';
import { RemoteDevice, deviceParam } from './remote-devices';

/** One of the router's lists of devices, each of which opens its own page. */
@Component({
  selector: 'remote-device-list',
  imports: [BlockFrameComponent, ModuleTitleComponent, RouterRowComponent, NoHomeLineComponent],
  template: `
    @if (devices(); as devices) {
      <app-block-frame
        loadingText="Estamos consultando tu router…"
        [data]="devices"
        [errorText]="errorText()"
        [emptyText]="emptyText()"
      >
        <section class="card list">
          <module-title [title]="heading()" />
          <ul class="rows">
            @for (device of devices.value(); track $index) {
              <li>
                <button
                  router-row
                  type="button"
                  statusIcon="assets/icon/ico_device_wifi.svg"
                  [image]="image()"
                  [name]="device.name || device.macAddress"
                  [status]="status()"
                  [statusImage]="statusImage()"
                  (click)="open(device)"
                ></button>
              </li>
            }
          </ul>
        </section>
      </app-block-frame>
    } @else {
      <no-home-line />
    }
  `,
  styleUrl: '../../pieces/router-cards.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RemoteDeviceListComponent {
  /** Nothing where there is no line to ask about. */
  readonly devices = input.required<BlockData<RemoteDevice[]> | undefined>();
  readonly heading = input.required<string>();
  readonly errorText = input.required<string>();
  readonly emptyText = input.required<string>();
  readonly link = input.required<CmsLinkModel>();
  /** What every row shows. */
  readonly image = input('');
  readonly status = input('');
  readonly statusImage = input('');
  private readonly openLink = injectOpenLink();

  protected open(device: RemoteDevice): void {
    if (this.link().url) void this.openLink(this.link(), give(deviceParam, device));
  }
}
