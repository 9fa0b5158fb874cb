import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

/** Texts that end in 16 are those of the form that asks again for that one consent. */
export class PrivacyCampaignCmsModel extends CmsModuleModel {
  /** The title of both forms. */
  alertTitle_16 = '';
  text1 = '';
  text1_16 = '';
  text2_16 = '';
  text_title_privacity_16 = '';
  text_privacity_16 = '';
  infoButtonLiteral = '';
  aceptButtonLiteral = '';
  /** How often a day the pop-up may show. */
  times = 0;
  /** For how many days a refusal is respected. */
  daysRemaining = 0;
  literalSpinner = '';
  literalAlertTitle = '';
  literalAlertSubtitle = '';
  literalErrorTitle = '';
  literalErrorSubtitle = '';
  namePageViewTrack = '';
  eventCategoryAccept = '';
  eventActionAccept = '';
  eventLabelAccept = '';
  eventCategoryReject = '';
  eventActionReject = '';
  eventLabelReject = '';
  eventCategoryClose = '';
  eventActionClose = '';
  eventLabelClose = '';
  urlImg = new CmsImageModel();
  urlImage16 = new CmsImageModel();
  moreInfoLink = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlImg = this.images.findByCid(json['cidImage']);
    this.urlImage16 = this.images.findByCid(json['cidImage16']);
    this.moreInfoLink = this.links.getAll().at(0) ?? this.moreInfoLink;
  }
}
