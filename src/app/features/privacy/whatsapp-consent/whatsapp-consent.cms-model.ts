/*
 * Holds the texts, links and image of the WhatsApp consent screen. Texts and models start out
 * empty, and reading the module's JSON swaps the models for the ones that its cids point to.
 */
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class WhatsappConsentCmsModel extends CmsModuleModel {
  literalParagraph = '';
  literalLegalConditionLink = '';
  titleDate = '';
  /** For a consent without a name: while it is pending, and once it is settled. */
  literalParagraphUpdateConsent = '';
  literalParagraphAcceptConsent = '';
  literalMoreInfo = '';
  literalYes = '';
  literalNo = '';
  btnSave = '';
  literalSpinner = '';
  literalTitleAlertOk = '';
  literalMessageAlertOk = '';
  literalTitleAlertKo = '';
  literalMessageAlertKo = '';
  literalErrorMessage = '';
  cmsMoreInfo = new CmsLinkModel();
  cmsLegalConditionLink = new CmsLinkModel();
  cmsImageGirl = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    // Comes before the lookups, which go through the links and images that this class inherits.
    super.readFields(json);
    // The JSON key differs from the field's name, so renaming the field must leave the key as it
    // is.
    this.cmsMoreInfo = this.links.findByCid(json['cidMoreInfo']);
    this.cmsLegalConditionLink = this.links.findByCid(json['cidLegalConditionLink']);
    this.cmsImageGirl = this.images.findByCid(json['cidImageGirl']);
  }
}
