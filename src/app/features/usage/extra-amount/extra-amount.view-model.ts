import { formatDate } from '@app/shell/format/dates';
import { formatPhoneNumber } from '@app/shell/format/phones';
import { SecondsToMinutesPipe } from '@app/shell/format/seconds-to-minutes.pipe';
import { DetailedUsageRootModel } from '../detailed-usage/detailed-usage.model';
import { RoamingBonus, roamingBonuses } from '../detailed-usage/usage-markers';
import { DetailedUsageRecordModel, newestFirst, spendingOf } from '../detailed-usage/usage-record.model';
import { ExtraAmountCmsModel, RoamingBonusTexts } from './extra-amount.cms-model';

interface ExtraAmountRow {
  icon: string;
  title: string;
  /** How many there are, after the title. */
  count?: number;
  /** A line of its own under the title. */
  subtitle?: string;
  dateTime?: string;
  duration?: string;
  cost: number;
}

/** What was spent on calls, data or messages; a group without cost doesn't unfold. */
interface ExtraAmountGroup {
  title: string;
  total: number;
  rows: ExtraAmountRow[];
}

/** The spending outside any bonus, or that of one roaming bonus, which is explained. */
interface ExtraAmountSection {
  title: string;
  groups: ExtraAmountGroup[];
  bonus?: RoamingBonusTexts;
}

const minutes = new SecondsToMinutesPipe();

const dateTimeOf = ({ usageDate }: DetailedUsageRecordModel): string => formatDate(usageDate, 'DD MMM HH:mm');

/** All that a line has spent beyond its plan, in the order in which the screen lists it. */
export function createExtraAmountSections(
  { data, voice, sms }: DetailedUsageRootModel,
  cms: ExtraAmountCmsModel,
): ExtraAmountSection[] {
  const numberRow = (record: DetailedUsageRecordModel): ExtraAmountRow => ({
    icon: cms.urlIconMobile,
    title: formatPhoneNumber(record.destinationNumber),
    dateTime: dateTimeOf(record),
    cost: record.cost,
  });
  const callRow = (record: DetailedUsageRecordModel): ExtraAmountRow => ({
    ...numberRow(record),
    duration: `${minutes.transform(record.duration)} ${cms.voiceUnit}`,
  });
  const bonusRow =
    (icon: string, [title, subtitle]: [string, string]) =>
    (record: DetailedUsageRecordModel): ExtraAmountRow => ({
      icon,
      title,
      subtitle,
      dateTime: dateTimeOf(record),
      cost: record.cost,
    });
  const group = (title: string, records: DetailedUsageRecordModel[], rows: ExtraAmountRow[]): ExtraAmountGroup => ({
    title,
    total: spendingOf(records),
    rows,
  });

  const calls = newestFirst(voice.getCallsOutOfBonus());
  const bonos = data.getConsumedBonos();
  const dataRows = [
    { icon: cms.urlIconBono100, title: cms.literalB100, count: bonos.length, cost: spendingOf(bonos) },
    { icon: cms.urlIconRoaming, title: cms.literalRoaming, cost: spendingOf(data.getRoamingData()) },
    { icon: cms.urlIconOtherCosts, title: cms.literalOtherCosts, cost: spendingOf(data.getOtherData()) },
  ].filter(({ cost }) => cost > 0);

  const roamingSection = (bonus: RoamingBonus): ExtraAmountSection => {
    const texts = cms.bonuses[bonus];
    const bonusCalls = newestFirst(voice.getCallsOf(bonus));
    const bonusData = data.getDataOf(bonus).filter(({ cost }) => cost > 0);
    return {
      title: texts.name,
      groups: [
        group(cms.literalLlamadas, bonusCalls, bonusCalls.map(bonusRow(cms.urlIconMobile, texts.call))),
        group(cms.literalDatos, bonusData, bonusData.map(bonusRow(cms.urlIconOtherCosts, texts.data))),
      ],
      bonus: texts,
    };
  };

  return [
    {
      title: cms.literalOffBono,
      groups: [
        group(cms.literalLlamadas, calls, calls.map(callRow)),
        group(cms.literalDatos, data.getDataOutOfBonus(), dataRows),
        group(cms.literalSMS, sms, newestFirst(sms).map(numberRow)),
      ],
    },
    ...roamingBonuses.map(roamingSection).filter(({ groups }) => groups.some(({ total }) => total > 0)),
  ];
}
