import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { IconComponent } from '@app/shell/icon/icon.component';
import { GENERIC_OFFER_ICON } from '../campaigns/campaign-pictures';
import { ComercialCampaignProvider } from '../campaigns/comercial-campaign.provider';
import { MyCustomOffersLinkCmsModel } from './my-custom-offers-link.cms-model';

/** Leads to the offers, as long as any line of the customer has one open. */
@Component({
  selector: 'my-custom-offers-link',
  imports: [IconComponent, ModuleTitleComponent],
  template: `
    @if (hasOffers.value()) {
      <section class="card list">
        <module-title [title]="cms.title" />
        <button class="offer" type="button" (click)="openLink(cms.cmsLinkOffers)">
          <img alt="" [src]="picture" />
          <span class="texts">
            <strong>{{ cms.literalLinkTitle }}</strong>
            <span class="soft">{{ cms.literalLinkText }}</span>
          </span>
          <app-icon src="assets/icon/siguiente.svg" />
        </button>
      </section>
    } @else if (hasOffers.state() === 'loading') {
      <div class="card placeholder"></div>
    }
  `,
  styleUrl: '../campaigns/offer-row.css',
  styles: ':host { --waiting-height: 132px; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyCustomOffersLinkComponent {
  protected readonly cms = injectCmsModule(new MyCustomOffersLinkCmsModel());
  protected readonly openLink = injectOpenLink();
  protected readonly picture = this.cms.cmsImageOffers.url || GENERIC_OFFER_ICON;
  private readonly campaigns = inject(ComercialCampaignProvider);

  protected readonly hasOffers = blockData(async () => (await this.campaigns.getData()).linesWithOffers.length > 0, {
    onEntry: true,
  });
}
