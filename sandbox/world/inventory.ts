import { characteristicsOf } from './answers';
import { Customer, Line } from './customer';
import { isoTime } from './dates';

/** The ids of a line's components: its plan, then its extras. */
export const componentIdsOf = ({ plan, extras }: Line) => [`C_${plan.id}`, ...extras.map(({ offering }) => offering)];

declare module './customer' {
  interface Line {
    /** Too slow for any television. */
    isUnfitForTv?: boolean;
  }
}

/** One television is all that a line can order. */
export const mayContractTv = ({ lines }: Customer, number: string) =>
  !lines.some((line) => line.number === number && (line.kind.startsWith('tv') || line.isUnfitForTv));

/** A pack is a landline with the mobiles of its account. */
export function packLines({ lines }: Customer, number: string) {
  const account = lines.find((line) => line.number === number)?.account;
  const landline = lines.find((line) => line.account === account && line.kind === 'landline');
  const mobiles = lines.filter((line) => line.account === account && line.kind === 'mobile');
  const roles = landline ? ['primeraLinea', ...(mobiles[1]?.plan.isDuo ? ['segundaLinea'] : [])] : [];
  return [
    ...(landline ? [{ id: landline.number, name: 'lineaFija' }] : []),
    ...mobiles.map((mobile, index) => ({
      id: mobile.number,
      name: roles[index] ?? 'lineaAdicional',
      productCharacteristic: characteristicsOf({ idConsultaTerminal: mobile.plan.id }),
    })),
  ];
}

/** How a fixed access is installed; a mobile has no such record. */
export function provisionRecords(customer: Customer, number: string) {
  return customer.lines
    .filter((line) => line.number === number && line.technology)
    .map((line) => ({
      id: `PRV-${number}`,
      startDate: isoTime(line.since),
      status: 'Activo',
      relatedParty: [{ id: customer.id, role: 'Titular' }],
      productCharacteristic: characteristicsOf({ MSISDN: number }),
      product: [
        {
          '@type': 'ADSL',
          name: line.plan.name,
          productCharacteristic: characteristicsOf({ 'Administrative ID': `ADM${number}`, IUA: `IUA${number}` }),
        },
      ],
    }));
}
