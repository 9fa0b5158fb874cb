import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class MyLandLinesCmsModel extends CmsModuleModel {
  literalSingleLandLines = '';
  literalMultipleLandLines = '';
  /** The heading of a planned leave, and what stands before its date. */
  literalEndDate2 = '';
  literalEndDate = '';
  literalMoreInfo = '';
  literalChangeRate = '';
  /** Ids of the packages that are offered a change, between commas. */
  arrayProdsToShowLinkLandLines = '';
  myLineCmsLink = new CmsLinkModel();
  myCidLinkLandLines = new CmsLinkModel();
  imagenFija = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.myLineCmsLink = this.links.findByCid(json['cidCmsLinkMyLine']);
    this.myCidLinkLandLines = this.links.findByCid(json['cidLinkLandLines']);
    this.imagenFija = this.images.findByCid(json['cidImagenFija']);
  }
}
