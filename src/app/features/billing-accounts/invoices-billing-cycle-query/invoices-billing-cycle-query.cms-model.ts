import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord, readText } from '@app/shell/json/read-json';
import { BillingCyclesCmsModel } from '../cycles/billing-cycles.cms-model';

export class InvoicesBillingCycleQueryCmsModel extends BillingCyclesCmsModel {
  paragraph1 = '';
  paragraph2 = '';
  paragraph3 = '';
  linkText = '';
  buttonText = '';
  buttonConfirm = '';
  textWarrning = '';
  literalLoading = '';
  /** The account may not change its cycle. */
  menssageError1 = '';
  /** A change is in progress. */
  menssageError2 = '';
  /** Nobody can tell whether one is. */
  menssageError3 = '';
  literalErrorTitle = '';
  literalError = '';
  literalTitleRequestOk = '';
  /** "$1" to "$4": first and last day of the last old period, and of the one that bridges to the new cycle. */
  alertOk = '';
  literalTitleRequestKo = '';
  literalGenericErrorWS = '';
  literalTitlePopUpSeveralAccount = '';
  literalDescriptionPopUpSeveralAccount = '';
  literalOkButton = '';
  literalCancelButton = '';

  statusWS = '';
  ticketCategoryWS = '';
  ticketSubCategoryWS = '';
  accountEnable = '';
  /** Statuses of accounts that block no change, with commas between them. */
  listStatusSkip = '';

  linkChange = new CmsLinkModel();
  linkDetails = new CmsLinkModel();
  linkFacturasDashBoard = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.literalLoading ||= 'Cargando';
    this.statusWS ||= 'En trámite';
    this.ticketCategoryWS ||= 'Factura';
    this.ticketSubCategoryWS = readText(json['ticketSubCategory']) || 'Cambio Ciclo Facturación';
    this.accountEnable ||= 'ACEPTADA';
    this.linkChange = this.links.findByCid(json['linkCidChange']);
    this.linkDetails = this.links.findByCid(json['linkCidDetails']);
    this.linkFacturasDashBoard = this.links.findByCid(json['linkCidDashboardFacturas']);
  }
}
