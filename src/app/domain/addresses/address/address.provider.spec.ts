import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { describe, expect, it } from 'vitest';
import { AddressProvider, SearchOvertaken } from './address.provider';

const address = { province: 'Madrid', locality: 'MADRID', street: 'PEZ & CÍA', streetType: 'CALLE', number: '12' };
const coded = (refId: string, externalId: string, more = {}) => ({
  wzqAddressExternalId: [{ refId, externalId }],
  ...more,
});

function setUp() {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  const server = TestBed.inject(HttpTestingController);
  const request = (part: string) => server.expectOne(({ url }) => url.includes(part));
  return { addresses: TestBed.inject(AddressProvider), request };
}

describe('AddressProvider', () => {
  it('ends an earlier search, but not the lookup of a code', async () => {
    const { addresses, request } = setUp();
    const position = addresses.getCoordinatesByGescal('28 079');
    const earlier = addresses.getData('Mad', 'Madrid', '');
    void addresses.getData('May', 'Madrid', 'L1');
    await expect(earlier).rejects.toBeInstanceOf(SearchOvertaken);
    request('text=May&stateOrProvince=Madrid&wzqIDsource=L1');
    request('wzqIDsource=28%20079&').flush([coded('COORD_X', '-3.7')]);
    expect(await position).toEqual({ longitude: '-3.7', latitude: null });
  });

  it.each([
    ['a building', [{ postCode: '28013' }], '28013'],
    ['nothing', [], undefined],
    ['an error in a list’s place', { error: { code: 3 } }, 'unknown'],
    ['a building without a post code', [{}], 'unknown'],
  ])('knows no such number only when the register says so: %s', async (_, answer, expected) => {
    const { addresses, request } = setUp();
    const found = addresses.getPostCode('L1', 'S1', '12').catch(() => 'unknown');
    request('streetNr=12').flush(answer);
    expect(await found).toBe(expected);
  });

  it('takes the exact candidate of a check', async () => {
    const { addresses, request } = setUp();
    const checked = addresses.postData({ ...address, postCode: '' });
    const check = request('address/check');
    expect(check.request.body).not.toHaveProperty('postCode');
    check.flush({
      addresses: [coded('ARVATO', 'near'), coded('ARVATO', 'exact', { wzqAccuracy: '0', city: 'GETAFE' })],
    });
    expect(await checked).toMatchObject({ arvato: 'exact', locality: 'GETAFE' });
  });

  it.each([[[]], [[coded('gescal', '')]], [{ error: { code: 3 } }]])('finds no gescal code in %j', async (answer) => {
    const { addresses, request } = setUp();
    const gescal = addresses.getGescalByArvato(address, 'A1');
    request('streetName=PEZ%20%26%20C%C3%8DA&streetType=calle&').flush(answer);
    await expect(gescal).rejects.toThrow();
  });
});
