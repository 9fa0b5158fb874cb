import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class WifiListCmsModel extends CmsModuleModel {
  literalMicroError = '';
  literalNoWifis = '';
  literalWifiActiva = '';
  literalWifiInactiva = '';
  literalWifiNoDiagnostic = '';
  urlCmsConfiguration = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlCmsConfiguration = this.links.findByCid(json['cidLinkConfiguration']);
  }
}
