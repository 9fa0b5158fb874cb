import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { readSlides } from '../router-advice.component';

export class RouterGenericAdvicesCmsModel extends CmsModuleModel {
  literalGenericAdvices = '';
  sliderWithArrows = '';
  urlIconBombilla = new CmsImageModel();
  slideImages: CmsImageModel[] = [];

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlIconBombilla = this.images.findByCid(json['cidIconBombilla']);
    this.slideImages = readSlides(this.images, json['imagesCid'], '/');
  }
}
