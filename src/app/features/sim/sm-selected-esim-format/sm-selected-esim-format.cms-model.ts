/*
 * Holds the texts, the link and the pencil image of the eSIM step. `ContactEditorComponent`
 * receives the same object and picks from it the label, placeholder, heading and error text of the
 * contact it edits, so renaming a literal affects both components.
 */
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { ReplacementStepCmsModel } from '../replacement/replacement-step.cms-model';

export class SmSelectedEsimFormatCmsModel extends ReplacementStepCmsModel {
  literalSubtitleI = '';
  literalSubtitleII = '';
  literalCost = '';
  literalDataHead = '';
  literalMail = '';
  literalPhonenumber = '';
  literalMoreInfo = '';
  literalButton = '';
  literalAlertTitle = '';
  literalAlertOkButton = '';
  literalError = '';
  literalModifyEmail = '';
  literalModifyPhoneNumber = '';
  literalInvalidMail = '';
  literalInvalidPhoneNumber = '';
  literalMailKoButton = '';
  literalMailOkButton = '';
  literalMailPlaceholder = '';
  literalPhonePlaceholder = '';
  linkConfirmData = new CmsLinkModel();
  imageEditPencil = new CmsImageModel();

  /**
   * The link and the image are found by their cids after the inherited reading, since the lookups
   * use the inherited `links` and `images`.
   */
  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.linkConfirmData = this.links.findByCid(json['cidLinkConfirmData']);
    this.imageEditPencil = this.images.findByCid(json['cidImageEditPencil']);
  }
}
