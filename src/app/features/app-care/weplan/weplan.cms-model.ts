import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class WeplanCmsModel extends CmsModuleModel {
  /** The oldest app that measures; without one none does. */
  appVersion = '';
  weplanTitle = '';
  weplanHtmlBody1 = '';
  weplanHtmlBody2 = '';
  textButton1Weplan = '';
  textButton2Weplan = '';
  textButtonWeplanDefault = '';
  weplanPermissionImage = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.weplanPermissionImage = this.images.findByCid(json['cidWeplanPermissionImage']);
  }
}
