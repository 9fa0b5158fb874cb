import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readRecord, readText } from '@app/shell/json/read-json';

const outcomes = ['ContractQtv', 'ContractBtv', 'ContractedQtv', 'ContractedBtv'] as const;
/** Each ends the keys of its text and its picture: "literalContractQtv", "cidIconContractQtv". */
export type TvEntryOutcome = (typeof outcomes)[number];

export class LinkContractTamselTvCmsModel extends CmsModuleModel {
  /** A picture to tap in place of a row. */
  isCard = false;
  /** Only its analytics event counts: the landing's page is known by its id. */
  cmsLinkToLandingTamselTv = new CmsLinkModel();
  cmsLinkToLandingContractedTv = new CmsLinkModel();
  private readonly looks = new Map<TvEntryOutcome, Pick<CmsLinkModel, 'title' | 'urlCmsImage'>>();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkToLandingTamselTv = this.links.findByCid(json['cidLinkToLandingTamselTv']);
    this.cmsLinkToLandingContractedTv = this.links.findByCid(json['cidLinkToLandingContractedTv']);
    for (const outcome of outcomes) {
      const urlCmsImage = this.images.findByCid(json[`cidIcon${outcome}`]).url;
      this.looks.set(outcome, { title: readText(json[`literal${outcome}`]), urlCmsImage });
    }
  }

  /** The link as it is shown: with the outcome's own text and picture. */
  linkFor(outcome: TvEntryOutcome): CmsLinkModel {
    const link = outcome.startsWith('Contracted') ? this.cmsLinkToLandingContractedTv : this.cmsLinkToLandingTamselTv;
    return link.with(this.looks.get(outcome));
  }

  /**
   * For a customer who is to be offered the group's television, the packs that they don't see. Of the editors'
   * segments the first that is the customer's decides.
   */
  getTarget(segments: string): JsonRecord | undefined {
    const own = segments.split(',');
    const target = Object.entries(readRecord(this.jsonField['targets'])).find(([name]) => own.includes(name))?.[1];
    return target ? readRecord(target) : undefined;
  }
}
