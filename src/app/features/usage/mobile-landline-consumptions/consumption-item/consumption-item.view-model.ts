import { lineIconOf } from '@app/cms/config/line-icon';
import { formatAmount } from '@app/shell/format/amount.pipe';
import { CapitalizePipe } from '@app/shell/format/capitalize.pipe';
import { formatDate } from '@app/shell/format/dates';
import { DecimalCommaPipe } from '@app/shell/format/decimal-comma.pipe';
import { formatPhoneNumber, isLandLine } from '@app/shell/format/phones';
import { SecondsToMinutesPipe } from '@app/shell/format/seconds-to-minutes.pipe';
import { UnitsPipe } from '@app/shell/format/units.pipe';
import { CmsProfile } from '@app/shell/session/line-profile';
import { DataUsageRecordModel, DetailedUsageRecordModel } from '../../detailed-usage/usage-record.model';
import { KbToMbOrGbPipe } from '../../format/kb-to-mb-or-gb.pipe';

/** One line of a consumption list, written out: drawing it is all that is left to do. */
export interface ConsumptionItemViewModel {
  /** Icon of the other party, for calls and messages. */
  avatar?: string;
  title: string;
  /** The number as the address book knows it. */
  phoneNumber?: string;
  date?: string;
  duration?: string;
  amount?: string;
  /** The amount is money that was not spent. */
  isFree?: boolean;
}

/** The texts that the editors put beside the figures. */
interface ConsumptionItemTexts {
  voiceUnit: string;
  currencyCode: string;
}

const capitalize = new CapitalizePipe();
const comma = new DecimalCommaPipe();
const minutes = new SecondsToMinutesPipe();
const units = new UnitsPipe();
const volume = new KbToMbOrGbPipe();

export const formatVolume = (kilobytes: number): string =>
  `${comma.transform(volume.transform(kilobytes))} ${units.transform('KbtoMbOrGb', kilobytes)}`;

export function messageRow(
  record: DetailedUsageRecordModel,
  { currencyCode }: ConsumptionItemTexts,
): ConsumptionItemViewModel {
  const phoneNumber = record.destinationNumber;
  return {
    avatar: lineIconOf(isLandLine(phoneNumber) ? CmsProfile.LANDLINE : CmsProfile.MOBILE),
    title: formatPhoneNumber(phoneNumber),
    phoneNumber,
    date: formatDate(record.usageDate, 'DD MMM, HH:mm'),
    amount: `${formatAmount(record.cost)} ${units.transform(currencyCode)}`,
    isFree: !record.cost,
  };
}

export const callRow = (record: DetailedUsageRecordModel, texts: ConsumptionItemTexts): ConsumptionItemViewModel => ({
  ...messageRow(record, texts),
  duration: `${minutes.transform(record.duration)} ${texts.voiceUnit}`,
});

export const dataRow = (record: DataUsageRecordModel): ConsumptionItemViewModel => ({
  title: formatDate(record.usageDate),
  amount: formatVolume(record.traffic),
});

export const tvRow = (record: DataUsageRecordModel): ConsumptionItemViewModel => ({
  title: capitalize.transform(record.usageDescription),
  date: formatDate(record.usageDate, 'DD MMM, H:mm'),
  amount: `${formatAmount(record.cost)} €`,
  isFree: !record.cost,
});
