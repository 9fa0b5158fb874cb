import { CustomerBillModel } from '@app/domain/bills/customer-bill.model';
import { formatAmount, readAmount } from '@app/shell/format/amount.pipe';
import { CapitalizePipe } from '@app/shell/format/capitalize.pipe';
import { formatPhoneNumber } from '@app/shell/format/phones';
import { UnitsPipe } from '@app/shell/format/units.pipe';
import { billTitle } from '../bill-texts';
import {
  DownloadBillModel,
  DownloadBillOthersModel,
  DownloadBillServiceModel,
} from '../invoice-csv/download-bill.model';
import { REMAINING_CHARGES } from '../invoice-csv/map-csv-data';
import { InvoiceViewCmsModel } from './invoice-view.cms-model';

/** One row of a bill's detail. */
interface InvoiceItem {
  title: string;
  amount: string;
  details?: string[];
  icon?: string;
}

/** Old files write all in capitals. A text with both kinds of letters is right as it is: "Vuela 20 GB". */
function sentence(text: string): string {
  const isOfOneCase = text === text.toUpperCase() || text === text.toLowerCase();
  return isOfOneCase ? new CapitalizePipe().transform(text) : text;
}

export class InvoicesViewViewModel {
  /** "Marzo 2019" */
  readonly billDate: string;
  readonly periodBill: string;
  readonly total: string;
  /** The lines, then fee, discount and taxes. */
  readonly items: InvoiceItem[];
  readonly otherCharges: InvoiceItem[];

  constructor(
    bill: CustomerBillModel,
    file: DownloadBillModel,
    private readonly cms: InvoiceViewCmsModel,
  ) {
    const { cancelInvoiceCost, discount } = file;
    this.billDate = billTitle(bill);
    this.periodBill = file.periodBill;
    this.total = this.money(file.total);
    this.items = [
      ...file.services.map((service) => this.serviceItem(service)),
      ...(cancelInvoiceCost === '0' ? [] : [{ title: cms.literalDevFactura, amount: this.money(cancelInvoiceCost) }]),
      ...(discount ? [{ title: cms.literalDiscount, amount: this.money(discount) }] : []),
      ...file.tax.map(({ tax, amount }) => ({ title: tax, amount: this.money(amount) })),
    ];
    this.otherCharges = file.otherConcepts.map((concept) => this.otherItem(concept));
  }

  private serviceItem({ line, plan, acount, type }: DownloadBillServiceModel): InvoiceItem {
    const icons = {
      fixed: this.cms.urlIconHome.url || 'assets/icon/ico_casa.svg',
      mobile: this.cms.urlIconMovil.url || 'assets/icon/ico_user.svg',
    };
    const title = formatPhoneNumber(line);
    return { title, amount: this.money(acount), details: [sentence(plan)], icon: icons[type] };
  }

  private otherItem({ title, subtitle, acount }: DownloadBillOthersModel): InvoiceItem {
    const { literalDevFactura, titleDefaultOtherCharges, subtitleDefaultOtherCharges } = this.cms;
    const name = title === REMAINING_CHARGES ? literalDevFactura : title;
    const details = name ? subtitle : [...subtitle, subtitleDefaultOtherCharges];
    return { title: name || titleDefaultOtherCharges, amount: this.money(acount), details: details.map(sentence) };
  }

  /** What is no number stands as the file writes it. */
  private money(amount: number | string): string {
    const number = readAmount(amount || 0);
    if (Number.isNaN(number)) return String(amount);
    return `${formatAmount(number)}\u00a0${new UnitsPipe().transform(this.cms.currencyCodeLiteral)}`;
  }
}
