import { ApiErrorResponseModel } from '@app/shell/http/api-error.model';
import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';
import { PostalContactListModel } from '../postal-contact/postal-contact.model';

/** A billing account as the customer record has it. */
export interface CustomerAccountModel {
  /** The id that the customer view gives the account too. */
  readonly id: string;
  /** The full name of its holder. */
  readonly name: string;
  readonly iban: string;
}

class WzqCustomerModel {
  /** After the creation of an address, the id of that address. */
  readonly id: string;
  readonly cvPostalContacts: PostalContactListModel;
  readonly customerAccount: { getAllCustomerAccounts(): CustomerAccountModel[] };

  constructor(json?: Json) {
    const customer = readRecord(json);
    this.id = readText(customer['id']);
    this.cvPostalContacts = new PostalContactListModel(customer['postalContact']);
    const accounts = readList(customer['customerAccount'], readAccount);
    this.customerAccount = { getAllCustomerAccounts: () => accounts };
  }
}

function readAccount(json: Json): CustomerAccountModel {
  const account = readRecord(json);
  const [plan] = readList(account['paymentPlan'], readRecord);
  const bankAccount = readRecord(readRecord(plan)['bankAccount']);
  return { id: readText(account['id']), name: readText(account['name']), iban: readText(bankAccount['iban']) };
}

/** The record that the customer's changes go into. */
export class WzqCustomerRootModel {
  readonly customer: WzqCustomerModel;
  /** An answer that says nothing of its success has succeeded. */
  readonly error: ApiErrorResponseModel;

  constructor(json?: Json) {
    const answer = readRecord(json);
    this.customer = new WzqCustomerModel(answer['customer']);
    this.error = new ApiErrorResponseModel(200).deserialize(answer['error'] ?? answer);
  }
}
