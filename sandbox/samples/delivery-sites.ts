/*
 * Composes the list of delivery choices: a courier, four post offices and a mailbox. The offices
 * are made from a short table of places in the customer's city, and each choice carries its
 * shipping cost in the same structure.
 */
import * as id from '../../src/app/shell/http/resource-paths';
import { Samples, customer } from '../sample-ground';

/**
 * The amount travels as text in the id of a related party named "gastosEnvio", not in a price
 * field.
 */
const costing = (euros: string) => ({
  relatedParty: [{ id: euros, name: 'gastosEnvio', '@referredType': 'IVA' }],
  flujoLogistica: 'SAP',
  tipoStock: 'REAL',
});

const { postCode, city, stateOrProvince } = customer.address;

/**
 * The first office shares the customer's postcode. The others have their own, but take city and
 * province from the customer.
 */
const places = [
  { streetName: 'DE LOS OLMOS', streetNr: '7', postcode: postCode, x: '40.4087', y: '-3.7112' },
  { streetName: 'DEL MIRADOR', streetNr: '23', postcode: '28012', x: '40.4101', y: '-3.7024' },
  { streetName: 'DE LA FRAGUA', streetNr: '4', postcode: '28013', x: '40.4182', y: '-3.7093' },
  { streetName: 'DE LAS ACACIAS', streetNr: '51', postcode: '28045', x: '40.3995', y: '-3.6981' },
];

/**
 * Id, name and phone number all end in the position counted from 1: the second office gets id
 * "2801200002" and phone "910350002". A tenth place would make both one digit longer than the
 * rest.
 */
const offices = places.map(({ streetName, streetNr, postcode, x, y }, index) => ({
  id: `${postcode}0000${index + 1}`,
  name: `(24H) ${city} SUCURSAL ${index + 1}`,
  description: 'ESTAFETA',
  phoneNumber: `91035000${index + 1}`,
  code: postcode,
  '@type': '23',
  address: {
    streetNr: ` ${streetNr}`,
    streetName,
    streetType: 'CALLE',
    postcode,
    city,
    stateOrProvince,
    '@type': '23',
  },
  geographicLocation: { '@type': 'GPS', geometry: [{ x, y }] },
  calendar: [
    { day: 'Lunes-Viernes', openingTimesDescription: 'DE 08:30 A 20:30' },
    { day: 'Sabados', openingTimesDescription: 'SIN SERVICIO' },
    { day: 'Festivos', openingTimesDescription: 'SIN SERVICIO' },
  ],
  ...costing('9.0'),
}));

export const samples: Samples = {
  [id.GEOGRAPHIC_SERVICE_ID]: [
    { description: 'MENSAJERO', '@type': '11', ...costing('12.04') },
    ...offices,
    { description: 'CORREOS_BUZON', '@type': '25', ...costing('12.04') },
  ],
};
