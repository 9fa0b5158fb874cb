import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { environment } from '@env';
import { injectCmsModule } from '@app/cms/block/block';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { DeviceInfoProvider } from '@app/device/device-info/device-info.provider';
import { InfoAboutVersionCmsModel } from './info-about-version.cms-model';

@Component({
  selector: 'info-about-version',
  imports: [ModuleTitleComponent],
  template: `<module-title [title]="version()" />`,
  styles: `
    :host {
      display: block;
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InfoAboutVersionComponent {
  private readonly cms = injectCmsModule(new InfoAboutVersionCmsModel());
  private readonly deviceInfo = inject(DeviceInfoProvider);

  protected readonly version = signal('');

  constructor() {
    void this.showVersion();
  }

  private async showVersion(): Promise<void> {
    const { literalVersion, numVersion } = this.cms;
    await this.deviceInfo.setDeviceInfoFromPlugin();
    const number = environment.env.browserMode ? numVersion : this.deviceInfo.getAppVersionName();
    this.version.set(`${literalVersion} ${number}`);
  }
}
