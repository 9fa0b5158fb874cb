import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class PiecesGalleryCmsModel extends CmsModuleModel {
  /** Names of the app's own icons, separated by blanks. */
  icons = '';
  conditionsLink = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.conditionsLink = this.links.findByCid(json['cidConditionsLink']);
  }
}
