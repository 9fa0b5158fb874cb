import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readText } from '@app/shell/json/read-json';

export class ContractFinallyTvModuleCmsModel extends CmsModuleModel {
  titleTvFinally = '';
  textInfo = '';
  textBtnDownLoad = '';
  textBottomButton = '';
  /** Whether going back leads to the dashboard. */
  changeBackPressed = true;
  cmsLinkAndroidHms = new CmsLinkModel();
  cmsLinkAndroidGms = new CmsLinkModel();
  cmsLinkIos = new CmsLinkModel();
  cmsImageBottom = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.textBottomButton = readText(this.jsonField['textBottomButton']);
    this.changeBackPressed ||= json['changeBackPressed'] === '';
    this.cmsLinkAndroidHms = this.links.findByCid(json['cidLinkAndroidHms']);
    this.cmsLinkAndroidGms = this.links.findByCid(json['cidLinkAndroidGms']);
    this.cmsLinkIos = this.links.findByCid(json['cidLinkIos']);
    this.cmsImageBottom = this.images.findByCid(json['cidImageBottom']);
  }
}
