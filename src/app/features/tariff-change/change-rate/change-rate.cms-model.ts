import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { LegacyRateTexts } from '../rate-tables/legacy-rates';
import { RateSelectorCmsModel } from '../rates-frame/rate-selector.cms-model';

/** Its `jsonField` holds the rate tables; the older selector has its own in texts. */
export class ChangeRateCmsModel extends RateSelectorCmsModel implements LegacyRateTexts {
  literalChooseRateTitle = '';
  literalChooseLandlineRateTitle = '';
  literalDefinitivePrice = '';
  literalPermanence = '';
  literalDesdePrice = '';
  literalButton = '';
  /** What the name of a package holds when it is a pack's. */
  literalPack = '';
  /** "true" or "false". */
  showLegacy = '';
  /** The selector stands in the move of a home, to choose the speed at the new address. */
  changeRateTransferAddress = false;
  fiberAgrupations = '';
  mobilePackRates = '';
  compatibleMobilePackRates = '';
  fiberPackRates = '';
  compatibleFiberPackRates = '';
  aditionalMobilePackRates = '';
  compatibleAditionalMobilePackRates = '';
  cmsLinkContractChangeRate = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkContractChangeRate = this.links.findByCid(json['cidLinkContractChangeRate']);
  }
}
