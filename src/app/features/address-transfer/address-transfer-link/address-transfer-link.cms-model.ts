import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class AddressTransferLinkCmsModel extends CmsModuleModel {
  arrayTiposAdsl = '';
  textoPupUp_title = '';
  textoPupUp_subtitle = '';
  textoPupUp_close = '';
  /** With several landlines: "true" lets the customer choose, "false" takes the active one, anything else offers no move. */
  showLandLineSelector = '';
  selectorPupUpTitle = '';
  selectorPupUpButton = '';
  cmsLinkTrasladoDomicilio = new CmsLinkModel();
  imageIlustracionPopUp = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkTrasladoDomicilio = this.links.findByCid(json['cidCmsLinkTrasladoDomicilio']);
    this.imageIlustracionPopUp = this.images.findByCid(json['cidImageIlustracionPopUp']);
  }
}
