import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class ParticipateContestCmsModel extends CmsModuleModel {
  literalQuestion = '';
  literalPlaceholder = '';
  literalPhoneAclaration = '';
  literalErrorPhoneNumber = '';
  literalLegalConditions = '';
  literalButtonSend = '';
  literalLoading = '';
  literalOkMicroTitle = '';
  literalOkMicroText = '';
  literalKoMicroTitle = '';
  literalKoMicroText = '';
  linkLegalConditions = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.linkLegalConditions = this.links.findByCid(json['cidLinkLegalConditions']);
  }
}
