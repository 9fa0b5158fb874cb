import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { InvoiceDownloadCmsModel } from '../invoice-download.cms-model';

export class InvoicesListHistoricalCmsModel extends InvoiceDownloadCmsModel {
  literalSelectorYear = '';
  literalSelectorAccount = '';
  literalAlertTitleYear = '';
  literalAlertTitleAccount = '';
  literalButtomConfirmar = '';
  literalNoFacturasAntiguas = '';
  literalMicroError = '';
  literalDescargarFactura = '';
  urlIconArrowDownBack = new CmsImageModel();
  urlIconPlus = new CmsImageModel();
  urlIconMinus = new CmsImageModel();
  cmsLinkSendInvoiceByEmail = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlIconArrowDownBack = this.images.findByCid(json['cidIconArrowDownBack']);
    this.urlIconPlus = this.images.findByCid(json['cidIconPlus']);
    this.urlIconMinus = this.images.findByCid(json['cidIconMinus']);
    this.cmsLinkSendInvoiceByEmail = this.links.findByCid(json['cidLinkSendInvoiceByEmail']);
  }
}
