import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { formatDate } from '@app/shell/format/dates';
import { capitalize } from '@app/shell/format/texts';
import { JsonRecord, readRecord, readText } from '@app/shell/json/read-json';

const builtInMonths: JsonRecord = Object.fromEntries(
  Array.from({ length: 12 }, (_, index) => [
    index + 1,
    { month: capitalize(formatDate(new Date(2000, index), 'MMMM')) },
  ]),
);

const builtInLiterals: JsonRecord = {
  difference: 'Diferencia',
  restConcepts: 'Resto de Conceptos asociados a la línea/s',
  discounts: 'Descuentos',
  others: 'Otros',
  total: 'Total',
  exemptTaxableBase: 'Base imponible exenta',
  taxableBase: 'Base imponible',
  subtotal: 'SubTotal',
};

export class InvoiceExcessDetailCmsModel extends CmsModuleModel {
  literalTitleMinus = '';
  literalLastInvoice = '';
  literalInvoicePreviousMonth = '';
  /** HTML. */
  literalDifferences = '';
  literalHasRisen = '';
  literalHasGoneDown = '';
  literalTitleDetail = '';
  literalConcept = '';
  literalMicroError = '';

  literalTitleDownLoad = '';
  literalTitle2DownLoad = '';
  literalDownloadingBill = '';
  literalErrorDownloadBillTitle = '';
  literalErrorDownloadBillSubtitle = '';
  literalErrorOpenPdfTitle = '';
  literalErrorOpenPdfSubtitle = '';
  eventCategoryDownloadPdf = '';
  eventActionDownloadPdf = '';

  imageHasRisen = new CmsImageModel();
  imageHasGoneDown = new CmsImageModel();
  imageDownloadPdf = new CmsImageModel();
  linkMoreInfo = new CmsLinkModel();

  /** A table of the editors replaces the built-in one whole. */
  private configDates = builtInMonths;
  private literals = builtInLiterals;

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.imageHasRisen = this.images.findByCid(json['cidImageHasRisen']);
    this.imageHasGoneDown = this.images.findByCid(json['cidImageHasGoneDown']);
    this.imageDownloadPdf = this.images.findByCid(json['cidImageDownloadPdf']);
    this.linkMoreInfo = this.links.findByCid(json['cidLinkMoreInfo']);
    const tables = readRecord(this.jsonField);
    this.configDates = readRecord(tables['configDates'] ?? builtInMonths);
    this.literals = readRecord(tables['literals'] ?? builtInLiterals);
  }

  /** The name of the month "3" or "03"; empty for what is none. */
  getDateMonth(monthNumber: string): string {
    return readText(readRecord(this.configDates[Number(monthNumber)])['month']);
  }

  /** The text for a kind of charge, else the backend's own word. Each tax rate has a base: "taxableBase21". */
  getLiteralBy(key: string): string {
    const kind = key.includes('taxableBase') ? 'taxableBase' : key;
    return readText(this.literals[kind]) || kind;
  }
}
