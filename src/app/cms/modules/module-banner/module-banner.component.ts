import { ChangeDetectionStrategy, Component, OnInit, computed, inject, input, signal } from '@angular/core';
import { Analytics } from '@app/shell/analytics/analytics';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { injectCmsModule } from '../../block/block';
import { HistoricalCampaignProvider } from '../../campaigns/historical-campaign.provider';
import { injectOpenLink } from '../../navigation/open-link';
import { injectShareLink, isOnlyForPhones } from '../../navigation/sharing';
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
      border-radius: var(--radius-l);
    }

    img {
      display: block;
      width: 100%;
      height: auto;
      /* Most banners are about this wide: little moves when the picture arrives. */
      aspect-ratio: auto 17 / 6;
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

  private readonly openLink = injectOpenLink();
  private readonly shareLink = injectShareLink();
  private readonly campaigns = inject(HistoricalCampaignProvider);
  private readonly analytics = inject(Analytics);
  private readonly logs = inject(LogsProvider);

  private readonly placed = injectCmsModule(new ModuleBannerCmsModel());
  protected readonly model = computed(() => this.moduleBannerCmsModel() ?? this.placed);
  private readonly showCampaignFlag = signal(false);
  protected readonly loadSrcError = signal(false);
  protected readonly isShown = computed(() => {
    const { isCampaign, imageRelativeUrl, link } = this.model();
    const isAllowed = !isCampaign || this.showCampaignFlag();
    return isAllowed && !!imageRelativeUrl && !this.loadSrcError() && !isOnlyForPhones(link);
  });

  ngOnInit(): void {
    void this.model().eventAnalytic.sendOnceOnPage(this.analytics);
    if (this.model().isCampaign) void this.checkCampaignMaxVisualizations(this.model());
  }

  protected async onBannerClick(): Promise<void> {
    const ownAction = this.doClick();
    if (ownAction) return ownAction();
    const { link, title } = this.model();
    // The banner's title says more than that of its link.
    if (link.share) await this.shareLink(link, title);
    else await this.openLink(link);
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
