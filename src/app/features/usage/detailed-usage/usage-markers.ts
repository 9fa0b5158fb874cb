/** Which records the detailed usage service returns; without one it returns all. */
export enum DetailedUsageTrafficType {
  DATA_TRANSFER = 'dataTransfer',
  PERIODICA = 'periodica',
  WITH_COST = 'trafficWithCost',
}

/** What data records hold somewhere in `type`, the United Kingdom passes in `trafficType`. */
enum DataUsageType {
  BONO = 'BONO',
  ROAMING = 'ROAMING',
  WORLD = 'BRIVONA POR EL MUNDO MEGAS',
  UKWEEKLY = 'DATOSEM',
  UKDAILY = 'DATODIA',
}

/** What calls hold somewhere in `trafficType`. */
enum VoiceDestinationType {
  WORLD = 'MUNDO',
  UKDAILY = 'VOZDIA',
  UKWEEKLY = 'VOZSEM',
}

/** The roaming bonuses that are billed apart from all other usage. */
export type RoamingBonus = 'world' | 'ukDaily' | 'ukWeekly';

export const roamingBonuses: readonly RoamingBonus[] = ['world', 'ukDaily', 'ukWeekly'];

interface Marked {
  type: string;
  trafficType: string;
}

const holds = (text: string, marker: string) => text.toUpperCase().includes(marker);

export const isBonusPurchase = ({ type }: Marked) => holds(type, DataUsageType.BONO);
export const isRoaming = ({ type }: Marked) => holds(type, DataUsageType.ROAMING);

export const isDataOf: Record<RoamingBonus, (record: Marked) => boolean> = {
  world: ({ type }) => holds(type, DataUsageType.WORLD),
  ukDaily: ({ trafficType }) => holds(trafficType, DataUsageType.UKDAILY),
  ukWeekly: ({ trafficType }) => holds(trafficType, DataUsageType.UKWEEKLY),
};

export const isCallOf: Record<RoamingBonus, (record: Marked) => boolean> = {
  world: ({ trafficType }) => holds(trafficType, VoiceDestinationType.WORLD),
  ukDaily: ({ trafficType }) => holds(trafficType, VoiceDestinationType.UKDAILY),
  ukWeekly: ({ trafficType }) => holds(trafficType, VoiceDestinationType.UKWEEKLY),
};
