import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { DetailedUsageRecordModel } from '../../detailed-usage/usage-record.model';
import { CallType, callsOfType } from './call-types';

export enum VoiceFilterOrder {
  DATE = 0,
  /** By how long the calls took. */
  TIME = 1,
  COST = 2,
}

/** What the customer chose; what is absent was left open. */
export interface VoiceFilterViewModel {
  filterByDateTime?: VoiceFilterOrder;
  filterByAsc?: boolean;
  filterByCallTypeTitle?: string;
}

/** The texts of the filter panel. */
export class VoiceFilterCmsModel extends CmsModuleModel {
  literalFilterTitle = '';
  literalOrderTitle = '';
  literalFilterByDate = '';
  literalFilterByTime = '';
  literalFilterByCost = '';
  literalOrderByAsc = '';
  literalOrderByDesc = '';
  literalCallTypeTitle = '';
  literalCleanFilters = '';
  literalApplyFilters = '';
}

const keys: Record<VoiceFilterOrder, (call: DetailedUsageRecordModel) => number> = {
  [VoiceFilterOrder.DATE]: ({ usageDate }) => usageDate.valueOf(),
  [VoiceFilterOrder.TIME]: ({ duration }) => duration,
  [VoiceFilterOrder.COST]: ({ cost }) => cost,
};

/** The calls that the customer wants to see, in the order chosen. They come in newest first. */
export function filterCalls(
  calls: DetailedUsageRecordModel[],
  choice: VoiceFilterViewModel,
  callTypes: CallType[],
): DetailedUsageRecordModel[] {
  const { filterByDateTime: order, filterByAsc: ascending, filterByCallTypeTitle: title } = choice;
  const chosen = title
    ? callsOfType(calls, callTypes.find((type) => type.title === title) ?? { title, codes: [] })
    : calls;
  if (order === undefined) return chosen;
  const sorted = [...chosen].sort((one, other) => keys[order](other) - keys[order](one));
  return ascending ? sorted.reverse() : sorted;
}
