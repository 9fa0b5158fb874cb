import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class LinkQrEsimCmsModel extends CmsModuleModel {
  literalLinkTitle = '';
  urlActivateQrEsim = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlActivateQrEsim = this.links.findByCid(json['cidActivateQR']);
  }
}
