import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { DiagnosticTestStepCmsModel } from '../diagnostic-test-step.cms-model';

export class DiagnosticTestLinesCmsModel extends DiagnosticTestStepCmsModel {
  literalButtonConfirm = '';
  /** Stands before each number. */
  literalLine = '';
  cmsLinkStepAddress = new CmsLinkModel();
  cmsImageIconMobile = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkStepAddress = this.links.findByCid(json['cidLinkStepAddress']);
    this.cmsImageIconMobile = this.images.findByCid(json['cidImageIconMobile']);
  }
}
