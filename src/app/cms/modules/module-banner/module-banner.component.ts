import { ChangeDetectionStrategy, Component, OnInit, computed, inject, input, signal } from '@angular/core';
import { IonNav } from '@ionic/angular/ion-nav';
import { environment } from '@env';
import { Analytics } from '@app/shell/analytics/analytics';
import { DeeplinkProvider } from '@app/shell/deep-links/deeplink.provider';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { injectCmsModule } from '../../block/block';
import { HistoricalCampaignProvider } from '../../campaigns/historical-campaign.provider';
import { LinkNavigationProvider } from '../../navigation/link-navigation.provider';
import { SHARING } from '../module-link/sharing';
import { ModuleBannerCmsModel } from './module-banner.cms-model';

/** A picture that follows a link. As a module of a page it is a campaign, which is shown only so many times. */
@Component({
  selector: 'module-banner',
  template: `
    @if (isShown()) {
      @let banner = model();
      <button
        type="button"
        [attr.aria-label]="banner.alternativeText || banner.title || null"
        [disabled]="!doClick() && !banner.link.url"
        (click)="onBannerClick()"
      >
        <img [src]="banner.imageRelativeUrl" alt="banner" (error)="loadSrcError.set(true)" />
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    button {
      display: block;
      width: 100%;
      padding: 0;
      border: 0;
      border-radius: var(--radius-l);
      background: transparent;
      cursor: pointer;
    }

    button:disabled {
      cursor: default;
    }

    img {
      display: block;
      width: 100%;
      height: auto;
      /* Most banners are about this wide: little moves when the picture arrives. */
      aspect-ratio: auto 20 / 7;
      border-radius: inherit;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleBannerComponent implements OnInit {
  /** A ready banner, from the screen that contains this one. */
  readonly moduleBannerCmsModel = input<ModuleBannerCmsModel>();
  /** What a tap does in place of following the link. */
  readonly doClick = input<() => void>();

  private readonly stack = inject(IonNav);
  private readonly links = inject(LinkNavigationProvider);
  private readonly campaigns = inject(HistoricalCampaignProvider);
  private readonly analytics = inject(Analytics);
  private readonly deeplinks = inject(DeeplinkProvider);
  private readonly sharing = inject(SHARING, { optional: true });
  private readonly logs = inject(LogsProvider);

  private readonly placed = injectCmsModule(new ModuleBannerCmsModel());
  protected readonly model = computed(() => this.moduleBannerCmsModel() ?? this.placed);
  private readonly showCampaignFlag = signal(false);
  protected readonly loadSrcError = signal(false);
  /** A browser has nothing to share with. */
  private readonly isBrowserAndSharedBanner = computed(() => this.model().link.share && environment.env.browserMode);
  protected readonly isShown = computed(() => {
    const isAllowed = !this.model().isCampaign || this.showCampaignFlag();
    return isAllowed && !!this.model().imageRelativeUrl && !this.loadSrcError() && !this.isBrowserAndSharedBanner();
  });

  ngOnInit(): void {
    this.model().eventAnalytic.sendEvent(this.analytics, this.deeplinks.getCurrentRelativePath());
    if (this.model().isCampaign) void this.checkCampaignMaxVisualizations(this.model());
  }

  protected async onBannerClick(): Promise<void> {
    const ownAction = this.doClick();
    if (ownAction) return ownAction();
    const { link, title } = this.model();
    try {
      if (link.share) await (await this.sharing?.())?.selectedSocialNetwork(link.rrss, link.url, title);
      else await this.links.navigateToLinkUrl(link, this.stack);
    } catch {
      this.logs.errorLog('ModuleBannerComponent', 'Banner link navigation KO');
    }
  }

  private async checkCampaignMaxVisualizations({ cid, maxVisualizations }: ModuleBannerCmsModel): Promise<void> {
    try {
      if ((await this.campaigns.getCampaingViews(cid)) >= maxVisualizations) return;
      await this.campaigns.addCampaingVisualization(cid);
      this.showCampaignFlag.set(true);
    } catch {
      this.logs.errorLog('ModuleBannerComponent', 'views KO');
    }
  }
}
