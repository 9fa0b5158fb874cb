/*
 * Carries the texts, link and icon of the permission step. The base class reads its fields first,
 * then two cids in the JSON are turned into the link and the icon.
 */
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { DiagnosticTestStepCmsModel } from '../diagnostic-test-step.cms-model';

export class DiagnosticTestPermissionsCmsModel extends DiagnosticTestStepCmsModel {
  literalPermissionGeolocation = '';
  subtextPermissions = '';
  literalButtonPermission = '';
  /** In place of the body, once the permission is there. */
  literalPermissionsAcept = '';
  literalButtonStartDiagnostic = '';
  titleGoToSettigns = '';
  /** Without it a refusal shows no alert. */
  messageGoToSettings = '';
  buttonGoToSettings = '';
  cmsLinkStepLines = new CmsLinkModel();
  cmsIconWarning = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    // The JSON holds only a cid here; the link itself is looked up among the module's own links.
    this.cmsLinkStepLines = this.links.findByCid(json['cidLinkStepLines']);
    this.cmsIconWarning = this.images.findByCid(json['cidIconWarning']);
  }
}
