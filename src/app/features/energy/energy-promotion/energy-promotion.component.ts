import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { ModuleBannerCmsModel, bannerOf } from '@app/cms/modules/module-banner/module-banner.cms-model';
import { ModuleBannerComponent } from '@app/cms/modules/module-banner/module-banner.component';
import { BrivonaEnergyProvider } from '../contracts/brivona-energy.provider';
import { EnergyPromotionCmsModel } from './energy-promotion.cms-model';

/** A banner for gas and one for electricity, each worded for whether the customer has it already. */
@Component({
  selector: 'energy-promotion',
  imports: [ModuleBannerComponent],
  template: `
    @if (banners.value()?.length) {
      <div class="stack">
        @for (banner of banners.value(); track $index) {
          <module-banner [moduleBannerCmsModel]="banner" />
        }
      </div>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EnergyPromotionComponent {
  private readonly cms = injectCmsModule(new EnergyPromotionCmsModel());
  private readonly energy = inject(BrivonaEnergyProvider);

  protected readonly banners = blockData(() => this.showPromotions());

  private async showPromotions(): Promise<ModuleBannerCmsModel[]> {
    const { arrayStates, promotions } = this.cms;
    const contracts = await this.energy.getData().catch(() => []);
    const types = contracts
      .filter(({ state }) => state && arrayStates.includes(state))
      .map(({ product_type }) => product_type);
    // Neither wording fits a customer who has only some other kind of energy.
    if (types.length && !promotions.some(({ productType }) => types.includes(productType))) return [];
    return promotions.map(({ productType, link, firstOption, moreHome }) =>
      bannerOf(types.includes(productType) ? moreHome : firstOption, link),
    );
  }
}
