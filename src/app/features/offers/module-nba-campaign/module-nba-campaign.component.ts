import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { HistoricalCampaignProvider } from '@app/cms/campaigns/historical-campaign.provider';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { Analytics } from '@app/shell/analytics/analytics';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { injectTurn } from '@app/cms/block/turn';
import { NbaCampaignCmsModel } from './module-nba-campaign.cms-model';

/** An editors' campaign as a pop-up whose message is the link, so many times in a run of the app. */
@Component({
  selector: 'module-nba-campaign',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleNbaCampaignComponent {
  private readonly cms = injectCmsModule(new NbaCampaignCmsModel());
  private readonly views = inject(HistoricalCampaignProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly openLink = injectOpenLink();
  private readonly inTurn = injectTurn();

  constructor() {
    void this.cms.eventAnalytic.sendOnceOnPage(inject(Analytics));
    void this.showWithinLimit();
  }

  private async showWithinLimit(): Promise<void> {
    const { cid, title, htmlBody, link, maxVisualizations, timeout, colourClass } = this.cms;
    if ((await this.views.getCampaingViews(cid)) >= maxVisualizations || !(await this.inTurn())) return;
    try {
      await this.views.addCampaingVisualization(cid);
    } catch {
      // What can't be counted would never reach its limit.
      return;
    }
    if (!title && !htmlBody) return;
    // Editors may have written a whole document.
    const message = new DOMParser().parseFromString(htmlBody, 'text/html').body.innerHTML;
    await this.inTurn(() =>
      this.alerts.presentNBAInfo(title, message, () => this.openLink(link), undefined, true, timeout, colourClass),
    );
  }
}
