import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { ProductOrderProvider, ProductOrderSimType } from '@app/domain/orders/product-order/product-order.provider';
import { give } from '@app/shell/navigation/nav-param';
import { SimOrderRowsComponent, hasNoRows } from '../sim-order-rows.component';
import { QrEsimOrderModel, esimOrderParam } from '../sim-order.model';
import { LinkQrEsimCmsModel } from './link-qr-esim.cms-model';

/** The eSIMs that the customer has ordered for any of their lines, each leading to its QR code. */
@Component({
  selector: 'link-qr-esim',
  imports: [SimOrderRowsComponent],
  template: `
    <sim-order-rows
      icon="assets/icon/qr.svg"
      [orders]="orders"
      [heading]="cms.literalLinkTitle"
      (chosen)="goToNextPage($event)"
    />
  `,
  host: { '[hidden]': 'isEmpty()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LinkQrEsim {
  protected readonly cms = injectCmsModule(new LinkQrEsimCmsModel());
  private readonly productOrders = inject(ProductOrderProvider);
  private readonly openLink = injectOpenLink();

  protected readonly orders = blockData(() => this.getData(), { onEntry: true, isLong: true });
  protected readonly isEmpty = computed(() => hasNoRows(this.orders));

  protected goToNextPage(order: QrEsimOrderModel): void {
    void this.openLink(this.cms.urlActivateQrEsim, give(esimOrderParam, order));
  }

  private async getData(): Promise<QrEsimOrderModel[]> {
    const { orders } = await this.productOrders.getOrdersInProgress(ProductOrderSimType.ESIM);
    // The order of an eSIM carries its ICCID as the quantity.
    return orders
      .filter(({ phoneNumber }) => phoneNumber)
      .map(({ phoneNumber, mainItem }) => ({ phoneNumber, iccid: mainItem.quantity }));
  }
}
