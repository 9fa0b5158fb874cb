import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class ReplacementStepCmsModel extends CmsModuleModel {
  literalTitle = '';
  imageCoffeGirl = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.imageCoffeGirl = this.images.findByCid(json['cidImageCoffeGirl']);
  }
}
