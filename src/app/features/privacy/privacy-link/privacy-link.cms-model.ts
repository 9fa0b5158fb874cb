import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class PrivacyLinkCmsModel extends CmsModuleModel {
  literalSpinnerPrivacidad = '';
  literalNavigationErrorTitle = '';
  literalNavigationErrorSubtitle = '';
  cmsLinkToPrivacyPolicy = new CmsLinkModel();
  cmsLinkToPrivacyReview = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkToPrivacyPolicy = this.links.findByCid(json['idCmsLinkPrivacyPolicy']);
    this.cmsLinkToPrivacyReview = this.links.findByCid(json['idCmsLinkPrivacyReview']);
  }
}
