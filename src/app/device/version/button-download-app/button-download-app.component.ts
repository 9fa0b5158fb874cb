/*
 * Shows one button and opens one of three CMS links when it is tapped. The link is chosen at the
 * tap, from the platform and, on Android, from the kind of device.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { DeviceAndroidProvider } from '../../device-info/device-android.provider';

/** Leads to the app's page in the store of the customer's phone. */
@Component({
  selector: 'button-download-app',
  template: `<button class="button" type="button" (click)="openLink(linkOfPhone())">
    {{ textButton() || 'Descarga la App' }}
  </button>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ButtonDownloadAppComponent {
  /**
   * Missing and empty texts are treated alike: the template falls back to its own words.
   */
  readonly textButton = input<string>();
  readonly cmsLinkAndroidHms = input.required<CmsLinkModel>();
  readonly cmsLinkAndroidGms = input.required<CmsLinkModel>();
  readonly cmsLinkIos = input.required<CmsLinkModel>();

  private readonly platform = inject(Platform);
  private readonly android = inject(DeviceAndroidProvider);
  protected readonly openLink = injectOpenLink();

  protected linkOfPhone(): CmsLinkModel {
    // Whatever is not Android gets the iOS link, a desktop browser included, so the HMS question
    // is put to Android devices alone.
    if (!this.platform.is('android')) return this.cmsLinkIos();
    return this.android.isHmsDevice() ? this.cmsLinkAndroidHms() : this.cmsLinkAndroidGms();
  }
}
