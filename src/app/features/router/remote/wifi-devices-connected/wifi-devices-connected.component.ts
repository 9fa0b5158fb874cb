import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { RouterLineComponent } from '../../pieces/router-line.component';
import { RemoteDeviceListComponent } from '../devices/remote-device-list.component';
import { injectRemoteDevices } from '../devices/remote-devices';
import { WifiDevicesConnectedCmsModel } from './wifi-devices-connected.cms-model';

/** The devices that are connected to the line's router now. */
@Component({
  selector: 'wifi-devices-connected',
  imports: [RemoteDeviceListComponent, RouterLineComponent],
  template: `
    <router-line [label]="cms.literalLinea" />
    <remote-device-list
      [devices]="devices"
      [heading]="cms.title"
      [errorText]="cms.literalMicroError"
      [emptyText]="cms.literalNoDevicesConnected"
      [link]="cms.urlCmsDevices"
      [image]="cms.iconPhone.url"
      [status]="cms.literalConnected"
      [statusImage]="cms.iconWifi.url"
    />
  `,
  styleUrl: '../../pieces/router-cards.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WifiDevicesConnectedComponent {
  protected readonly cms = injectCmsModule(new WifiDevicesConnectedCmsModel());
  protected readonly devices = injectRemoteDevices('connected');
}
