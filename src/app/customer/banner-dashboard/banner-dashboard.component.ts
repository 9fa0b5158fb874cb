/*
 * Decides when the banner is on screen and reports its showing and closing to analytics.
 * checkForBanner runs at creation and again when the configuration changes; closeBanner ends the
 * showing and keeps the date in the browser. Both go by viewBanner, which moves from undefined to
 * true to false and never back, so one instance shows the banner once at most.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { environment } from '@env';
import { injectCmsModule } from '@app/cms/block/block';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { onConfigChange } from '@app/cms/config/on-config-change';
import { checkVersionProvider } from '@app/device/version/check-version.provider';
import { Analytics } from '@app/shell/analytics/analytics';
import { isNewBannerDate, rememberBannerDate } from './banner-date';
import { BannerDashboardCmsModel } from './banner-dashboard.cms-model';

/** Invites customers in a browser to the app, once for each date that the editors give the banner. */
@Component({
  selector: 'banner-dashboard',
  template: `
    @if (viewBanner()) {
      <section aria-label="Descarga la app">
        <button class="close" type="button" aria-label="Cerrar" (click)="closeBanner(false)">
          <img [src]="cms.cerrar.url || 'assets/icon/ico_aspa.svg'" alt="" width="24" />
        </button>
        @if (cms.logoBrivona.url) {
          <img class="logo" [src]="cms.logoBrivona.url" [alt]="cms.logoBrivona.alternativeText" />
        }
        @if (cms.evaluarApp.url) {
          <img class="message" [src]="cms.evaluarApp.url" [alt]="cms.evaluarApp.alternativeText" />
        }
        <button class="button" type="button" (click)="closeBanner(true)">{{ cms.literalButton }}</button>
      </section>
    }
  `,
  styleUrl: './banner-dashboard.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BannerDashboardComponent {
  protected readonly cms = injectCmsModule(new BannerDashboardCmsModel());
  private readonly config = inject(GlobalAppConfigProvider);
  private readonly version = inject(checkVersionProvider);
  private readonly analytics = inject(Analytics);

  /** Undefined until it has shown. */
  protected readonly viewBanner = signal<boolean | undefined>(undefined);

  constructor() {
    this.checkForBanner();
    // A browser has no copy of the configuration, which names the date and may come after the dashboard.
    onConfigChange(() => this.checkForBanner());
  }

  protected closeBanner(download: boolean): void {
    this.sendEvent(download ? this.cms.eventLabelDownload : this.cms.eventLabelClose);
    // Keeps the date configured at the moment of closing, which may differ from the one it opened
    // with: opened for 23/11/2025 and closed after a change to 24/11/2025, it keeps the latter.
    rememberBannerDate(this.config.getConfigModel().browserBannerDate);
    // False rather than undefined, or the next configuration change could open the banner again.
    this.viewBanner.set(false);
    if (download) this.version.goToMarket();
  }

  private checkForBanner(): void {
    // The test for undefined also covers a banner already open: a configuration change then sends
    // no second show event.
    const isOn = environment.env.browserMode && this.cms.isBannerOn && this.viewBanner() === undefined;
    // Returning here leaves viewBanner undefined, so a later configuration gets another try. An
    // empty date stops here, for example, until a readable one arrives.
    if (!isOn || !isNewBannerDate(this.config.getConfigModel().browserBannerDate)) return;
    this.viewBanner.set(true);
    this.sendEvent(this.cms.eventLabelShowPopup);
  }

  private sendEvent(label: string): void {
    // Category and action are the same for showing, closing and downloading; the label alone tells
    // them apart.
    const { eventCategory, eventAction } = this.cms;
    this.analytics.sendEventTrack(eventCategory, eventAction, label);
  }
}
