import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class MyAgreementDetailsCmsModel extends CmsModuleModel {
  literalSpinner = '';
  literalMicroError = '';
  literalTitleForTheLine = '';
  literalEnd = '';
  literalReason = '';
  literalAmount = '';
  literalPenaltyProductTotal = '';
  literalFooterPenaltyTotal = '';
  literalFooterForTheLine = '';
  literalNameGenericPermanence = '';
  /** The characteristic of an instalment sale that names its device. */
  literalAssociatedTerminal = '';
  literalPendingFeesVap = '';
  literalNoPermanencesFirstPart = '';
  literalNoPermanencesSecodPart = '';
  literalInterest = '';
  imgFlechaArriba = new CmsImageModel();
  imgFlechaAbajo = new CmsImageModel();
  imgBanner = new CmsImageModel();
  urlLinkRenove = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.imgFlechaArriba = this.images.findByCid(json['cidImgFlechaArriba']);
    this.imgFlechaAbajo = this.images.findByCid(json['cidImgFlechaAbajo']);
    this.imgBanner = this.images.findByCid(json['cidImgBanner']);
    this.urlLinkRenove = this.links.findByCid(json['cidLinkRenove']);
  }
}
