import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { bannerOf } from '@app/cms/modules/module-banner/module-banner.cms-model';
import { ModuleBannerComponent } from '@app/cms/modules/module-banner/module-banner.component';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { EnergyContractingCmsModel } from './brivona-energia-contrata.cms-model';

/** The way to their contracts for a customer who has energy with the brand, and an invitation for all others. */
@Component({
  selector: 'brivona-energia-contrata',
  imports: [BlockFrameComponent, CmsPillComponent, ModuleBannerComponent],
  template: `
    <app-block-frame [data]="contractedEnergy" [loadingText]="cms.literalSpinner">
      @if (contractedEnergy.value()) {
        <module-link class="card" [cmsModuleInput]="cms.linkBrivonaEnergy" />
      } @else {
        <module-banner [moduleBannerCmsModel]="banner" />
      }
    </app-block-frame>
  `,
  styles: `
    module-link {
      padding-block: var(--space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BrivonaEnergiaContrataComponent {
  protected readonly cms = injectCmsModule(new EnergyContractingCmsModel());
  private readonly customer = inject(CustomerViewProvider);

  protected readonly banner = bannerOf(this.cms.imageBanner, this.cms.cmsLinkBannerExternalPage);
  protected readonly contractedEnergy = blockData(() => this.hadContractedEnergy().catch(() => false));

  private async hadContractedEnergy(): Promise<boolean> {
    await this.customer.getData();
    const characteristic = this.customer.getCharacteristicByName(this.cms.literalEnergyCustomerView);
    return characteristic?.value === this.cms.literalEnergyCustomerViewValue;
  }
}
