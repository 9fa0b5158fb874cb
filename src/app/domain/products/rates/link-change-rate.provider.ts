import { Injectable, inject } from '@angular/core';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { navParam } from '@app/shell/navigation/nav-param';
import { ProductCatalogProvider } from '../catalogue/product-catalog.provider';

/** The CRM id of the rate from which a change of tariff starts. */
export const rateIdParam = navParam<string | undefined>('rateId');

/** Which tariffs an editor offers which change. The lists are offering ids between commas. */
export interface ChangeRateLinkConfig {
  readonly arrayProductsToShowLinkMonolineAdditionalLine: string;
  readonly cmsLinkChangeRateCellphoneMonolineAdditionalLine: CmsLinkModel;
  readonly arrayProductsToShowLinkMultiline: string;
  readonly cmsLinkChangeRateCellphoneMultiline: CmsLinkModel;
  readonly showChangeRate?: boolean;
}

/** `product` is the CRM id of the line's present rate, from which the change starts. */
type ChangeRateLinkResult =
  { showLink: true; product: string; link: CmsLinkModel } | { showLink: false; product?: undefined; link?: undefined };

/** Whether a line is offered a change of tariff. The customer view and the catalogue must be loaded. */
@Injectable({ providedIn: 'root' })
export class LinkChangeRateProvider {
  private readonly customerView = inject(CustomerViewProvider);
  private readonly catalogue = inject(ProductCatalogProvider);
  /** What any module has said of a tariff holds for the others too. */
  private readonly configRate = new Map<string, CmsLinkModel>();

  checkRequirementsToShowLinkLandLine(packetIds: string | undefined, service: CvProductModel): boolean {
    const { id } = this.customerView.getPacketByService(service).productOffering;
    return !!packetIds?.split(',').includes(id) && this.catalogue.checkProductCatalogByCvProduct(id);
  }

  checkRequirementsToShowLinkMobileLine(config: ChangeRateLinkConfig, service: CvProductModel): ChangeRateLinkResult {
    this.initConfigRate(config);
    if (config.showChangeRate === false) return { showLink: false };
    const held = this.customerView.getComponentsProductOfferingIdsByService(service);
    const match = [...this.configRate]
      .filter(([id]) => held.includes(id) && this.catalogue.checkProductCatalogByCvProduct(id))
      .at(-1);
    return match ? { showLink: true, product: match[0].slice('C_'.length), link: match[1] } : { showLink: false };
  }

  /** A tariff in both lists changes together with the other lines. */
  private initConfigRate(config: ChangeRateLinkConfig): void {
    for (const id of config.arrayProductsToShowLinkMonolineAdditionalLine.split(','))
      this.configRate.set(id, config.cmsLinkChangeRateCellphoneMonolineAdditionalLine);
    for (const id of config.arrayProductsToShowLinkMultiline.split(','))
      this.configRate.set(id, config.cmsLinkChangeRateCellphoneMultiline);
  }
}
