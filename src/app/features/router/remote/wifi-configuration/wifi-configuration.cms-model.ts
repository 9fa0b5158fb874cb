import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class WifiConfigurationCmsModel extends CmsModuleModel {
  literalMicroError = '';
  literalTitleMicroError = '';
  literalActivated = '';
  literalName = '';
  literalPassword = '';
  literalActivating = '';
  literalDesactivating = '';
  literalTitleOk = '';
  literalSubtitleOkActivating = '';
  literalSubtitleOkDesactivating = '';
  literalTitleError = '';
  literalSubtitleErrorActivating = '';
  literalSubtitleErrorDesactivating = '';
  urlCmsChangePass = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlCmsChangePass = this.links.findByCid(json['cidLinkChangePass']);
  }
}
