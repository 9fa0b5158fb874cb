import { JsonRecord, readText } from '@app/shell/json/read-json';
import { CmsLinkModel } from '../models/cms-link.model';
import { CmsModuleModel } from '../models/cms-module.model';

/** The links that push and inbox messages open by name. */
export class PushNotificationsLinksCmsModel extends CmsModuleModel {
  private readonly linksByName = new Map<string, CmsLinkModel>();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    for (const name of readText(json['listLinks']).split(',')) {
      if (name) this.linksByName.set(name, this.links.findByCid(json[name]));
    }
    this.linksByName.set('default', this.links.findByCid(json['idCmsLinkNotificationsDefault']));
  }

  getLinkById(name: string): CmsLinkModel | undefined {
    return this.linksByName.get(name);
  }
}
