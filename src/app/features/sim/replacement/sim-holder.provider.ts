import { Injectable, inject } from '@angular/core';
import { BlockLine } from '@app/customer/active-line/block-line';
import { WzqCustomerProvider } from '@app/customer/customer-record/wzq-customer.provider';
import { CustomerPersonalDataModel } from '@app/customer/customer-view/customer-personal-data';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { PostalContactModel } from '@app/customer/postal-contact/postal-contact.model';
import { withoutFirstDash } from '@app/shell/format/documents';
import { SimHolder } from './sim-replacement';

/** Finds out who orders a replacement. Rejects where the order could not name the customer, the line or the address. */
@Injectable({ providedIn: 'root' })
export class SimHolderProvider {
  private readonly customerView = inject(CustomerViewProvider);
  private readonly records = inject(WzqCustomerProvider);

  /** A card is ordered by the id of the customer record, and sent to that record's first address. */
  async forCard(line: BlockLine): Promise<{ holder: SimHolder; customerId: string; home: PostalContactModel }> {
    await this.customerView.getData();
    const { customer, error } = await this.records.getData(this.customerView.getDocId());
    if (!error.isOk) throw error;
    const home = customer.cvPostalContacts.getFirstPostalContact();
    if (!home.getStringAddress()) throw new Error('The address of the customer is unknown');
    const fullName =
      customer.customerAccount.getAllCustomerAccounts().at(0)?.name ||
      this.customerView.getCustomerPersonalData().getFullName();
    return {
      holder: this.holderOf(line, customer.id, fullName),
      customerId: customer.id,
      home,
    };
  }

  /** An eSIM is ordered by the customer's document. */
  async forEsim(line: BlockLine): Promise<{ holder: SimHolder; personalData: CustomerPersonalDataModel }> {
    await this.customerView.getData();
    const personalData = this.customerView.getCustomerPersonalData();
    return { holder: this.holderOf(line, personalData.documentId, personalData.getFullName()), personalData };
  }

  private holderOf({ service }: BlockLine, id: string, fullName: string): SimHolder {
    const orderItemId = this.customerView.getPacketByService(service).id.slice('P_'.length);
    if (!id || !orderItemId) throw new Error('The customer or the package of the line is unknown');
    return { externalId: withoutFirstDash(id), fullName, orderItemId };
  }
}
