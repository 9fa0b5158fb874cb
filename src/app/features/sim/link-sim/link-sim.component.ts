import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { injectCmsModule, injectPage } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectLine } from '@app/customer/active-line/block-line';
import { ProductOrderModel } from '@app/domain/orders/product-order/product-order.model';
import { ProductOrderProvider, ProductOrderSimType } from '@app/domain/orders/product-order/product-order.provider';
import { give } from '@app/shell/navigation/nav-param';
import { SimOrderRowsComponent, hasNoRows } from '../sim-order-rows.component';
import { ACTIVATED_SIM_ORDERS, LinkSimItemViewModel, simOrderParam } from '../sim-order.model';
import { LinkSimCmsModel } from './link-sim.cms-model';

/** The page about the SIM of one line. Every other page lists the cards of all lines. */
const PAGE_OF_ONE_LINE = 'simManagement';

/** The cards that have been sent to the customer, each leading to its activation. */
@Component({
  selector: 'link-sim',
  imports: [SimOrderRowsComponent],
  template: `
    <sim-order-rows
      icon="assets/icon/ico-sim-2.svg"
      [orders]="orders"
      [heading]="cms.literalLinkTitle"
      [note]="cms.literalTimeAvailable"
      (chosen)="goToNextPage($event)"
    />
  `,
  host: { '[hidden]': 'isEmpty()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LinkSim {
  protected readonly cms = injectCmsModule(new LinkSimCmsModel());
  private readonly page = injectPage();
  private readonly line = injectLine();
  private readonly productOrders = inject(ProductOrderProvider);
  private readonly activated = inject(ACTIVATED_SIM_ORDERS);
  private readonly openLink = injectOpenLink();

  protected readonly orders = blockData(() => this.getData(this.page.pageId()), {
    onEntry: true,
    isLong: true,
  });
  protected readonly isEmpty = computed(() => hasNoRows(this.orders));

  protected goToNextPage(order: LinkSimItemViewModel): void {
    void this.openLink(this.cms.urlActivateSim, give(simOrderParam, order));
  }

  private async getData(pageId: string): Promise<LinkSimItemViewModel[]> {
    const isAboutOneLine = pageId === PAGE_OF_ONE_LINE;
    if (!this.cms.pages.includes(`${pageId},`) || (isAboutOneLine && !this.line)) return [];
    const { orders } = await this.productOrders.getOrdersInProgress(ProductOrderSimType.SIM);
    // Two accounts may both report an order.
    const distinct = new Map(orders.map((order) => [order.id, order]));
    // Of several cards, the others still wait.
    const isActivated = ({ id, sims }: ProductOrderModel) => sims.length < 2 && this.activated.has(id);
    return [...distinct.values()]
      .filter((order) => order.hasSimInProgress && !isActivated(order))
      .filter(({ phoneNumber }) => !isAboutOneLine || phoneNumber === this.line?.phoneNumber)
      .map(({ id, phoneNumber }) => ({ id, phoneNumber }));
  }
}
