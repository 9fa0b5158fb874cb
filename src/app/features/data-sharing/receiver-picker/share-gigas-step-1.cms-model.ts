import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class ShareGigasStep1CmsModel extends CmsModuleModel {
  step1 = '';
  step2 = '';
  selectTitle = '';
  selectSubtitle = '';
  inputText = '';
  buttonTitle = '';
  literalMicroError = '';
  alertErrorTitle = '';
  alertErrorSubtitle = '';
  /** Only where no other number can be typed. */
  noLinesLiteral = '';
  hideInput = false;
  cmsLink = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLink = this.links.findByCid(json['linkCid']);
  }
}
