import { ApiErrorResponseModel } from '@app/shell/http/api-error.model';
import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';
import { BillingAccountModel } from '../billing-account/billing-account.model';
import { PostalContactListModel, PostalContactModel } from '../postal-contact/postal-contact.model';
import { CvCharacteristicListModel } from './characteristics.model';
import { EmailContactListModel, TelephoneNumberListModel } from './contact-media.model';
import { CvProductsModel } from './cv-products.model';
import { RelatedPartyListModel } from './related-party.model';

/** The person who holds the contract. */
export class CvIndividualModel {
  /** The number of the person's document. */
  readonly id: string;
  readonly wzqIDtype: string;
  readonly firstName: string;
  readonly lastName: string;
  readonly telephoneNumber: string;
  readonly emailContact: EmailContactListModel;
  readonly postalContact: PostalContactModel;

  constructor(json?: Json) {
    const individual = readRecord(json);
    this.id = readText(individual['id']);
    this.wzqIDtype = readText(individual['wzqIDtype']);
    this.firstName = readText(individual['firstName']);
    this.lastName = readText(individual['lastName']);
    this.telephoneNumber = readText(individual['telephoneNumber']);
    this.emailContact = new EmailContactListModel(individual['emailContact']);
    this.postalContact = new PostalContactModel(individual['postalContact']);
  }
}

/** The company that holds the contract. */
export class CvOrganizationModel {
  readonly id: string;
  readonly wzqIDtype: string;
  readonly tradingName: string;

  constructor(json?: Json) {
    const organization = readRecord(json);
    this.id = readText(organization['id']);
    this.wzqIDtype = readText(organization['wzqIDtype']);
    this.tradingName = readText(organization['tradingName']);
  }
}

export class CvCustomerModel {
  readonly id: string;
  readonly status: string;
  readonly wzqConvergentType: string;
  readonly individual: CvIndividualModel;
  readonly organization: CvOrganizationModel;
  readonly product: CvProductsModel;
  /** In the order of the answer. */
  readonly billingAccount: BillingAccountModel[];
  readonly customerCharacteristic: CvCharacteristicListModel;
  readonly telephoneNumber: TelephoneNumberListModel;
  readonly emailContact: EmailContactListModel;
  readonly postalContact: PostalContactListModel;
  readonly relatedParty: RelatedPartyListModel;

  constructor(json?: Json) {
    const customer = readRecord(json);
    this.id = readText(customer['id']);
    this.status = readText(customer['status']);
    this.wzqConvergentType = readText(customer['wzqConvergentType']);
    this.individual = new CvIndividualModel(customer['individual']);
    this.organization = new CvOrganizationModel(customer['organization']);
    this.product = new CvProductsModel(customer['product']);
    this.billingAccount = readList(customer['billingAccount'], (account) => new BillingAccountModel(account));
    this.customerCharacteristic = new CvCharacteristicListModel(customer['customerCharacteristic']);
    this.telephoneNumber = new TelephoneNumberListModel(customer['telephoneNumber']);
    this.emailContact = new EmailContactListModel(customer['emailContact']);
    this.postalContact = new PostalContactListModel(customer['postalContact']);
    this.relatedParty = new RelatedPartyListModel(customer['relatedParty']);
  }
}

/** All that the backend knows of a customer, in one answer. */
export class CustomerViewRootModel {
  readonly customer: CvCustomerModel;
  readonly error: ApiErrorResponseModel;
  readonly readAt = Date.now();

  constructor(json?: Json) {
    const view = readRecord(json);
    this.customer = new CvCustomerModel(view['customer']);
    this.error = new ApiErrorResponseModel().deserialize(view['error']);
  }
}
