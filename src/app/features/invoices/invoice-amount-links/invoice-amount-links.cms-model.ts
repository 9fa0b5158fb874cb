/*
 * Holds the texts, pictures and links for the buttons that act on a bill. The literals start as
 * empty strings and the pictures and links as blank models. When the module's JSON is read,
 * readFields turns the ids in it into images and links of the same module.
 */
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { InvoiceDownloadCmsModel } from '../invoice-download.cms-model';

/** A button without its image isn't shown. */
export class InvoiceAmountLinksCmsModel extends InvoiceDownloadCmsModel {
  literalDetails = '';
  literalPay = '';
  literalDownload = '';
  literalSendEmail = '';
  eventLabelDownload = '';
  /** The buttons act on the newest bill, whichever the chart of the page shows. */
  lastInvoice = false;
  cmsImageDetails = new CmsImageModel();
  cmsImagePay = new CmsImageModel();
  cmsImageDownload = new CmsImageModel();
  cmsImageSendEmail = new CmsImageModel();
  cmsLinkDetails = new CmsLinkModel();
  cmsLinkPay = new CmsLinkModel();
  cmsLinkSendEmail = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsImageDetails = this.images.findByCid(json['cidImageDetails']);
    this.cmsImagePay = this.images.findByCid(json['cidImagePay']);
    this.cmsImageDownload = this.images.findByCid(json['cidImageDownload']);
    this.cmsImageSendEmail = this.images.findByCid(json['cidImageSendEmail']);
    // Details, pay and e-mail each lead to a page and need a link. The download has none, as the
    // component hands the bill to the document viewer.
    this.cmsLinkDetails = this.links.findByCid(json['cidLinkDetails']);
    this.cmsLinkPay = this.links.findByCid(json['cidLinkPay']);
    this.cmsLinkSendEmail = this.links.findByCid(json['cidLinkSendEmail']);
  }
}
