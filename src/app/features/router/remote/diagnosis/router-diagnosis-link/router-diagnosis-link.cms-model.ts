import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class RouterDiagnosisLinkCmsModel extends CmsModuleModel {
  literalSpinner = '';
  popupErrorTitle = '';
  literalPopupMsgResetText = '';
  literalpopupErrorButton = '';
  literalPopupErrorMsgIncidenceText1 = '';
  literalPopupErrorMsgIncidenceText2 = '';
  literalpopupErrorIncidenceButton = '';
  literalTitleMI = '';
  literalSubtitleMI1 = '';
  literalSubtitleMI2 = '';
  literalEndSubtitle = '';
  literalSubtitleBonusMI = '';
  literalSubtitle2BonusMI = '';
  literalSubtitle3BonusMI = '';
  literalAlreadyHasBonus = '';
  literalAlreadyHasBonusPink = '';
  literalAlreadyHasBonus2 = '';
  literalBonusDuration = '';
  literalPhonenumbersWithBono = '';
  literalPhonenumbersWithBono2 = '';
  literalPhonenumbersList = '';
  literalButtonOk = '';
  literalButtonKo = '';
  literalSubtitleUnlimitedAlertMI1 = '';
  literalSubtitleUnlimitedAlertMI2 = '';
  literalLinkShareInternet = '';
  linkShareInternet = new CmsLinkModel();
  urlRouterAutodiagnosisPing = new CmsLinkModel();
  urlIncidencesDiagnosisPing = new CmsLinkModel();
  urlRouterDiagnosisBonus = new CmsLinkModel();
  imagenMovil = new CmsImageModel();
  /** Minutes after a reset in which no diagnosis starts; empty for none. */
  timeDifferenceResetAllow = '5';
  /** Older open tickets don't stop a diagnosis; empty lets those of any age stop it. */
  daysToOldestIncident = '';
  /** The payment states whose customers get no diagnosis. */
  arrayUnpaidFilter = '';
  /** The components that give a mobile line unlimited data, with commas between them. */
  arrayUnlimitedComponents = '';

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.linkShareInternet = this.links.findByCid(json['cidCmsLinkShareInternet']);
    this.urlRouterAutodiagnosisPing = this.links.findByCid(json['cidRouterAutodiagnosisPing']);
    this.urlIncidencesDiagnosisPing = this.links.findByCid(json['cidIncidencesDiagnosisPing']);
    this.urlRouterDiagnosisBonus = this.links.findByCid(json['cidRouterDiagnosisBonus']);
    this.imagenMovil = this.images.findByCid(json['cidImagenMovil']);
  }
}
