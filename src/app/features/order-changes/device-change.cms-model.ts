import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { ChangeTexts } from './order-to-change';

/** What the folding blocks of a device's page have in common. */
export class DeviceChangeCmsModel extends CmsModuleModel {
  moduleTitle = '';
  buttonTitle = '';
  literalLoadingSpinner = '';
  alertTitle = '';
  alertSubtitle = '';
  alertTitleError = '';
  alertSubtitleError = '';
  minusImg = new CmsImageModel();
  moreImg = new CmsImageModel();

  get changeTexts(): ChangeTexts {
    return {
      waitText: this.literalLoadingSpinner,
      done: { title: this.alertTitle, message: this.alertSubtitle },
      failed: { title: this.alertTitleError, message: this.alertSubtitleError },
    };
  }

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    // The module of the date has keys of its own for them.
    this.minusImg = this.images.findByCid(json['cidMinusIcon'] ?? json['iconMinus']);
    this.moreImg = this.images.findByCid(json['cidMoreIcon'] ?? json['iconMore']);
  }
}
