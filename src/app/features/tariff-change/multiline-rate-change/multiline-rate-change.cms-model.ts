import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord, readText } from '@app/shell/json/read-json';
import { RateSelectorCmsModel } from '../rates-frame/rate-selector.cms-model';

/** Its `jsonField` holds the offers. */
export class MultilineRateChangeCmsModel extends RateSelectorCmsModel {
  literalChooseData = '';
  literalUnlimited = '';
  literalCustomized = '';
  literalPackClosed = '';
  literalLinea = '';
  literalLineaAdicional = '';
  literalMainLine = '';
  literalNewPay = '';
  literalBtnSelect = '';
  literalBtnBack = '';
  literalBtnNext = '';
  literalSpinner = '';
  noOfferMessage = '';
  /** The destinations with which extra lines are raised, as components between commas. */
  arrayComponentsIdsLlaaDestiny = '';
  /** Sentences in pieces, of which every second one is bold. */
  literalOfferPossibilities: string[] = [];
  literalAllowSelect: string[] = [];
  cmsLinkContractMultilineChangeRate = new CmsLinkModel();
  cmsLinkMoreInfoMultilineRateChange = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    const piecesOf = (key: string, length: number) =>
      Array.from({ length }, (_piece, index) => readText(json[`${key}_${index + 1}`]));
    this.literalOfferPossibilities = piecesOf('literalOfferPossibilities', 5);
    this.literalAllowSelect = piecesOf('literalAllowSelect', 4);
    // The editors write neither of these blanks.
    this.literalOfferPossibilities[1] += ' ';
    this.literalAllowSelect[2] += ' ';
    this.cmsLinkContractMultilineChangeRate = this.links.findByCid(json['cidLinkContractMultilineChangeRate']);
    this.cmsLinkMoreInfoMultilineRateChange = this.links.findByCid(json['cidLinkMoreInfoMultilineRateChange']);
  }
}
