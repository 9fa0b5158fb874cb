import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { ReplacementStepCmsModel } from '../replacement/replacement-step.cms-model';

export class SendMessengerCmsModel extends ReplacementStepCmsModel {
  literalSubtitleI = '';
  literalSubtitleII = '';
  literalCost = '';
  literalDeliveryTime = '';
  literalAddress = '';
  literalAddressInfo = '';
  literalMasInfo = '';
  literalButton = '';
  literalAlertTitle = '';
  literalAlertOkButton = '';
  literalError = '';
  linkConfirmData = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.linkConfirmData = this.links.findByCid(json['cidLinkConfirmData']);
  }
}
