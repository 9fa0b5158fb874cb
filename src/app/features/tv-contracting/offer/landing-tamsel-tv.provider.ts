import { Injectable, inject } from '@angular/core';
import { BlockLine, injectLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { CrmIds } from '@app/customer/customer-view/product-queries';
import { ProductCatalogProvider } from '@app/domain/products/catalogue/product-catalog.provider';
import { ProductSpecificationListModel } from '@app/domain/products/catalogue/product-specification.model';
import { ProductOfferingRootModel } from '@app/domain/products/offerings/product-offering.model';
import {
  ProductOfferingProductType,
  ProductOfferingProvider,
  TvServiceCode,
} from '@app/domain/products/offerings/product-offering.provider';
import { ProductSpecificationProvider } from '@app/domain/products/specification-view/product-specification.provider';
import { cleanHtml } from '@app/shell/format/clean-html.pipe';
import { CmsProfile } from '@app/shell/session/line-profile';
import { within } from '@app/shell/within';
import { TvPackItemModel } from '../contract-state/tv-pack-item.model';
import { TvOffer, pricesOf } from './tv-offer.model';

export interface TvOfferQuery {
  readonly line: BlockLine;
  readonly tvType: TvServiceCode;
  readonly channelAccountCode: string;
}

export interface TvPacksOffer extends TvOffer {
  /** Nothing for a pack that the line can't have, or that has no price. */
  packOf(id: string): TvPackItemModel | undefined;
}

/** The packs are shown without their logos rather than late. */
const LOGO_PATIENCE = 2000;

/** The block's line, if it is one that a television can go with. */
export const injectFixedLine = (): BlockLine | undefined => injectLine(CmsProfile.LANDLINE, CmsProfile.BROADBAND);

/** Loads a line's TV offer for the landings and the steps. */
@Injectable({ providedIn: 'root' })
export class LandingTamselTvProvider {
  private readonly customerView = inject(CustomerViewProvider);
  private readonly specifications = inject(ProductSpecificationProvider);
  private readonly offerings = inject(ProductOfferingProvider);
  private readonly catalogue = inject(ProductCatalogProvider);

  async getIds({ service }: BlockLine): Promise<CrmIds> {
    await this.customerView.getData();
    return this.customerView.getObjectForRatePromotionPackageByService(service);
  }

  async productSpecification({
    line,
    tvType,
    channelAccountCode,
  }: TvOfferQuery): Promise<ProductSpecificationListModel> {
    const { idCrmRate, idCrmPackage, idCrmPromotion } = await this.getIds(line);
    const answer = await this.specifications.getData(
      idCrmRate,
      idCrmPackage,
      idCrmPromotion,
      tvType,
      channelAccountCode,
    );
    return answer.productSpecification;
  }

  async productOffering({ line, tvType, channelAccountCode }: TvOfferQuery): Promise<ProductOfferingRootModel> {
    return this.offerings.getDataRequest(await this.getIds(line), tvType, channelAccountCode);
  }

  async getOffer(query: TvOfferQuery): Promise<TvOffer> {
    const [products, offerings] = await Promise.all([this.productSpecification(query), this.productOffering(query)]);
    return { products, offerings };
  }

  /** Gives what finds a pack's logo. Never rejects. */
  async getLogos(): Promise<(id: string) => string> {
    await within(LOGO_PATIENCE, this.catalogue.getData()).catch(() => undefined);
    return (id) => this.catalogue.getChannelLogo(id);
  }

  /** The offer with the pictures of its packs, which can do without. */
  async getPacks(query: TvOfferQuery): Promise<TvPacksOffer> {
    const [offer, pictures, logoOf] = await Promise.all([
      this.getOffer(query),
      this.offerings
        .getDataRequestTv(ProductOfferingProductType.INFO_CANALES_TV, query.line.phoneNumber)
        .catch(() => new ProductOfferingRootModel()),
      this.getLogos(),
    ]);
    const packOf = (id: string): TvPackItemModel | undefined => {
      const product = offer.products.getProductByProductSpecificationId(id);
      const prices = pricesOf(offer.offerings, id);
      if (!product.id || !prices) return undefined;
      const description = cleanHtml(product.wzqLargeDescription);
      return {
        ...prices,
        id,
        title: product.wzqTitulo,
        subtitle: description,
        modalText: description,
        logoImgUrl: logoOf(id),
        catalogImageUrl: pictures.getHrefById(id) || product.attachment[0]?.href || logoOf(id),
      };
    };
    return { ...offer, packOf };
  }
}
