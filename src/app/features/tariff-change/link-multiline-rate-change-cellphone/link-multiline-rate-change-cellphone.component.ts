import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { ProductCatalogProvider } from '@app/domain/products/catalogue/product-catalog.provider';
import { readCommaList } from '@app/shell/json/read-json';
import { injectRateChangeOffer } from '../my-plan-box/rate-change-offer';
import { withoutPrefix } from '../rates/rate-ids';
import { LinkMultilineRateChangeCellphoneCmsModel } from './link-multiline-rate-change-cellphone.cms-model';

/** The way to change a whole pack, for a mobile on one of the editors' rates. */
@Component({
  selector: 'link-multiline-rate-change-cellphone',
  imports: [CmsPillComponent],
  template: `
    @if (offer.value(); as offer) {
      @if (offer.link) {
        <module-link class="card" [cmsModuleInput]="offer.link" [params]="offer.params" />
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LinkMultilineRateChangeCellphoneComponent {
  private readonly cms = injectCmsModule(new LinkMultilineRateChangeCellphoneCmsModel());
  private readonly customer = inject(CustomerViewProvider);
  private readonly catalogue = inject(ProductCatalogProvider);

  protected readonly offer = injectRateChangeOffer((service) => {
    const rate = readCommaList(this.cms.arrayProductsToShowLink)
      .filter(
        (id) => this.catalogue.checkProductCatalogByCvProduct(id) && this.customer.isServiceContracted(id, service),
      )
      .at(-1);
    return rate ? { link: this.cms.cmsLinkChangeRateCellphone, product: withoutPrefix(rate) } : {};
  });
}
