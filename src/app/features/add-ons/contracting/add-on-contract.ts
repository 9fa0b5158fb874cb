import { Injectable, computed, inject } from '@angular/core';
import { environment } from '@env';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { BlockLine, injectLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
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
import { SessionState } from '@app/shell/session/session-state';
import { within } from '@app/shell/within';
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

export type OrderedLine = Pick<BlockLine, 'phoneNumber' | 'accountId' | 'service'>;
type Action = 'ALTA' | 'BAJA';

/** Nobody waits longer for word of who has it by now. */
const PATIENCE = 5000;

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
  private readonly session = inject(SessionState);
  private readonly lost = inject(LostOrders);

  readonly cms = injectCmsModule(new ContractCancelProductCmsModel());
  readonly idProduct = injectPageParam(SharedNavParamKey.idProductMoreInfo) ?? '';
  /** None on a page that lacks its line or its add-on. */
  readonly line = this.idProduct ? injectLine() : undefined;

  /** Since the sign-in, somebody else may have contracted it, or the customer on another device. Only an order waits. */
  private readonly renewed = this.line && this.customer.renew({ isByItself: true }).catch(() => undefined);
  /** The lines that have it, by their ids. A newer answer may leave out a line, or what it holds. */
  private readonly holders = new Set<string>();

  readonly product = blockData(async () => this.line && this.findProduct(this.line), { rereadAfter: 'lostAnswers' });
  readonly price = blockData(async () => this.line && this.getPriceProduct(), { rereadAfter: 'absences' });
  /** Nothing is contracted without a price on screen. Zero is one. */
  readonly hasPrice = computed(() => this.price.value() !== undefined);

  /** Whether the same was ordered for one of the lines, and nobody knows what became of it. */
  isInDoubt(action: Action, ...lines: OrderedLine[]): boolean {
    return lines.some((line) => this.lost.get(this.keyOf(line)) === action);
  }

  /** Wait for the customer view first. */
  isHeldBy(service: CvProductModel): boolean {
    if (this.customer.isServiceContracted(this.idProduct, service)) this.holders.add(service.id);
    return this.holders.has(service.id);
  }

  /** To be called before the orders of one tap. Rejects when the session has ended meanwhile: a phone begins another. */
  async hearWhoHasIt(isCutOff: () => boolean): Promise<void> {
    const current = Promise.resolve(this.renewed).then(() => this.customer.getData());
    await within(PATIENCE, current).catch(() => undefined);
    if (isCutOff() || !this.session.signedIn()) throw new Error('The session has ended');
  }

  /** Tells whether it had to be ordered: by now the line may have it. */
  async contract(product: ContractProductInfo, line: OrderedLine): Promise<boolean> {
    if (this.isHeldBy(line.service)) return false;
    await this.order('ALTA', product, line);
    return true;
  }

  cancel(product: ContractProductInfo, line: OrderedLine): Promise<void> {
    // Whether it still has it, only a newer answer can tell.
    this.holders.delete(line.service.id);
    return this.order('BAJA', product, line);
  }

  private async order(action: Action, product: ContractProductInfo, line: OrderedLine): Promise<void> {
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
    const [status] = await Promise.all([
      this.customer.getData().then(() => this.isHeldBy(service)),
      this.catalogue.getData(),
    ]);
    const product = this.catalogue.getProductByProductSpecificationId(this.idProduct);
    if (!product.id) throw new Error('the catalogue lacks the add-on');
    const picture = product.getAttachmentById(product.id)?.wzqDownloadUrl;
    const technicalName = product.productSpecCharacteristic.findCharactByName('NOMBRE_TECNICO_KOV7R')?.values[0];
    return {
      productId: product.id,
      title: product.wzqFraseComercial,
      imageHead: picture ? environment.env.urlCmsImages + picture : '',
      orderName: profile === CmsProfile.MOBILE ? (technicalName ?? '') : product.id,
      status,
    };
  }

  private async getPriceProduct(): Promise<number | undefined> {
    await this.offerings.getData();
    const price = readAmount(this.offerings.getPriceById(this.idProduct));
    return Number.isNaN(price) ? undefined : price;
  }
}
