import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readText } from '@app/shell/json/read-json';

export class MainSimCmsModel extends CmsModuleModel {
  literalICC = '';
  literalActiva = '';
  literalBloqueada = '';
  literalActivating = '';
  literalDesactivating = '';
  literalAlertTitle = '';
  literalAlertSubtitle = '';
  literalAlertTitleError = '';
  literalAlertSubtitleError = '';
  literalError = '';
  literalMainSimDisabledMessagePart1 = '';
  literalMainSimDisabledMessagePart2 = '';
  literalMainSimDisabledMessagePart3 = '';
  literalMainSimDisabledMessagePart4 = '';
  literalMainSimDisabledMessagePart5 = '';
  literalMainSimDisabledMessagePart6 = '';
  imgSim = new CmsImageModel();
  imageError = new CmsImageModel();
  imgSimDisabled = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.literalAlertSubtitle = readText(json['literalAlertSubTitle']);
    this.literalAlertTitleError = readText(json['literalErrorTitle']);
    this.literalAlertSubtitleError = readText(json['literalErrorSubtitle']);
    this.imgSim = this.images.findByCid(json['idImg']);
    this.imageError = this.images.findByCid(json['idImageError']);
    this.imgSimDisabled = this.images.findByCid(json['idImgSimDisabled']);
  }
}
