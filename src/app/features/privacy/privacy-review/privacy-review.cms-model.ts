import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { ConsentScreenCmsModel } from '../consents/consent-screen.cms-model';

export class PrivacyReviewCmsModel extends ConsentScreenCmsModel {
  yes = '';
  no = '';
  literalErrorTitle = '';
  literalErrorSubtitle = '';
  /** The basic information on data protection: its heading, and the five entries that the law asks for. */
  basicInfo = '';
  responsible = '';
  purpose = '';
  legitimization = '';
  addressee = '';
  rights = '';
  /** To the whole policy. */
  urlPPD = new CmsLinkModel();

  get basicEntries(): string[] {
    return [this.responsible, this.purpose, this.legitimization, this.addressee, this.rights].filter(Boolean);
  }

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlPPD = this.links.findByCid(json['cidPPD']);
  }
}
