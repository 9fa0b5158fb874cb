/*
 * Holds the texts, the link and the two router images for the page of a router, the models being
 * looked up by cid when the module's JSON is read.
 */
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class InfoRouterCmsModel extends CmsModuleModel {
  literalLinea = '';
  literalRouterADSL = '';
  literalRouterFibra = '';
  literalHelp = '';
  linkGenericAdvices = new CmsLinkModel();
  imgRouteFibra = new CmsImageModel();
  imgRouteADSL = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.linkGenericAdvices = this.links.findByCid(json['cidLinkGenericAdvices']);
    // The JSON key says "Router" where the field says "Route"; the key has to match the content.
    this.imgRouteFibra = this.images.findByCid(json['cidImgRouterFibra']);
    this.imgRouteADSL = this.images.findByCid(json['cidImgRouterADSL']);
  }
}
