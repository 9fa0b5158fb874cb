import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Platform } from '@ionic/angular';
import { injectCmsModule } from '@app/cms/block/block';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { DeviceAndroidProvider } from '@app/device/device-info/device-android.provider';
import { MultiDeviceAccessCmsModel } from './multi-device-access.cms-model';

/** Leads to an app in the store of this device: by a picture to tap, or by a row. */
@Component({
  selector: 'multi-device-access',
  imports: [CmsPillComponent, ModuleBodyHtmlComponent, ModuleImageComponent, ModuleTitleComponent],
  template: `
    @if (cms.flagIsCard) {
      <module-body-html [htmlBody]="cms.literalText" />
      <button
        type="button"
        [attr.aria-label]="appStoreLink.title || 'Descargar la app'"
        (click)="openLink(appStoreLink)"
      >
        <module-image [src]="cms.cmsImgTop.url" />
      </button>
    } @else {
      <module-title [title]="cms.title" />
      <module-image class="wide" [src]="cms.cmsImgTop.url" [alternativeText]="cms.cmsImgTop.alternativeText" />
      @if (cms.literalText) {
        <p class="soft">{{ cms.literalText }}</p>
      }
      <module-link [cmsModuleInput]="appStoreLink" />
    }
  `,
  styles: `
    module-image {
      --picture-ratio: 2 / 1;
    }

    :host {
      display: grid;
      gap: 12px;
    }

    module-title:empty {
      display: none;
    }

    p {
      margin: 0;
      line-height: 1.5;
    }

    module-link {
      margin-bottom: -12px;
      border-top: 1px solid var(--line);
    }

    button {
      border-radius: var(--radius-m);
    }
  `,
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MultiDeviceAccessComponent {
  protected readonly cms = injectCmsModule(new MultiDeviceAccessCmsModel());
  protected readonly openLink = injectOpenLink();
  private readonly platform = inject(Platform);
  private readonly android = inject(DeviceAndroidProvider);
  protected readonly appStoreLink = this.getMarketUrlByOS();

  private getMarketUrlByOS(): CmsLinkModel {
    if (this.platform.is('ios')) return this.cms.linkIosMarket;
    return this.android.isHmsDevice() ? this.cms.linkHuaweiMarket : this.cms.linkGooglePlay;
  }
}
