import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class RouterManagementCmsModel extends CmsModuleModel {
  literalInternet = '';
  literalMyRouter = '';
  literalNodrevo = '';
  literalSpinnerLoading = '';
  weplanTitle = '';
  weplanHtmlBody1 = '';
  weplanHtmlBody2 = '';
  textButton1Weplan = '';
  textButton2Weplan = '';
  textButtonWeplanDefault = '';
  linkRouterNodrevo = new CmsLinkModel();
  linkRouterDiagnosis = new CmsLinkModel();
  iconRouterDefault = new CmsImageModel();
  iconRouterFibra = new CmsImageModel();
  iconRouterPlus = new CmsImageModel();
  iconRouterFibra6 = new CmsImageModel();
  iconRouterPlus6 = new CmsImageModel();
  iconRouterIncompatible = new CmsImageModel();
  imgRouterNotAvailable = new CmsImageModel();
  imgIconFijoMagenta = new CmsImageModel();
  weplanPermissionImage = new CmsImageModel();
  /** "ios" and "android", with a comma between them. */
  platformsActive = '';
  /** Whether the line must have one of `nodrevoComponents` in a model that `nodrevoTeamsModels` names. */
  checkCmsCompatibleRouters = false;
  nodrevoComponents = '';
  nodrevoTeamsModels = '';
  arrayVersionesIncompatibles = '';
  /** A router that says both of itself can't be managed. */
  managedTypeNotCompatible = '';
  routerTypeNotCompatible = '';

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.linkRouterNodrevo = this.links.findByCid(json['cidLinkRouterNodrevo']);
    this.linkRouterDiagnosis = this.links.findByCid(json['cidLinkRouterDiagnosis']);
    this.iconRouterDefault = this.images.findByCid(json['cidIconRouterDefault']);
    this.iconRouterFibra = this.images.findByCid(json['cidIconRouterFibra']);
    this.iconRouterPlus = this.images.findByCid(json['cidIconRouterPlus']);
    this.iconRouterFibra6 = this.images.findByCid(json['cidIconRouterFibra6']);
    this.iconRouterPlus6 = this.images.findByCid(json['cidIconRouterPlus6']);
    this.iconRouterIncompatible = this.images.findByCid(json['cidIconRouterIncompatible']);
    this.imgRouterNotAvailable = this.images.findByCid(json['cidImgRouterNotAvailable']);
    this.imgIconFijoMagenta = this.images.findByCid(json['cidIconFijoMagenta']);
    this.weplanPermissionImage = this.images.findByCid(json['cidWeplanPermissionImage']);
  }
}
