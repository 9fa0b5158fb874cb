import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { RemoteDeviceListComponent } from '../devices/remote-device-list.component';
import { injectRemoteDevices } from '../devices/remote-devices';
import { WifiDevicesBlockedCmsModel } from './wifi-devices-blocked.cms-model';

/** The devices that the line's router keeps out. */
@Component({
  selector: 'wifi-devices-blocked',
  imports: [RemoteDeviceListComponent],
  template: `
    <remote-device-list
      [devices]="devices"
      [heading]="cms.title"
      [errorText]="cms.literalMicroError"
      [emptyText]="cms.literalNoDevicesBlocked"
      [link]="cms.urlCmsDevicesBlocked"
      [image]="cms.iconPhoneBlocked.url"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WifiDevicesBlockedComponent {
  protected readonly cms = injectCmsModule(new WifiDevicesBlockedCmsModel());
  protected readonly devices = injectRemoteDevices('blocked');
}
