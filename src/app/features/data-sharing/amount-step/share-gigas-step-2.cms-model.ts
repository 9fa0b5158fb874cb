import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readText } from '@app/shell/json/read-json';
import { Notice } from '@app/shell/overlays/alert-content';

export class ShareGigasStep2CmsModel extends CmsModuleModel {
  step1 = '';
  step2 = '';
  selectLine = '';
  buttonTitle = '';
  unit = '';
  /** "$1" is the largest amount. */
  gigasTitleImportant = '';
  noGigasMessage = '';
  literalMicroError = '';
  alertConfirmTitle = '';
  /** "$1" is the amount, "$2" the receiving number. */
  alertDescription = '';
  literalOkButton = '';
  literalCancelButton = '';
  loadingSpinnerLiteral = '';
  literalAlertTitle = '';
  literalAlertSubtitle = '';
  literalErrorTitle = '';
  literalErrorSubtitle = '';
  invalidTitleError = '';
  invalidSubtitleError = '';
  incompatibleTitleError = '';
  incompatibleSubtitleError = '';
  inactiveTitleError = '';
  inactiveSubtitleError = '';
  noEnoughDataTitleError = '';
  noEnoughDataSubtitleError = '';
  /** One step of the amount, in GB. */
  amountToAdd = 0;
  /** How much of the plan's data may be given away in a period. */
  maxPercentageToShare = 0;
  minusImgGrey = new CmsImageModel();
  moreImgGrey = new CmsImageModel();
  minusImgPink = new CmsImageModel();
  moreImgPink = new CmsImageModel();
  urlImportantIcon = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.literalAlertTitle = readText(json['alertTitle']);
    this.literalAlertSubtitle = readText(json['alertSubtitle']);
    this.literalErrorTitle = readText(json['alertKoTitle']);
    this.literalErrorSubtitle = readText(json['alertKoSubtitle']);
    this.minusImgGrey = this.images.findByCid(json['cidGreyMinus']);
    this.moreImgGrey = this.images.findByCid(json['cidGreyMore']);
    this.minusImgPink = this.images.findByCid(json['cidPinkMinus']);
    this.moreImgPink = this.images.findByCid(json['cidPinkMore']);
    this.urlImportantIcon = this.images.findByCid(json['cidImportantIcon']);
  }

  getRefusalNotice(code: number | undefined): Notice {
    switch (code) {
      case 309:
        return { title: this.invalidTitleError, message: this.invalidSubtitleError };
      case 310:
        return { title: this.incompatibleTitleError, message: this.incompatibleSubtitleError };
      case 311:
        return { title: this.inactiveTitleError, message: this.inactiveSubtitleError };
      case 79230:
        return { title: this.noEnoughDataTitleError, message: this.noEnoughDataSubtitleError };
      default:
        return { title: this.literalErrorTitle, message: this.literalErrorSubtitle };
    }
  }
}
