import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { LinkPairsCmsModel } from '../link-pair/link-pair.cms-model';

export class ContractMoreProductLinksCmsModel extends CmsModuleModel {
  eventCategory = '';
  eventAction = '';
  readonly pairs = new LinkPairsCmsModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.pairs.read(json, this.links);
  }
}
