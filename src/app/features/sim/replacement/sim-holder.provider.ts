import { Injectable, inject } from '@angular/core';
import { BlockLine } from '@app/customer/active-line/block-line';
import { WzqCustomerProvider } from '@app/customer/customer-record/wzq-customer.provider';
import { CustomerPersonalDataModel } from '@app/customer/customer-view/customer-personal-data';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { PostalContactModel } from '@app/customer/postal-contact/postal-contact.model';
import { withoutFirstDash } from '@app/shell/format/documents';
import { SimHolder } from './sim-replacement';

/** Finds out who orders a replacement. */
@Injectable({ providedIn: 'root' })
export class SimHolderProvider {
  private readonly customerView = inject(CustomerViewProvider);
  private readonly records = inject(WzqCustomerProvider);

  /** A card is ordered by the id of the customer record, and sent to that record's first address if it has one. */
  async forCard(line: BlockLine): Promise<{ holder: SimHolder; customerId: string; home: PostalContactModel }> {
    await this.customerView.getData();
    const document = this.customerView.getDocId();
    const { customer } = await this.records.getData(document);
    const customerId = customer.id || document;
    const fullName =
      customer.customerAccount.getAllCustomerAccounts().at(0)?.name ||
      this.customerView.getCustomerPersonalData().getFullName();
    return {
      holder: this.holderOf(line, customerId, fullName),
      customerId,
      home: customer.cvPostalContacts.getFirstPostalContact(),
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
    if (!orderItemId) throw new Error('The order could not name its line');
    return { externalId: withoutFirstDash(id), fullName, orderItemId };
  }
}
