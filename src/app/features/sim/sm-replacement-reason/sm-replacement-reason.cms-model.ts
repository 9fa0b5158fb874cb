/*
 * Holds the texts of the step that asks for the reason, and the link to the format step, which
 * `readFields` looks up by its cid once the inherited reading has run.
 */
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { ReplacementStepCmsModel } from '../replacement/replacement-step.cms-model';

export class SmReplacementReasonCmsModel extends ReplacementStepCmsModel {
  literalSubtitle = '';
  literalStole = '';
  literalFault = '';
  literalOtherFormats = '';
  literalButton = '';
  literalStoleAlertTitle = '';
  literalStoleAlertMessage = '';
  literalFaultAlertTitle = '';
  literalFaultAlertMessage = '';
  literalAlertButton = '';
  literalErrorAlertMessage = '';
  linkSelectSimFormat = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.linkSelectSimFormat = this.links.findByCid(json['cidLinkSelectSimFormat']);
  }
}
