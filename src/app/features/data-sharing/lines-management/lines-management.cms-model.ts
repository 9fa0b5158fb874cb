import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { ProductOrderErrorModel } from '@app/domain/orders/order-error.model';
import { replaceCmsParams } from '@app/shell/format/texts';
import { JsonRecord } from '@app/shell/json/read-json';
import { withReason } from '@app/shell/change/refusal-reason';
import { Notice, Question } from '@app/shell/overlays/alert-content';

/** In the messages about a single line, "$1" is its number. */
export class LinesManagementCmsModel extends CmsModuleModel {
  gigaSharingInstructions1 = '';
  gigaSharingInstructions2 = '';
  microError = '';
  literalActiveLine = '';
  literalDesactivateLine = '';
  statusPending = '';
  incompatiblePlan = '';
  incompatibleService = '';
  suspendedLine = '';
  errorLine = '';
  moreInfo = '';
  buttonTitle = '';
  loadingSpinner = '';
  confirmDesactivateLineTitle = '';
  confirmDesactivateLineSubtitle = '';
  confirmDesactivateLineOKButton = '';
  confirmDesactivateLineKOButton = '';
  alertSingleLineOkTitle = '';
  alertSingleLineOkSubtitle = '';
  alertSingleLineDesOkTitle = '';
  alertSingleLineDesOkSubtitle = '';
  alertMultipleLinesOkTitle = '';
  alertMultipleLinesOkSubitle = '';
  alertSingleLineKoTitle = '';
  alertSingleLineKoSubtitle = '';
  literalKoOrderInProgress = '';
  alertMultipleLinesKOTitle = '';
  alertMultipleLinesKoSubitle = '';
  alertErrorMicroTitle = '';
  alertErrorMicroSubtitle = '';
  cmsLink = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLink = this.links.findByCid(json['linkCid']);
  }

  getSwitchOffQuestion(): Question {
    return {
      title: this.confirmDesactivateLineTitle,
      message: this.confirmDesactivateLineSubtitle,
      yes: this.confirmDesactivateLineOKButton,
      no: this.confirmDesactivateLineKOButton,
    };
  }

  getDoneNotice(phoneNumbers: string[], isOn: boolean): Notice {
    if (phoneNumbers.length > 1)
      return { title: this.alertMultipleLinesOkTitle, message: this.alertMultipleLinesOkSubitle };
    return {
      title: isOn ? this.alertSingleLineOkTitle : this.alertSingleLineDesOkTitle,
      message: replaceCmsParams(
        isOn ? this.alertSingleLineOkSubtitle : this.alertSingleLineDesOkSubtitle,
        phoneNumbers,
      ),
    };
  }

  getFailedNotice(phoneNumbers: string[], error: ProductOrderErrorModel): Notice {
    if (phoneNumbers.length > 1)
      return withReason({ title: this.alertMultipleLinesKOTitle, message: this.alertMultipleLinesKoSubitle }, error);
    const message = error.isOrderInProgressError ? this.literalKoOrderInProgress : this.alertSingleLineKoSubtitle;
    return { title: this.alertSingleLineKoTitle, message: replaceCmsParams(message, phoneNumbers) };
  }
}
