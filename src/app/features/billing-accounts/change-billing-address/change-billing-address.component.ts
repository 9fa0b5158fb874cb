/*
 * Lets the customer pick one of their addresses and assigns it to a billing account. The account
 * id comes in as a page parameter; without it nothing is loaded and the lost-step notice is shown.
 * Otherwise the addresses and the present one are read whenever the page is entered, the choice
 * lives in a signal, and saving sends it and closes the page on success. The same account id goes
 * into the flow and into the link to the form for a new address.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { injectFlow } from '@app/cms/flow/flow';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { CustomerManagementProvider } from '@app/customer/customer-record/customer-management.provider';
import { WzqCustomerProvider } from '@app/customer/customer-record/wzq-customer.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { injectScreenAccount } from '@app/domain/bills/screen-account';
import { injectChange } from '@app/shell/change/change';
import { ChoicesComponent } from '@app/shell/form/choices.component';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { billingAddressFlow } from './billing-address-flow';
import { ChangeBillingAddressCmsModel } from './change-billing-address.cms-model';

/** Makes one of the customer's addresses that of the billing account given as `billingAccountId`. */
@Component({
  selector: 'change-billing-address',
  imports: [BlockFrameComponent, ChoicesComponent, CmsPillComponent, ModuleBodyHtmlComponent, StepLostComponent],
  template: `
    @if (addresses) {
      <app-block-frame [data]="addresses" [errorText]="cms.literalMicroError">
        <section class="card stack">
          <module-body-html [htmlBody]="cms.htmlBody" />
          <app-choices
            legend="Tus direcciones"
            [choices]="addresses.value()?.choices ?? []"
            [value]="selected()"
            (valueChange)="chosen.set($event)"
          />
          <module-link [cmsModuleInput]="cms.cmsLinkNewBillingAddress" [params]="newAddressParams" />
          <button
            class="button"
            type="button"
            [disabled]="!selected() || change.locked()"
            (click)="assignAddressToBillingAccount()"
          >
            {{ cms.literalButtonSaveAddress }}
          </button>
        </section>
      </app-block-frame>
    } @else {
      <app-step-lost />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangeBillingAddressComponent {
  protected readonly cms = injectCmsModule(new ChangeBillingAddressCmsModel());
  /**
   * Has to stand above the fields that use it, since field initialisers run in order. A missing
   * parameter becomes '', which the code below treats as no account.
   */
  private readonly billingAccountId = injectPageParam(SharedNavParamKey.billingAccountId) ?? '';
  private readonly loadAccount = injectScreenAccount(this.billingAccountId);
  private readonly customerView = inject(CustomerViewProvider);
  private readonly records = inject(WzqCustomerProvider);
  private readonly management = inject(CustomerManagementProvider);
  private readonly close = injectClosePage();

  protected readonly newAddressParams = [give(SharedNavParamKey.billingAccountId, this.billingAccountId)];
  protected readonly change = injectChange();
  /**
   * Undefined without an account, which is what the template tests. With onEntry the reading is
   * repeated when the customer comes back from the form for a new address.
   */
  protected readonly addresses = this.billingAccountId
    ? blockData(() => this.getCustomerPostalContacts(), { onEntry: true })
    : undefined;
  /** Stays while the addresses are read again, as after a new one. */
  protected readonly chosen = signal('');
  /**
   * A choice of the customer wins over the address the account has now. With D1 present and
   * nothing chosen this is D1; after D2 is tapped it is D2, also when a new reading still reports
   * D1. Until the first reading is there it is '', which keeps the save button disabled.
   */
  protected readonly selected = computed(() => this.chosen() || (this.addresses?.value()?.presentId ?? ''));

  constructor() {
    // Marks the start of the flow that the form for a new address belongs to, with the account it
    // is about.
    injectFlow(billingAddressFlow).begin({ accountId: this.billingAccountId });
  }

  protected async assignAddressToBillingAccount(): Promise<void> {
    const { cms, customerView, billingAccountId } = this;
    // Read once, before the change starts, so that a tap on another address in the meantime
    // doesn't alter what is sent.
    const addressId = this.selected();
    const isDone = await this.change.run({
      send: () =>
        this.management.putAddressBillingAccountData(
          customerView.getCustomerId(),
          customerView.getDocId(),
          billingAccountId,
          addressId,
        ),
      waitText: cms.literalLoadingSpinner,
      done: { title: cms.literalTitleAssignmentOk, message: cms.literalSubtitleAssignmentOk },
      failed: { title: cms.literalAlertTitleError, message: cms.literalAlertSubtitleError },
    });
    // After a failure the page stays open with the choice intact, so the customer can try again.
    if (isDone) await this.close();
  }

  private async getCustomerPostalContacts() {
    // The account is awaited before the document number is read from the customer view, so the
    // number is the one that holds after that wait.
    const account = await this.loadAccount();
    const document = this.customerView.getDocId();
    // An address that was added counts, also when its assignment failed.
    this.records.clean(document);
    const { customer } = await this.records.getData(document, 'ChangeBillingAddressComponent');
    // An address without an id can't be assigned, and as a choice its empty value would look the
    // same as no choice at all.
    const contacts = customer.cvPostalContacts.getAllPostalContacts().filter(({ id }) => id);
    // Gives the template its choices and the address the account uses now. That id preselects a
    // choice as long as the customer has made none.
    return {
      presentId: account.billingAddress.getFirstPostalContact().id,
      choices: contacts.map((contact) => ({ value: contact.id, label: contact.getStringAddress() })),
    };
  }
}
