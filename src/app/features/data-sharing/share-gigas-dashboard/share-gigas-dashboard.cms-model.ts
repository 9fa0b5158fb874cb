import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class ShareGigasDashboardCmsModel extends CmsModuleModel {
  mainTitle = '';
  status = '';
  activated = '';
  desactivated = '';
  microError = '';
  image = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.image = this.images.findByCid(json['imageCid']);
  }
}
