import { Json, readFlag, readList, readRecord, readText } from '@app/shell/json/read-json';
import { PostalContactListModel } from '../postal-contact/postal-contact.model';

const BANK_DEBIT = 'DOMICILIACION_BANCARIA';
const ACCOUNT_DEBIT = 'BankAccountDebitType';

/** The ways in which an account is paid. */
class PaymentMeanListModel {
  private readonly types: string[];

  constructor(json?: Json) {
    this.types = readList(json, (mean) => readText(readRecord(mean)['type']));
  }

  /** Whether the account is paid by direct debit. */
  filterContractByTypeMethodPayment(): boolean {
    return this.types.some((type) => type.includes(BANK_DEBIT) || type.includes(ACCOUNT_DEBIT));
  }

  /** Narrower than the other test: leaves out what the backend calls a debit without naming the bank's order. */
  filterContractByTypeMethodPaymentBankAccount(): boolean {
    return this.types.some((type) => type.includes(BANK_DEBIT));
  }
}

/** An account that pays for some of the customer's lines. */
export class BillingAccountModel {
  readonly id: string;
  readonly name: string;
  readonly status: string;
  readonly hasUnpaidBill: boolean;
  /** Its name is the billing cycle: "CICLO_" and the day on which it starts. */
  readonly customerBillingCycleSpecification: { readonly name: string };
  /** "300" for the summary, "301" for the detailed paper bill. */
  readonly customerBillFormat: { readonly id: string; readonly name: string };
  /** "ELECTRONICA" or "PAPEL". */
  readonly customerBillPresentationMedia: { readonly name: string };
  readonly billingAddress: PostalContactListModel;
  readonly paymentMean: PaymentMeanListModel;

  constructor(json?: Json) {
    const account = readRecord(json);
    const format = readRecord(account['customerBillFormat']);
    this.id = readText(account['id']);
    this.name = readText(account['name']);
    this.status = readText(account['status']);
    this.hasUnpaidBill = readFlag(account['wzqAccountUnpaidBill']);
    this.customerBillingCycleSpecification = readNamed(account['customerBillingCycleSpecification']);
    this.customerBillFormat = { id: readText(format['id']), name: readText(format['name']) };
    this.customerBillPresentationMedia = readNamed(account['customerBillPresentationMedia']);
    this.billingAddress = new PostalContactListModel(account['billingAddress']);
    this.paymentMean = new PaymentMeanListModel(account['paymentMean']);
  }
}

const readNamed = (json: Json) => ({ name: readText(readRecord(json)['name']) });
