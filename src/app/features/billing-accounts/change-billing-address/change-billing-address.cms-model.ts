/*
 * Holds the texts of the screen that assigns a billing address, and the link to the form for a new
 * one.
 */
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class ChangeBillingAddressCmsModel extends CmsModuleModel {
  literalButtonSaveAddress = '';
  literalMicroError = '';
  literalLoadingSpinner = '';
  literalTitleAssignmentOk = '';
  literalSubtitleAssignmentOk = '';
  literalAlertTitleError = '';
  literalAlertSubtitleError = '';
  cmsLinkNewBillingAddress = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    // The JSON names the link by its cid, and the link itself is looked up among the module's
    // links.
    this.cmsLinkNewBillingAddress = this.links.findByCid(json['cidCmsLinkNewBillingAddress']);
  }
}
