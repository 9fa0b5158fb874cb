import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { Json, JsonRecord, readList, readRecord, readText } from '@app/shell/json/read-json';
import { TvStepCmsModel, readIds } from '../pack-views/tv-step.cms-model';

/** Several packs that the editors show as one card, of which one is to be chosen. */
interface PackGroup {
  readonly name: string;
  readonly subtitle: string;
  /** Shown only by a group without plans: each plan has its own. */
  readonly modalText: string;
  readonly plans: readonly { id: string; name: string }[];
}

/** What the editors say about one basic pack. */
export interface BasicPackEntry {
  readonly id: string;
  /** Names the characteristic of the product that holds its more-info text. */
  readonly idMoreInfo: string;
  readonly planImageUrl: string;
  readonly group?: PackGroup;
  /** The packs that can't be had together with it. */
  readonly excludes: readonly string[];
}

function readGroup(json: Json): PackGroup {
  const group = readRecord(json);
  const plans = readList(group['plans'], readRecord).map(({ id, name }) => ({
    id: readText(id),
    name: readText(name),
  }));
  return {
    name: readText(group['name']),
    subtitle: readText(group['subtitle']),
    modalText: readText(group['modalText']),
    plans,
  };
}

export class SelectTamselTvBasicPacksCmsModel extends TvStepCmsModel {
  literalStepOne = '';
  literalMoreInfo = '';
  literalInfoText = '';
  literalInfoText2 = '';
  literalIncompatible = '';
  literalPlansInfo = '';
  literalPlansInfo2 = '';
  channelAccountCode = '';
  cmsLinkSelectTvExtraPacks = new CmsLinkModel();
  arrayBasicPacks: BasicPackEntry[] = [];

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    const groups = readRecord(this.jsonField['groupedPacks']);
    const incompatible = readRecord(this.jsonField['incompatibleTvList']);
    this.cmsLinkSelectTvExtraPacks = this.links.findByCid(json['cidLinkSelectTvExtraPacks']);
    this.arrayBasicPacks = readIds(json['arrayBasicPacks']).map((id) => ({
      id,
      idMoreInfo: readText(json[`idMoreInfo${id}`]),
      planImageUrl: this.images.findByCid(json[`planImage${id}`]).url,
      group: groups[id] ? readGroup(groups[id]) : undefined,
      excludes: Object.entries(readRecord(incompatible[id])).flatMap(([other, isSet]) => (isSet ? other : [])),
    }));
  }
}
