import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

/** The notice that an insurance begins only once its device has been checked. */
export class VerificationCmsModel extends CmsModuleModel {
  literalRequiredVerification = '';
  cmsImageRequiredVerification = new CmsImageModel();
  cmsLinkMoreRequiredVerification = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsImageRequiredVerification = this.images.findByCid(json['cidCmsImageRequiredVerification']);
    this.cmsLinkMoreRequiredVerification = this.links.findByCid(json['cidCmsLinkMoreRequiredVerification']);
  }
}
