import { crmIdOf, findProduct } from './catalogue';
import { Customer, Line } from './customer';
import { isoTime } from './dates';

/** Characteristics as the inventory lists them. */
export const characteristicsOf = (values: Record<string, string>) =>
  Object.entries(values).map(([name, value]) => ({ name, value }));

/** The ids of a line's components: its plan, then its extras. */
export const componentIdsOf = ({ plan, extras }: Line) => [`C_${plan.id}`, ...extras.map(({ offering }) => offering)];

const tvServices = [
  { kind: 'tvBriv', wzqProductType: 'ServicioBTV', name: 'Brivona TV' },
  { kind: 'tv', wzqProductType: 'ServicioQTV', name: 'Tamsel TV' },
];

/** Both televisions of a landline, had or not, and the channels of those that it has. */
export function tvState({ lines }: Customer, number: string) {
  return tvServices.flatMap(({ kind, ...service }) => {
    const line = lines.find((each) => each.kind === kind && each.number === number);
    const channels = (line ? componentIdsOf(line) : []).flatMap((id) => findProduct(id) ?? []);
    return [
      {
        ...service,
        status: line ? 'Contratado' : 'NoContratado',
        productCharacteristic: characteristicsOf({ puedeContratar: String(!line) }),
      },
      ...channels.map(({ id, phrase, description, price = 0 }) => ({
        id: crmIdOf(id),
        wzqProductType: 'Canal',
        name: phrase,
        description,
        status: 'Contratado',
        productCharacteristic: characteristicsOf({ precioBaseCanal: String(price), enBaja: 'false' }),
      })),
    ];
  });
}

/** A pack is a landline with the mobiles of its account. */
export function packLines({ lines }: Customer, number: string) {
  const account = lines.find((line) => line.number === number)?.account;
  const landline = lines.find((line) => line.account === account && line.kind === 'landline');
  const mobiles = lines.filter((line) => line.account === account && line.kind === 'mobile');
  const roleOf = (index: number) => (landline && index === 0 ? 'primeraLinea' : 'lineaAdicional');
  return [
    ...(landline ? [{ id: landline.number, name: 'lineaFija' }] : []),
    ...mobiles.map((mobile, index) => ({ id: mobile.number, name: roleOf(index) })),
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
