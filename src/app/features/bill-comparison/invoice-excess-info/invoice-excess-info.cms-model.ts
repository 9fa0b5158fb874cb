import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readList, readRecord, readText } from '@app/shell/json/read-json';

export class InvoiceExcessInfoCmsModel extends CmsModuleModel {
  /** HTML, in which "%1 " with its blank stands for the difference. */
  literalBox = '';
  literalPopupTitle = '';
  literalPopupMessage = '';
  /** Seconds until the pop-up closes itself; 0 for never. */
  timeNumModal = 0;
  /** How often the pop-up opens between two starts of the app. */
  maxViewsModal = Infinity;
  /** The id of the next-best action that tells of a changed bill. */
  idNbaFilterInvoice = '';
  /** Who sees the box; everybody when it names nobody. */
  listUser: string[] = [];

  imageInfo = new CmsImageModel();
  linkDetail = new CmsLinkModel();
  linkPopupDetail = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.listUser = readList(readRecord(this.jsonField)['listUserPreview'], (user) => readText(user));
    this.imageInfo = this.images.findByCid(json['cidImageInfo']);
    this.linkDetail = this.links.findByCid(json['cidExcesoFacturaDetalle']);
    this.linkPopupDetail = this.links.findByCid(json['cidPopupExcesoFacturaDetalle']);
  }
}
