/*
 * Checks the two ways an address leaves the model: as one line to read and as the JSON that is
 * sent.
 */
import { PostalContactModel } from './postal-contact.model';

describe('PostalContactModel', () => {
  const street = { streetType: 'CALLE', streetName: 'MAYOR' };
  // Each part brings its own separator, so a line without post code and city keeps its final comma
  // and space. A type shows only if it starts with "Puerta " and there is no apartmentNumber.
  const lines: [address: object, line: string][] = [
    [
      { ...street, streetNr: 5, floorNumber: '2', postCode: '08001', city: 'BARCELONA', country: 'ESPAÑA' },
      'CALLE MAYOR Nº 5, PLANTA 2, 08001 BARCELONA (ESPAÑA)',
    ],
    [{ floorNumber: '3', staircaseNumber: 'A', apartmentNumber: 'B' }, 'B, ESC A, PLANTA 3, '],
    [{ type: 'Puerta B', streetNr: 5, floorNumber: '3' }, 'Nº 5, Puerta B, PLANTA 3, '],
    [{ type: 'Domicilio', country: 'ESPAÑA' }, '(ESPAÑA)'],
    [{}, ''],
  ];
  it.each(lines)('writes %j on one line', (address, line) => {
    expect(new PostalContactModel(address).getStringAddress()).toBe(line);
  });

  it('sends what there is, the post code twice', () => {
    const address = Object.assign(new PostalContactModel(), {
      postCode: '08001',
      city: 'BARCELONA',
      country: 'ESPAÑA',
    });
    // Comparing text also fixes the order of the keys. The country is not sent, and empty fields
    // are left out.
    expect(JSON.stringify(address.toJson())).toBe('{"postCode":"08001","postcode":"08001","city":"BARCELONA"}');
  });
});
