import { Json, readList, readNumber, readRecord, readText } from '@app/shell/json/read-json';
import { PostalContactListModel } from '../postal-contact/postal-contact.model';

/** A billing account as the customer record has it. */
export interface CustomerAccountModel {
  /** The id that the customer view gives the account too. */
  readonly id: string;
  /** The full name of its holder. */
  readonly name: string;
  readonly iban: string;
}

export class WzqCustomerModel {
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
  readonly error: { readonly code: number; readonly message: string; readonly description: string };

  constructor(json?: Json) {
    const answer = readRecord(json);
    const error = readRecord(answer['error']);
    this.customer = new WzqCustomerModel(answer['customer']);
    this.error = {
      code: readNumber(error['code'], 200),
      message: readText(error['message']),
      description: readText(error['description']),
    };
  }

  get isOk(): boolean {
    return this.error.code === 0 || this.error.code === 200;
  }
}
