import { ChangeDetectionStrategy, Component, computed, effect, inject, untracked } from '@angular/core';
import { injectCmsModule, injectPage } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { BilledAccount } from '@app/domain/bills/billed-account';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { formatAmount } from '@app/shell/format/amount.pipe';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { SafePipe } from '@app/shell/format/safe.pipe';
import { IconComponent } from '@app/shell/icon/icon.component';
import { give } from '@app/shell/navigation/nav-param';
import { LoginSession } from '@app/signin/session/login-session';
import { QmxCustomerBillsProvider } from '../comparison/qmx-customer-bills.provider';
import { NbaModel, nbaInvoiceParam } from '../next-best-actions/nba.model';
import { NbaProvider } from '../next-best-actions/nba.provider';
import { injectExcessPopUp } from './excess-pop-up';
import { InvoiceExcessInfoCmsModel } from './invoice-excess-info.cms-model';

/** Tells by how much the last bill has changed, and leads to why. Nothing unless that can be shown. */
@Component({
  selector: 'invoice-excess-info',
  imports: [IconComponent, SafePipe],
  template: `
    @if (record.value()) {
      <button class="card" type="button" (click)="goToDetail(cms.linkDetail)">
        @if (cms.imageInfo.url) {
          <img [src]="cms.imageInfo.url" alt="" width="28" height="28" />
        }
        <span [innerHTML]="text() | safe: 'html'"></span>
        <app-icon src="assets/icon/siguiente.svg" />
      </button>
    } @else if (record.state() === 'loading') {
      <div class="card placeholder"></div>
    }
  `,
  styles: `
    .card {
      --waiting-height: 92px;

      padding-block: 12px;
    }

    button {
      display: flex;
      width: 100%;
      min-height: var(--waiting-height);
      align-items: center;
      gap: 12px;
      background: var(--warn-soft);
      color: var(--ink);
      line-height: 1.4;
      text-align: left;
    }

    span {
      flex: 1;
    }
  `,
  host: { '[hidden]': '!record.value() && record.state() !== "loading"' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvoiceExcessInfoComponent {
  protected readonly cms = injectCmsModule(new InvoiceExcessInfoCmsModel());
  private readonly customerView = inject(CustomerViewProvider);
  private readonly billed = inject(BilledAccount);
  private readonly actions = inject(NbaProvider);
  private readonly comparisons = inject(QmxCustomerBillsProvider);
  private readonly navigation = inject(NavigationProvider);
  private readonly openLink = injectOpenLink();
  private readonly page = injectPage();
  private readonly openPopUp = injectExcessPopUp(this.cms);
  private readonly isForThisUser = inject(AppUtilsProvider).checkListUser(
    this.cms.listUser,
    inject(LoginSession).loginData.userId,
  );
  private accountId = this.billed.id();

  protected readonly record = blockData(() => this.findRecord());
  protected readonly text = computed(() =>
    this.cms.literalBox.replace('%1 ', formatAmount(this.record.value()?.valueQuantityDifference)),
  );

  constructor() {
    // A desktop's dashboard stays while the customer goes from one account to another.
    effect(() => {
      if (this.billed.id() !== this.accountId) untracked(() => void this.record.restart());
    });
    effect(() => {
      const record = this.record.value();
      if (!record) return;
      // A message or the menu may lead to the comparison as well.
      this.navigation.writeSharedNavParams(nbaInvoiceParam, record);
      untracked(() => void this.openPopUp());
    });
    onBusEvent(AppEvents.redirectExcessInvoiceModal, (link: CmsLinkModel) => {
      // A box on another page hears it too.
      if (this.page.isOnTop) this.goToDetail(link);
    });
  }

  protected goToDetail(link: CmsLinkModel): void {
    const record = this.record.value();
    if (record) void this.openLink(link, give(nbaInvoiceParam, record));
  }

  private async findRecord(): Promise<NbaModel | undefined> {
    if (!this.isForThisUser) return undefined;
    await this.customerView.getData();
    const accountId = (this.accountId = this.billed.id());
    if (!accountId) return undefined;
    const document = this.customerView.getDocId();
    const actions = await this.actions.getListNba(this.customerView.getCustomerId(), document);
    const record = actions.find(
      ({ idNba, idCodeAccount }) => idNba === Number(this.cms.idNbaFilterInvoice) && idCodeAccount === accountId,
    );
    if (!record?.valueQuantityDifference) return undefined;
    // The box must not lead to an error. The answer is kept, so the comparison opens at once.
    await this.comparisons.getCustomerBills(document, accountId, record.getIdBills());
    return record;
  }
}
