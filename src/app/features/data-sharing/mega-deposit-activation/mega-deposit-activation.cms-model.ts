import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class MegaDepositActivationCmsModel extends CmsModuleModel {
  literalDPMBHeadboard = '';
  /** The state while the deposit is off. */
  literalDesactivated = '';
  /** The state while it is on. */
  literalActivating = '';
  /** The button. */
  literalActivated = '';
  literalAcumulaText = '';
  literalMasInfo = '';
  /** The id of the product's sheet. */
  literalCodigo = '';
  literalAlertTitle = '';
  literalAlertSubtitle = '';
  literlaAlertTitleError = '';
  literalAlertSubtitleError = '';
  literalError = '';
  cmsLinkToMoreInfoPage = new CmsLinkModel();
  cmsImageDespoit = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkToMoreInfoPage = this.links.findByCid(json['cidCmsLinkMoreInfoPage']);
    this.cmsImageDespoit = this.images.findByCid(json['cidcmsImageDespoit']);
  }
}
