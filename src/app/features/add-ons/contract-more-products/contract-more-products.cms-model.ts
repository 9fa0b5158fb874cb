import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { InsuranceOfferCmsModel } from '@app/domain/insurance/insurance-offer.cms-model';
import { JsonRecord } from '@app/shell/json/read-json';
import { LinkPairsCmsModel } from '../link-pair/link-pair.cms-model';

export class ContractMoreProductsCmsModel extends InsuranceOfferCmsModel {
  /** Offering ids, with commas: of a landline's package, and of a mobile's components. */
  arrayProductsToShowLinkChangeRateLandline = '';
  arrayProductsToShowLinkChangeRateCellphone = '';
  cmsLinkChangeRateLandline = new CmsLinkModel();
  cmsLinkChangeRateCellphone = new CmsLinkModel();
  readonly pairs = new LinkPairsCmsModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkChangeRateLandline = this.links.findByCid(json['cidLinkChangeRateLandline']);
    this.cmsLinkChangeRateCellphone = this.links.findByCid(json['cidLinkChangeRateCellphone']);
    this.pairs.read(json, this.links);
    // This offer always counts its days: the module has no text for those above a limit.
    this.limitDay = '';
  }
}
