import { ChangeDetectionStrategy, Component, inject, linkedSignal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { AlertWarningNewComponent } from '@app/cms/warning/alert-warning-new.component';
import { LineRowComponent } from '@app/customer/contacts/line-row/line-row.component';
import { CustomerAccountModel } from '@app/customer/customer-record/wzq-customer.model';
import { WzqCustomerProvider } from '@app/customer/customer-record/wzq-customer.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { BilledAccount } from '@app/domain/bills/billed-account';
import { LinePlanProvider } from '@app/domain/products/line-plan/line-plan.provider';
import { MyPlanDescriptionsComponent } from '@app/domain/products/my-plan-descriptions/my-plan-descriptions.component';
import { PlanDescriptionModel } from '@app/domain/products/my-plan-descriptions/plan-description.model';
import { FoldingCardComponent } from '@app/shell/folding-card/folding-card.component';
import { IconButtonComponent } from '@app/shell/icon/icon-button.component';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { CmsProfile, isTvProfile } from '@app/shell/session/line-profile';
import { BankAccountRowComponent } from './bank-account-row.component';
import { ServicesPerBillingAccountsCmsModel } from './services-per-billing-account.cms-model';

/** Those of an account that is still being set up. */
const PENDING_STATUSES = ['PENDIENTE_PROCESAR', 'EN_ELABORACION', 'PENDIENTE_ARBOR', 'ERROR_ARBOR'];

interface AccountRow {
  id: string;
  unfolded: boolean;
  isPending: boolean;
  address: string;
  /** Undefined when nobody knows it now, empty when there is none. */
  iban: string | undefined;
  lines: { profile: CmsProfile; name: string; number: string; plans: PlanDescriptionModel[] }[];
}

/** The accounts that pay for lines, each with its billing address, its bank account and those lines. */
@Component({
  selector: 'services-per-billing-account',
  imports: [
    AlertWarningNewComponent,
    BankAccountRowComponent,
    BlockFrameComponent,
    FoldingCardComponent,
    IconButtonComponent,
    LineRowComponent,
    ModuleTitleComponent,
    MyPlanDescriptionsComponent,
  ],
  templateUrl: './services-per-billing-account.component.html',
  styleUrls: ['../../../shell/form/editable-row.css', './services-per-billing-account.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ServicesPerBillingAccountComponent {
  protected readonly cms = injectCmsModule(new ServicesPerBillingAccountsCmsModel());
  private readonly customerView = inject(CustomerViewProvider);
  private readonly billed = inject(BilledAccount);
  private readonly plans = inject(LinePlanProvider);
  private readonly records = inject(WzqCustomerProvider);
  private readonly openLink = injectOpenLink();

  protected readonly pendingNotice = `<strong>${this.cms.literalAccountStateTitle}</strong><br>${this.cms.literalAccountStateDesc}`;
  protected readonly accounts = blockData(() => this.retrieveCustomerBankAccountsData(), {
    onEntry: true,
    isEmpty: (accounts) => !accounts.length,
  });
  /** Unseen while they are read again, but still there: a row may hold a new bank account that is being typed. */
  protected readonly rows = linkedSignal<AccountRow[] | undefined, AccountRow[]>({
    source: this.accounts.value,
    computation: (accounts, former) => accounts ?? former?.value ?? [],
  });

  protected goToChangeBillingAddressComponent(accountId: string): void {
    void this.openLink(this.cms.cmsLinkChangeBillingAddress, give(SharedNavParamKey.billingAccountId, accountId));
  }

  protected readBankAccountsAgain(): void {
    this.records.clean(this.customerView.getDocId());
    void this.accounts.reload();
  }

  private async retrieveCustomerBankAccountsData(): Promise<AccountRow[]> {
    await Promise.all([this.customerView.getData(), this.plans.getData()]);
    const referenceId = this.billed.id() || this.customerView.getBillingAccountsId()[0];
    // An account that is being set up moves on by itself: the next look at it asks again.
    this.customerView.clean();
    if (!this.customerView.hasDomiciliationBank(referenceId)) return [];
    const bankAccounts = await this.getBankAccounts();
    return this.customerView
      .getCustomerServicesRelatedWithBillingAccountId()
      .filter((group) => group.servicesRelatedToBillingAccount.length)
      .map(({ billingAccountId: id, servicesRelatedToBillingAccount: services }) => {
        const { status, billingAddress } = this.billed.account(id);
        return {
          id,
          unfolded: id === referenceId,
          isPending: PENDING_STATUSES.includes(status),
          address: billingAddress.getFirstPostalContact().getStringAddress(),
          iban: bankAccounts && (bankAccounts.find((account) => account.id === id)?.iban ?? ''),
          lines: services.map((service) => this.lineOf(service)),
        };
      });
  }

  /** The rest of the page is of use without them. */
  private getBankAccounts(): Promise<CustomerAccountModel[] | undefined> {
    return this.records.getData(this.customerView.getDocId()).then(
      (record) => this.records.getAllCustomerAccounts(record),
      () => undefined,
    );
  }

  private lineOf(service: CvProductModel) {
    const { phoneNumber, homeNumber = '', profile } = this.customerView.getLine(service);
    return {
      profile,
      name: isTvProfile(profile) ? 'Televisión' : '',
      number: phoneNumber || homeNumber,
      plans: this.plans.describe(service),
    };
  }
}
