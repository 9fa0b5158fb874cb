import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectFlow } from '@app/cms/flow/flow';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { CustomerManagementProvider } from '@app/customer/customer-record/customer-management.provider';
import { WzqCustomerProvider } from '@app/customer/customer-record/wzq-customer.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { PostalContactModel } from '@app/customer/postal-contact/postal-contact.model';
import { AddressField } from '@app/domain/addresses/address-field';
import { AddressForm } from '@app/domain/addresses/address-form/address-form';
import { AddressFormComponent } from '@app/domain/addresses/address-form/address-form.component';
import { AddressValues } from '@app/domain/addresses/address-form/address-values';
import { billingAddressFlow } from '@app/features/billing-accounts/change-billing-address/billing-address-flow';
import { injectFinishAt } from '@app/features/billing-accounts/finish-at';
import { injectChange } from '@app/shell/change/change';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { NewCustomerAddressCmsModel } from './new-customer-address.cms-model';

/** The customer record takes portal, staircase and floor as they are read, not by their codes. */
const postalContactOf = (address: AddressValues) =>
  new PostalContactModel({
    stateOrProvince: address.text(AddressField.PROVINCE),
    city: address.text(AddressField.LOCALITY),
    wzqIDsource: address.id(AddressField.STREET),
    streetType: address.streetType,
    streetName: address.text(AddressField.STREET),
    streetNr: address.text(AddressField.NUMBER),
    postCode: address.text(AddressField.POSTAL_CODE),
    type: address.text(AddressField.PORTAL),
    staircaseNumber: address.text(AddressField.STAIR),
    floorNumber: address.text(AddressField.FLOOR),
    apartmentNumber: address.text(AddressField.LETTER_NUMBER),
  });

/** Adds an address to the customer's and makes it that of the billing account given as `billingAccountId`. */
@Component({
  selector: 'new-customer-address',
  imports: [AddressFormComponent, StepLostComponent],
  template: `
    @if (cms.changeAddressBilling && !billingAccountId) {
      <app-step-lost />
    } @else {
      <section class="card stack">
        <p>{{ cms.text }}</p>
        <app-address-form [form]="form" />
        @if (billingAccountId && cms.changeAddressBilling && cms.buttonTitle) {
          <button class="button" type="button" [disabled]="change.locked()" (click)="submitData(billingAccountId)">
            {{ cms.buttonTitle }}
          </button>
        }
      </section>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewCustomerAddressComponent {
  protected readonly cms = injectCmsModule(new NewCustomerAddressCmsModel());
  protected readonly billingAccountId = injectPageParam(SharedNavParamKey.billingAccountId);
  protected readonly form = new AddressForm(this.cms, 'customer');
  protected readonly change = injectChange({ once: true });
  private readonly customer = inject(CustomerViewProvider);
  private readonly addresses = inject(WzqCustomerProvider);
  private readonly record = inject(CustomerManagementProvider);
  private readonly finishAt = injectFinishAt(injectFlow(billingAddressFlow));
  /** The ids of addresses that exist already, by their content: a second try must not create one again. */
  private readonly created = new Map<string, string>();

  protected async submitData(billingAccountId: string): Promise<void> {
    const { cms } = this;
    const address = await this.form.validate();
    if (!address) return;
    const isDone = await this.change.run({
      send: () => this.assign(postalContactOf(address), billingAccountId),
      waitText: cms.literalLoadingSpinner,
      done: { title: cms.literalTitleAssignmentOk, message: cms.literalSubtitleAssignmentOk },
      failed: { title: cms.literalAlertTitleError, message: cms.literalAlertSubtitleError },
    });
    if (isDone) await this.finishAt(cms.cmsLinkPersonalDetails);
  }

  private async assign(contact: PostalContactModel, billingAccountId: string): Promise<void> {
    await this.customer.getData();
    const [customerId, document] = [this.customer.getCustomerId(), this.customer.getDocId()];
    const content = JSON.stringify(contact.toJson());
    const id =
      this.created.get(content) ?? (await this.addresses.createNewCustomerAddress(document, contact)).customer.id;
    if (!id) throw new Error('the new address has no id');
    this.created.set(content, id);
    await this.record.putAddressBillingAccountData(customerId, document, billingAccountId, id);
  }
}
