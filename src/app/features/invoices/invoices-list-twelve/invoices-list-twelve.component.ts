import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { IconComponent } from '@app/shell/icon/icon.component';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { accountBills } from '../account-bills';
import { BillRowComponent } from '../bill-row/bill-row.component';
import { billPeriod, billTitle } from '../bill-texts';
import { InvoicesListTwelveCmsModel } from './invoices-list-twelve.cms-model';

/** The account's latest bills with their payment state, each leading to its page. */
@Component({
  selector: 'invoices-list-twelve',
  imports: [BillRowComponent, BlockFrameComponent, IconComponent, ModuleBodyHtmlComponent],
  template: `
    @if (cms.htmlBody) {
      <module-body-html [htmlBody]="cms.htmlBody" />
    }
    <app-block-frame [data]="bills" [errorText]="cms.literalMicroError" [emptyText]="cms.literalNoFacturas">
      <ul class="rows">
        @for (row of rows(); track $index) {
          <li>
            <button
              bill-row
              type="button"
              [heading]="row.date"
              [period]="row.period"
              [amount]="row.amount"
              [state]="row.state"
              (click)="goToLink(row.id, row.date)"
            >
              @if (cms.urlIconAspa.url; as arrow) {
                <img [src]="arrow" alt="" width="24" height="24" />
              } @else {
                <app-icon class="soft" src="assets/icon/siguiente.svg" />
              }
            </button>
          </li>
        }
      </ul>
    </app-block-frame>
  `,
  styles: `
    :host {
      /* Most customers have all twelve. */
      --waiting-height: 815px;

      display: block;
    }

    :host(.card) {
      padding-block: var(--space-s);
    }

    /* Its states stand within a card already. */
    app-block-frame {
      --shadow: none;
    }

    module-body-html {
      padding-block: 12px var(--space-s);
    }
  `,
  host: { '[class.card]': '!flat()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvoicesListTwelveComponent {
  /** Within another block's card. */
  readonly flat = input(false);

  private readonly openLink = injectOpenLink();
  protected readonly cms = injectCmsModule(new InvoicesListTwelveCmsModel());
  protected readonly bills = accountBills('always');
  protected readonly rows = computed(() =>
    this.bills.value()?.customerBill.map((bill) => ({
      id: bill.id,
      date: billTitle(bill),
      period: billPeriod(bill),
      amount: bill.amountDue.value,
      state: bill.isOpenCredit ? undefined : this.cms.stateLabels.get(bill.state),
    })),
  );

  /** The link's event goes out once, with the bill as its label. */
  protected goToLink(billId: string, title: string): void {
    const link = new CmsLinkModel().copyLink(this.cms.cmsLinkToVerFactura);
    link.eventAnalytic.label = title;
    void this.openLink(link, give(SharedNavParamKey.invoice, billId));
  }
}
