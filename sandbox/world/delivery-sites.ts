import { Delivery } from './orders';

interface PostOffice {
  id: string;
  name: string;
  phoneNumber: string;
  address: Delivery['address'];
  position?: [latitude: number, longitude: number];
}

type Row = [id: string, name: string, street: string, streetNr: string, postCode: string, PostOffice['position']?];

const officesOf = (city: string, prefix: string, rows: Row[]): PostOffice[] =>
  rows.map(([id, name, street, streetNr, postCode, position]) => {
    const [streetType = '', ...words] = street.split(' ');
    const address = { streetType, streetName: words.join(' '), streetNr, postCode, city, stateOrProvince: city };
    return { id, name, phoneNumber: prefix + id, address, position };
  });

export const postOffices = [
  ...officesOf('MADRID', '91', [
    ['2800501', 'Oficina La Latina', 'CALLE DE TOLEDO', '56', '28005', [40.4106, -3.7086]],
    ['2800502', 'Oficina Acacias', 'PASEO DE LAS ACACIAS', '22', '28005', [40.4031, -3.7069]],
    ['2800503', 'Oficina Imperial', 'PASEO IMPERIAL', '8', '28005'],
    ['2801301', 'Oficina Sol', 'CALLE MAYOR', '4', '28013', [40.4166, -3.7049]],
  ]),
  ...officesOf('VALENCIA', '96', [
    ['4602301', 'Oficina del Puerto', 'AVENIDA DEL PUERTO', '147', '46023', [39.4645, -0.3492]],
    ['4602302', 'Oficina Camins al Grau', 'CALLE DE MENORCA', '19', '46023', [39.4589, -0.3466]],
  ]),
];

const calendar = [
  { day: 'De lunes a viernes', openingTimesDescription: 'De 8:30 a 20:30' },
  { day: 'Sábados', openingTimesDescription: 'De 9:30 a 13:00' },
  { day: 'Domingos y festivos', openingTimesDescription: 'Sin servicio' },
];

const shipping = (cost: string) => [{ name: 'gastosEnvio', id: cost }];

/**
 * A cost of "0" is free, and "0.0" withdraws the way: no pickup point takes a SIM in Valencia. Without a post code every
 * office will do.
 */
export function deliverySites(postCode: string) {
  return [
    { id: '0', description: 'MENSAJERO', relatedParty: shipping('4.95') },
    { id: '1', description: 'CORREOS_BUZON', relatedParty: shipping('0') },
    {
      id: 'PP-1',
      description: 'PICKUP_POINT',
      address: { streetType: 'Plaza', streetName: 'del Mercado', streetNr: '3', postcode: postCode },
      relatedParty: shipping(postCode.startsWith('46') ? '0.0' : '1.95'),
    },
    ...postOffices
      .filter(({ address }) => !postCode || address.postCode === postCode)
      .map(({ address, position, ...office }) => ({
        ...office,
        description: 'ESTAFETA',
        code: office.id,
        address: { ...address, postCode: undefined, postcode: address.postCode },
        geographicLocation: {
          '@type': 'GPS',
          geometry: position ? [{ x: String(position[0]), y: String(position[1]) }] : [],
        },
        calendar,
        relatedParty: shipping('2.95'),
      })),
  ];
}
