import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class ModuleContestCmsModel extends CmsModuleModel {
  literalTitleContest = '';
  literalButtonParticipate = '';
  linkParticipate = new CmsLinkModel();
  contestImage = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.linkParticipate = this.links.findByCid(json['cidLinkParticipate']);
    this.contestImage = this.images.findByCid(json['cidContestImage']);
  }
}
