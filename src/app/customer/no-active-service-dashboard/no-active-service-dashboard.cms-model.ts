/*
 * Holds the texts, picture and order link of the dashboard for a customer still waiting for a
 * line.
 */
import { JsonRecord } from '@app/shell/json/read-json';
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';

export class NoActiveServiceDashboardCmsModel extends CmsModuleModel {
  /** Stands before the customer's name. */
  literalTitle = '';
  literalSubtitle = '';
  literalSubtitleWeb = '';
  literalDescription = '';
  literalButton = '';
  errorMessage = '';
  truckLogo = new CmsImageModel();
  cmsLinkOrders = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    // The module names its picture and its link by cid only; both are looked up in the inherited
    // lists, which is why the base class reads first.
    this.truckLogo = this.images.findByCid(json['cidTruckLogo']);
    this.cmsLinkOrders = this.links.findByCid(json['cidLinkOrders']);
  }
}
