/*
 * Holds the texts, links and images that the router password page shows, along with the values it
 * compares with the router's answers. The string fields start empty and get no value in this
 * class, so any text they take comes through the base class. The links and images start as empty
 * models, and readFields swaps each for the entry whose id the JSON names.
 */
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class NodrevoAuthCmsModel extends CmsModuleModel {
  literalInternet = '';
  literalMyRouter = '';
  literalRouterIndetected = '';
  literalRouterDetected = '';
  literalDescRouterKO1 = '';
  literalDescRouterKO2 = '';
  literalButtonRefresh = '';
  literalRouterPW = '';
  literalInsertPW = '';
  literalButtonAccept = '';
  literalButtonScanQR = '';
  literalQRInfo = '';
  literalHelp = '';
  literalSpinnerLoading = '';
  literalSpinnerConnecting = '';
  literalTitleError = '';
  literalIncorrectPW = '';
  literalRouterError461 = '';
  literalRouterError = '';
  findQRCode = new CmsLinkModel();
  linkNotCompatible = new CmsLinkModel();
  iconRouterKO = new CmsImageModel();
  iconRouterOK = new CmsImageModel();
  iconRobotKO = new CmsImageModel();
  iconRefresh = new CmsImageModel();
  iconQR = new CmsImageModel();
  iconFijo = new CmsImageModel();
  /** "ios" and "android", with a comma between them. */
  platformsQRActive = '';
  /** What the plugin says when it reaches no router that it can manage, and which of those it never will. */
  managedTypeNotConectNotCompatible = '';
  /**
   * NodrevoAuthComponent compares this only after the managed type has matched, so the router type
   * alone never opens the link for routers that are not compatible.
   */
  routerTypeNotCompatible = '';

  /**
   * The base class reads first, so whatever it puts in the inherited links and images is there
   * before the lookups search them. It must run on a finished instance: called from the base
   * constructor, its results would be overwritten by the field defaults above.
   */
  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.findQRCode = this.links.findByCid(json['cidFindQRCode']);
    this.linkNotCompatible = this.links.findByCid(json['cidLinkRouterNotCompatible']);
    this.iconRouterKO = this.images.findByCid(json['cidIconRouterKO']);
    this.iconRouterOK = this.images.findByCid(json['cidIconRouterOK']);
    this.iconRobotKO = this.images.findByCid(json['cidIconRobotKO']);
    this.iconRefresh = this.images.findByCid(json['cidIconRefresh']);
    this.iconQR = this.images.findByCid(json['cidIconQR']);
    this.iconFijo = this.images.findByCid(json['cidIconFijo']);
  }
}
