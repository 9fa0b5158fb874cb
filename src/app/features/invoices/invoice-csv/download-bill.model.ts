/** What one line has cost. Amounts are texts, as the file writes them: "12,40". */
export interface DownloadBillServiceModel {
  line: string;
  plan: string;
  acount: string;
  type: 'fixed' | 'mobile';
}

export interface DownloadBillOthersModel {
  title: string;
  subtitle: string[];
  acount: string;
}

export interface DownloadBillTaxModel {
  tax: string;
  amount: string;
}

/** What a bill is made of. */
export interface DownloadBillModel {
  /** "del 01 de Mar al 31 de Mar" */
  periodBill: string;
  total: string;
  /** The sum of all discounts; their texts where one of them is no number. */
  discount: number | string;
  /** The fee for a direct debit that the bank returned; "0" for none. */
  cancelInvoiceCost: string;
  services: DownloadBillServiceModel[];
  otherConcepts: DownloadBillOthersModel[];
  tax: DownloadBillTaxModel[];
}
