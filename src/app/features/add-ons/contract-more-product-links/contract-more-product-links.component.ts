import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { ActiveUserProvider } from '@app/customer/active-line/active-user.provider';
import { LinkPairComponent } from '../link-pair/link-pair.component';
import { ContractMoreProductLinksCmsModel } from './contract-more-product-links.cms-model';

/** Two pictures that lead to more products for the kind of line. */
@Component({
  selector: 'contract-more-product-links',
  imports: [LinkPairComponent],
  template: `
    <link-pair
      [links]="pair"
      [showTitles]="false"
      [eventCategory]="cms.eventCategory"
      [eventAction]="cms.eventAction"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContractMoreProductLinksComponent {
  protected readonly cms = injectCmsModule(new ContractMoreProductLinksCmsModel());
  protected readonly pair = this.cms.pairs.pairFor(inject(ActiveUserProvider).getCmsProfile());
}
