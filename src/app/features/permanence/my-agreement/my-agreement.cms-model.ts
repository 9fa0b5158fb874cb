import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class MyAgreementCmsModel extends CmsModuleModel {
  linkAgreement = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.linkAgreement = this.links.findByCid(json['cidCmsLinkAgreement']);
    this.linkAgreement.subtitle = '';
  }
}
