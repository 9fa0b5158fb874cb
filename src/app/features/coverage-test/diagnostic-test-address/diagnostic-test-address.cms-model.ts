import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { DiagnosticTestStepCmsModel } from '../diagnostic-test-step.cms-model';

export class DiagnosticTestAddressCmsModel extends DiagnosticTestStepCmsModel {
  literalButtonConfirmAddress = '';
  literalButtonAddAddress = '';
  /** When there is no address to propose. */
  literalErrorAddress = '';
  /** When the confirmed address has no coordinates. */
  literalTitleGescalAddressInstalled = '';
  literalTextGescalAddressInstalled = '';
  cmsImageWarning = new CmsImageModel();
  cmsLinkSummary = new CmsLinkModel();
  cmsLinkOtherAddress = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsImageWarning = this.images.findByCid(json['cidImageWarning']);
    this.cmsLinkSummary = this.links.findByCid(json['cidLinkSummary']);
    this.cmsLinkOtherAddress = this.links.findByCid(json['cidLinkOtherAddress']);
  }
}
