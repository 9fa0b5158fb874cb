import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class GenericContestCmsModel extends CmsModuleModel {
  literalButton = '';
  literalHasParticipated = '';
  eventCategoryGA = '';
  eventActionGA = '';
  eventLabelGA = '';
  linkToRenove = new CmsLinkModel();
  linkToLegalInfo = new CmsLinkModel();
  urlContestImage = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.linkToRenove = this.links.findByCid(json['idLinkToRenove']);
    this.linkToLegalInfo = this.links.findByCid(json['idLinkToLegalInfo']);
    this.urlContestImage = this.images.findByCid(json['cidContestImage']);
  }
}
