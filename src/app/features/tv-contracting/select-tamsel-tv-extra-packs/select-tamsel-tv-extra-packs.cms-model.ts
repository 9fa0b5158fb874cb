import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord, readText } from '@app/shell/json/read-json';
import { TvPackItemModel } from '../contract-state/tv-pack-item.model';
import { TvStepCmsModel, readIds } from '../pack-views/tv-step.cms-model';

export class SelectTamselTvExtraPacksCmsModel extends TvStepCmsModel {
  literalStepTwo = '';
  literalMoreInfo = '';
  literalText = '';
  literalText2 = '';
  channelAccountCode = '';
  /** To the next step: the address for the group's TV, the contract for the brand's. */
  cmsLinkDeliveryDirection = new CmsLinkModel();
  /** These come first; the catalogue's other extra packs follow. */
  arrayExtraPacks: string[] = [];

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkDeliveryDirection = this.links.findByCid(json['cidLinkDeliveryDirection']);
    this.arrayExtraPacks = readIds(json['arrayExtraPacks']);
  }

  /** The editors may tie one extra pack to one basic pack. */
  goesWith(extraId: string, basicPacks: readonly TvPackItemModel[]): boolean {
    const needed = readText(this.jsonField['canalBasicoDepende']);
    return extraId !== readText(this.jsonField['canalExtraQuitar']) || basicPacks.some(({ id }) => id === needed);
  }
}
