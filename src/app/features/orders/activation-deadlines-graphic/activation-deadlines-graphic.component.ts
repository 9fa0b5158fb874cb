/*
 * Loads the orders that wait for activation and shows a card for each. When no timeline is left,
 * load itself navigates before it returns: to the page of all orders, or back, if the customer has
 * already gone there from here. A failure on that way rejects the load, so the frame shows its
 * error text and not an endless wait.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule, injectIsAway } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { ProductOrderStateQuery } from '@app/domain/orders/product-order/product-order-get.data-provider';
import { ProductOrderProvider } from '@app/domain/orders/product-order/product-order.provider';
import { give } from '@app/shell/navigation/nav-param';
import { navigateToDashboardParam } from '../navigate-to-dashboard';
import { ActivationCardComponent } from './activation-card.component';
import { ActivationDeadlinesGraphicCmsModel } from './activation-deadlines-graphic.cms-model';
import { ActivationDeadlinesOrderViewModel, timelinesOf } from './activation-deadlines.view-model';

/** The timelines of the orders that wait for their activation. Without any, its page gives way to that of all orders. */
@Component({
  selector: 'activation-deadlines-graphic',
  imports: [ActivationCardComponent, BlockFrameComponent],
  template: `
    <app-block-frame
      [data]="orders"
      [loadingText]="cms.literalLoading"
      [emptyText]="cms.literalLoading"
      [errorText]="cms.literalMicroError"
    >
      <div class="stack">
        @for (order of orders.value(); track $index) {
          <activation-card
            [order]="order"
            [showDetail]="$count === 1"
            [hasMoreInfo]="hasAccount()"
            (moreInfo)="goToLinkOrdersInProgress(false)"
          />
        }
      </div>
    </app-block-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ActivationDeadlinesGraphicComponent {
  protected readonly cms = injectCmsModule(new ActivationDeadlinesGraphicCmsModel());
  private readonly customer = inject(CustomerViewProvider);
  private readonly productOrders = inject(ProductOrderProvider);
  private readonly openLink = injectOpenLink();
  private readonly closePage = injectClosePage();
  private readonly isAway = injectIsAway();
  /**
   * Remembers a visit to the page of all orders that left this page in the history. Without it,
   * coming back to an empty list would send the customer forward again.
   */
  private hasShownOrders = false;

  protected readonly orders = blockData(() => this.load(), {
    onEntry: true,
    // For an empty list the frame shows the loading text too, since giveWay has already run by
    // then.
    isEmpty: (cards) => !cards.length,
  });

  /** The page of all orders lists them by account. New customers may have none yet, and would read "no orders". */
  protected hasAccount(): boolean {
    return this.customer.getBillingAccountsId().length > 0;
  }

  /**
   * The button of a card passes false, giveWay passes true. The flag travels with the link as a
   * parameter, and the result tells whether the page opened.
   */
  protected async goToLinkOrdersInProgress(skipThisPage: boolean): Promise<boolean> {
    const isOpen = await this.openLink(this.cms.cmsLinkPersonalDetails, give(navigateToDashboardParam, skipThisPage));
    // Once true it stays true; a link that failed to open, or one that skips this page, doesn't
    // count as a visit.
    this.hasShownOrders ||= isOpen && !skipThisPage;
    return isOpen;
  }

  private async load(): Promise<ActivationDeadlinesOrderViewModel[]> {
    // Awaited first because the request below needs the customer's id.
    await this.customer.getData();
    const state = ProductOrderStateQuery.PLAZOS_ACTIVACION;
    const answer = await this.productOrders.getDataTransferServiceStatus('', this.customer.getCustomerId(), state, []);
    const cards = timelinesOf(answer.getAllProductsOrder());
    // Awaited so that the loading state lasts until the navigation is settled, and its error
    // becomes that of the load.
    if (!cards.length) await this.giveWay();
    return cards;
  }

  private async giveWay(): Promise<void> {
    // The load may end after the customer has left, and must not navigate from a page that is not
    // in view.
    if (this.isAway()) return;
    // The customer is on the way back, from cancelling the last order that had a timeline.
    if (this.hasShownOrders) return this.closePage();
    if (!(await this.goToLinkOrdersInProgress(true))) throw new Error('the page of the orders did not open');
  }
}
