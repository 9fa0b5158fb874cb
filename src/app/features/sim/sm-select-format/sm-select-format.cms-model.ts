/*
 * Holds the texts, the two links and the two questions of the step that chooses between a card and
 * an eSIM. Beyond looking up the links, it completes the markup of the questions with an attribute
 * value that comes under a separate key.
 */
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { ReplacementStepCmsModel } from '../replacement/replacement-step.cms-model';

export class SmSelectFormatCmsModel extends ReplacementStepCmsModel {
  literalSubtitle = '';
  literalHaveSelected = '';
  literalSIM = '';
  literalSubtitleSim = '';
  literalESIM = '';
  literalSubtitleEsim = '';
  literalButton = '';
  literalAlertTitleSIM = '';
  literalAlertSIM = '';
  literalAlertKoSIMButton = '';
  literalAlertOkSIMButton = '';
  literalAlertTitleESIM = '';
  literalAlertESIM = '';
  literalAlertKoESIMButton = '';
  literalAlertOkESIMButton = '';
  classSIM = '';
  classESIM = '';
  linkSelectedFormatSIM = new CmsLinkModel();
  linkSelectedFormatESIM = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    // Editors write `<p class$class>`, and the value of the attribute in a key of its own.
    this.literalAlertSIM = this.literalAlertSIM.replace('$class', () => `=${this.classSIM}`);
    // With `note` in `classESIM`, `<p class$class>` becomes `<p class=note>`; just the first
    // `$class` is replaced. The function form keeps a `$` in the value from being read as a
    // replacement pattern. The inherited reading must come first, or it would work on the empty
    // defaults.
    this.literalAlertESIM = this.literalAlertESIM.replace('$class', () => `=${this.classESIM}`);
    this.linkSelectedFormatSIM = this.links.findByCid(json['cidLinkSelectedFormatSIM']);
    this.linkSelectedFormatESIM = this.links.findByCid(json['cidLinkSelectedFormatESIM']);
  }
}
