import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { ConsentScreenCmsModel } from '../consents/consent-screen.cms-model';

export class PrivacyPolicyCmsModel extends ConsentScreenCmsModel {
  literalDate = '';
  literalModifyErrorTitle = '';
  literalModifyErrorSubtitle = '';
  urlPolicyConsult = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlPolicyConsult = this.links.findByCid(json['cidPolicyConsult']);
  }
}
