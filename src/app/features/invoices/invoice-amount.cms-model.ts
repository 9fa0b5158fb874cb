import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { formatDate } from '@app/shell/format/dates';
import { readDayFirstDate } from '@app/shell/json/read-date';
import { JsonRecord, readList, readRecord } from '@app/shell/json/read-json';

/** What the blocks share that show the last bill, the next one or the notice of unpaid ones. */
export class InvoiceAmountCmsModel extends CmsModuleModel {
  literalSpinner = '';
  literalMicroError = '';
  literalNoBills = 'Todavía no tienes facturas.';
  invoiceMonth = '';
  literalCycle = '';
  valueSeparatorCycle = '';
  literalDateToPaid = '';
  /** HTML; the amount and its unit follow it. */
  textUnpaid = '';
  unitUnpaid = '';
  urlIcon = new CmsImageModel();
  cmsImageErrorMicro = new CmsImageModel();
  cmsImageUnavailable = new CmsImageModel();
  cmsLinkToInvoicePage = new CmsLinkModel();
  cmsLinkToPayInvoice = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlIcon = this.images.findByCid(json['cidIcon']);
    this.cmsImageErrorMicro = this.images.findByCid(json['idCmsImageErrorMicro']);
    this.cmsImageUnavailable = this.images.findByCid(json['idCmsImageUnavailable']);
    this.cmsLinkToInvoicePage = this.links.findByCid(json['idCmsLinkInvoicePage']);
    this.cmsLinkToPayInvoice = this.links.findByCid(json['cidLinkPay']);
  }

  /** In lower case. January is 0, and so is 12. */
  nameMonthById(month: number): string {
    return formatDate(new Date(2000, month), 'MMMM');
  }

  /** The day of the month on which a cycle such as "CICLO_15" starts. */
  getCycleById(cycle: string): number | undefined {
    return Number(/^CICLO_(\d+)$/.exec(cycle)?.[1]) || undefined;
  }

  /** The day, as "DD/MM", on which the bank is charged for a bill of that cycle and date; "" if the table lacks it. */
  searchDomiciliationDate(cycle: string, billDate: Date): string {
    const [month, year] = [String(billDate.getMonth() + 1), String(billDate.getFullYear())];
    const row = readList(this.jsonField['domiciliationDates'], readRecord).find(
      ({ ciclo, mes, anio }) => ciclo === cycle && mes === month && anio === year,
    );
    return formatDate(readDayFirstDate(row?.['fechaDomiciliacion']), 'DD/MM');
  }
}
