import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class MyBroadBandCmsModel extends CmsModuleModel {
  /** The heading of a planned leave, and what stands before its date. */
  literalEndDate = '';
  literalButtonEndDate = '';
  urlMyLineCmsLink = new CmsLinkModel();
  urlImagenMovil = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlMyLineCmsLink = this.links.findByCid(json['cidCmsLinkMyLine']);
    this.urlImagenMovil = this.images.findByCid(json['cidImagenMovil']);
  }
}
