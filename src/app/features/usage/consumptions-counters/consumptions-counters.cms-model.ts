import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readNumber, readRecord } from '@app/shell/json/read-json';
import { DefaultCounterId } from '../usage-report/bucket-name';
import { ConsumptionCounterCmsModel } from './consumption-counter.cms-model';

/** The place of each group of counters: 1, 2 or 3. A group with any other place is not shown. */
export interface ConsumptionsCountersGroupOrder {
  megas: number;
  calls: number;
  sms: number;
}

/** The id of the list entry that orders the groups and is no counter. */
const GROUPS_CID = 'grupos';

export class ConsumptionsCountersCmsModel extends CmsModuleModel {
  /** Ids of the pages on which phones don't show the counters. */
  pagesShowOnlyWeb = '';
  literalLink = '';
  counters: ConsumptionCounterCmsModel[] = [];
  groupOrder: ConsumptionsCountersGroupOrder = { megas: 1, calls: 2, sms: 3 };

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    const entries: JsonRecord[] = Array.isArray(json['ModulosArray']) ? json['ModulosArray'].map(readRecord) : [];
    for (const entry of entries) {
      if (entry['cid'] === GROUPS_CID) this.readGroupOrder(entry);
      else this.counters.push(new ConsumptionCounterCmsModel().deserializeCmsData(entry));
    }
  }

  /** The last counter with this id; an empty one when the editors list none. */
  getCounterById(id: string): ConsumptionCounterCmsModel {
    return this.counters.filter((counter) => counter.id === id).at(-1) ?? new ConsumptionCounterCmsModel();
  }

  getAllDefaultCounters(): ConsumptionCounterCmsModel[] {
    return this.counters.filter((counter) => counter.id.includes(DefaultCounterId.DEFAULT));
  }

  /** What stands there until the report of the line has come, or when it can't be had. */
  getDefaultCountersByProfile(isMobile: boolean): ConsumptionCounterCmsModel[] {
    return this.getAllDefaultCounters().filter(({ id }) =>
      isMobile ? id !== DefaultCounterId.DEFAULTDM : id.includes(DefaultCounterId.DEFAULTMIN),
    );
  }

  private readGroupOrder(entry: JsonRecord): void {
    const { megas, calls, sms } = this.groupOrder;
    this.groupOrder = {
      megas: readNumber(entry['orden_grupo_datos'], megas),
      calls: readNumber(entry['orden_grupo_llamadas'], calls),
      sms: readNumber(entry['orden_grupo_sms'], sms),
    };
  }
}
