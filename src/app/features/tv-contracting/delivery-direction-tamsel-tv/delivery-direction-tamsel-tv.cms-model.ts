import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { TvStepCmsModel } from '../pack-views/tv-step.cms-model';

export class DeliveryDirectionTamselTvCmsModel extends TvStepCmsModel {
  literalStepThree = '';
  literalSendDeco = '';
  literalCourierDelivery = '';
  literalContractChannelsTV = '';
  /** Takes the place of `literalButton`. */
  literalButtonSend = '';
  cmsLinkContractTamselTvService = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkContractTamselTvService = this.links.findByCid(json['cidLinkContractTamselTvService']);
  }
}
