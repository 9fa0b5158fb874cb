import { Injectable, computed, inject } from '@angular/core';
import { environment } from '@env';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { BlockLine, injectLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { ProductOrderProvider } from '@app/domain/orders/product-order/product-order.provider';
import { ProductCatalogProvider } from '@app/domain/products/catalogue/product-catalog.provider';
import { ProductOfferingProvider } from '@app/domain/products/offerings/product-offering.provider';
import { Analytics } from '@app/shell/analytics/analytics';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { readAmount } from '@app/shell/format/amount.pipe';
import { isUnanswered } from '@app/shell/http/refusal';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { CmsProfile } from '@app/shell/session/line-profile';
import { ContractCancelProductCmsModel } from './contract-cancel-product.cms-model';

export interface ContractProductInfo {
  productId: string;
  title: string;
  imageHead: string;
  /** What an order calls it. */
  orderName: string;
  /** Whether the page's line had it when that was read. */
  status: boolean;
}

export type OrderedLine = Pick<BlockLine, 'phoneNumber' | 'accountId'>;
type Action = 'ALTA' | 'BAJA';

/** The orders without an answer, by add-on and line: they may still be carried out long after their page has closed. */
@Injectable({ providedIn: 'root' })
class LostOrders extends Map<string, Action> {
  constructor() {
    super();
    onBusEvent(AppEvents.changeSideMenuMode, (isSignedIn: boolean) => !isSignedIn && this.clear());
  }
}

/** The add-on that a contract page is about: what it is, what it costs, and its orders. One for each page. */
@Injectable()
export class AddOnContract {
  private readonly customer = inject(CustomerViewProvider);
  private readonly catalogue = inject(ProductCatalogProvider);
  private readonly offerings = inject(ProductOfferingProvider);
  private readonly orders = inject(ProductOrderProvider);
  private readonly analytics = inject(Analytics);
  private readonly lost = inject(LostOrders);

  readonly cms = injectCmsModule(new ContractCancelProductCmsModel());
  readonly idProduct = injectPageParam(SharedNavParamKey.idProductMoreInfo) ?? '';
  /** None on a page that lacks its line or its add-on. */
  readonly line = this.idProduct ? injectLine() : undefined;

  /** Since the sign-in, somebody else may have contracted it, or the customer on another device. */
  readonly renewed = this.line && this.customer.lookAgain();

  readonly product = blockData(async () => this.line && this.findProduct(this.line), { rereadAfter: 'lostAnswers' });
  readonly price = blockData(async () => this.line && this.getPriceProduct(), { rereadAfter: 'absences' });
  /** Nothing is contracted without a price on screen. Zero is one. */
  readonly hasPrice = computed(() => this.price.value() !== undefined);

  /** Whether the same was ordered for one of the lines, and nobody knows what became of it. */
  isInDoubt(action: Action, ...lines: OrderedLine[]): boolean {
    return lines.some((line) => this.lost.get(this.keyOf(line)) === action);
  }

  async order(action: Action, product: ContractProductInfo, line: OrderedLine): Promise<void> {
    try {
      await this.orders.postData({
        phoneNumbers: [line.phoneNumber],
        billingAccountId: line.accountId,
        action,
        type: this.line?.profile === CmsProfile.MOBILE ? 'BONO MOVIL' : 'BONO FIJO',
        productId: product.productId,
        productName: product.orderName,
        documentId: this.customer.getDocId(),
      });
    } catch (failure) {
      if (isUnanswered(failure)) this.lost.set(this.keyOf(line), action);
      throw failure;
    }
    this.lost.delete(this.keyOf(line));
    this.analytics.sendEventTrack(
      this.cms.categoryAnalitic || 'contrataCancela',
      `${action}:${product.orderName}`.toLowerCase(),
      String(this.price.value() ?? '-'),
    );
  }

  private readonly keyOf = ({ phoneNumber }: OrderedLine) => `${this.idProduct} ${phoneNumber}`;

  private async findProduct({ profile, service }: BlockLine): Promise<ContractProductInfo> {
    await this.renewed;
    await Promise.all([this.customer.getData(), this.catalogue.getData()]);
    const product = this.catalogue.getProductByProductSpecificationId(this.idProduct);
    if (!product.id) throw new Error('the catalogue lacks the add-on');
    const picture = product.getAttachmentById(product.id)?.wzqDownloadUrl;
    const technicalName = product.productSpecCharacteristic.findCharactByName('NOMBRE_TECNICO_KOV7R')?.values[0];
    return {
      productId: product.id,
      title: product.wzqFraseComercial,
      imageHead: picture ? environment.env.urlCmsImages + picture : '',
      orderName: profile === CmsProfile.MOBILE ? (technicalName ?? '') : product.id,
      status: this.customer.isServiceContracted(product.id, service),
    };
  }

  private async getPriceProduct(): Promise<number | undefined> {
    await this.offerings.getData();
    const price = readAmount(this.offerings.getPriceById(this.idProduct));
    return Number.isNaN(price) ? undefined : price;
  }
}
