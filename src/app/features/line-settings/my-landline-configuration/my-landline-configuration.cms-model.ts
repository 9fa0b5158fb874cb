import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord, readRecord, readText } from '@app/shell/json/read-json';
import { LineSettingsCmsModel } from '../line-services/line-settings.cms-model';

export class MyLandlineConfigurationCmsModel extends LineSettingsCmsModel {
  /** The id of the service whose presence blocks the whole line. */
  blockCode = '';
  literalDisabling = '';
  /** Those that have a name, by rising id. */
  services: { service: string; name: string; moreInfo: CmsLinkModel }[] = [];

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.services = Object.entries(readRecord(this.jsonField))
      .map(([service, about]) => ({
        service,
        name: readText(readRecord(about)['nameSva']),
        moreInfo: this.links.findByCid(readRecord(about)['cidInfo']),
      }))
      .filter(({ name }) => name);
  }
}
