/*
 * Holds the texts, images and links of the invoice format screen, and the three formats a customer
 * can have. Reading the module joins the fixed list of formats with the editors' texts into
 * options. The same class also finds the option that matches an account, translating the account's
 * own codes into the words that a change is sent in.
 */
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { BillingAccountModel } from '@app/customer/billing-account/billing-account.model';
import { fillPlainText } from '@app/shell/format/texts';
import { JsonRecord, readText } from '@app/shell/json/read-json';
import { InvoiceFormat } from '../billing-account/billing-account.provider';

interface InvoiceFormatOptionModel extends InvoiceFormat {
  /** The editors' texts stand under this key, and under it with "Information" and "Price" behind. */
  readonly key: string;
  readonly title: string;
  readonly description: string;
  readonly price: string;
}

/**
 * The order here is the order in which the choices appear. The const assertion keeps the words as
 * literal types, so that they fit the unions of InvoiceFormat.
 */
const formats = [
  { key: 'electronicInvoiceType', presentationMedia: 'Electrónica', format: '' },
  { key: 'summaryPaperInvoiceType', presentationMedia: 'Papel', format: 'Resumida' },
  { key: 'detailedPaperInvoiceType', presentationMedia: 'Papel', format: 'Detallada' },
] as const;

/**
 * The account gives its paper format as a number, and a change needs the word for it.
 */
const paperFormatByCode: Record<number, InvoiceFormat['format']> = { 300: 'Resumida', 301: 'Detallada' };

export const isElectronic = ({ presentationMedia }: InvoiceFormat): boolean => presentationMedia === 'Electrónica';

export class ChangeInvoiceFormatCmsModel extends CmsModuleModel {
  sectionTitle = '';
  sectionSubtitle = '';
  titleListAvailableFormats = '';
  titleBoldListAvailableFormats = '';
  literalSelectButton = '';
  literalLoading = '';
  literalMicroError = '';
  titleChangeFormatOk = '';
  infoChangeFormatOk = '';
  titleChangeFormatKo = '';
  infoChangeFormatKo = '';
  userForPatchRequest = '';

  literalNoEmail = '';
  mailNotAvailable = '';
  literalInvoiceMailI = '';
  literalInvoiceMailII = '';
  literalAqui = '';

  options: InvoiceFormatOptionModel[] = [];
  imageEditPencil = new CmsImageModel();
  imageInvoice = new CmsImageModel();
  linkModalChangeMail = new CmsLinkModel();
  linkInvoiceMail = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.literalInvoiceMailII = fillPlainText(this.literalInvoiceMailII, ['"Datos personales"']);
    // optionOf returns objects out of this very array, and the component leaves out the present
    // format by comparing identity. Copying the options between the two would make the present
    // format show up among the others.
    this.options = formats.map((format) => ({
      ...format,
      title: readText(json[format.key]),
      description: readText(json[`${format.key}Information`]),
      price: readText(json[`${format.key}Price`]),
    }));
    this.imageEditPencil = this.images.findByCid(json['cidImageEditPencil']);
    this.imageInvoice = this.images.findByCid(json['cidImageInvoice']);
    this.linkModalChangeMail = this.links.findByCid(json['cidLinkModalChangeMail']);
    this.linkInvoiceMail = this.links.findByCid(json['cidInvoiceMail']);
  }

  /** None for an account whose format is not among those on offer. */
  optionOf(account: BillingAccountModel): InvoiceFormatOptionModel | undefined {
    const medium = account.customerBillPresentationMedia.name;
    // The format code is ignored here: an electronic account with code 300 is still electronic,
    // and not 'Resumida'.
    if (medium === 'ELECTRONICA') return this.options.find(isElectronic);
    // PAPEL with the id '301' gives 'Detallada'. PAPEL with an empty id becomes Number('') = 0,
    // which has no entry and gives undefined. A medium other than PAPEL gives false.
    const paperFormat = medium === 'PAPEL' && paperFormatByCode[Number(account.customerBillFormat.id)];
    // Neither undefined nor false equals the '' of the electronic option under strict comparison,
    // so an unknown format finds nothing instead of being taken for electronic.
    return this.options.find(({ format }) => format === paperFormat);
  }
}
