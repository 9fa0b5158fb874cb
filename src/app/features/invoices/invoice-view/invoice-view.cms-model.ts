import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class InvoiceViewCmsModel extends CmsModuleModel {
  currencyCodeLiteral = '';
  /** HTML beside the total. */
  literalImport = '';
  literalDevFactura = '';
  literalDiscount = '';
  literalOtherCharges = '';
  titleDefaultOtherCharges = '';
  subtitleDefaultOtherCharges = '';
  literalSpinner = '';
  literalTitleError = '';
  literalSubtitleError = '';
  eventCategory = '';
  eventAction = '';
  urlIconHome = new CmsImageModel();
  urlIconMovil = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlIconHome = this.images.findByCid(json['cidIconHome']);
    this.urlIconMovil = this.images.findByCid(json['cidIconMovil']);
  }
}
