import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { mayor, selectedDoor } from '@testing/address-search';
import { capitalizeWords, formatAddressLine } from '../tables/address-texts';
import { DomiqaApiService } from './domiqa-api.service';
import { FLOOR_BY_NUMBER, FLOOR_BY_TYPE, emptyDwellingForm } from './new-dwelling';
import { DomiqaSelectedAddressModel } from './selected-address.model';

function setUp() {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting(), DomiqaApiService] });
  const api = TestBed.inject(DomiqaApiService);
  api.setApiUrl('PRO');
  return { api, next: () => TestBed.inject(HttpTestingController).expectOne(() => true) };
}

const identifiersOf = ({ wzqGeographicAddress: [address] }: DomiqaSelectedAddressModel) =>
  Object.fromEntries(address.externalIdentifier.map(({ name, value }) => [name, value]));

it('writes blanks as each path wants them, and takes the first of the best towns', async () => {
  const { api, next } = setUp();
  void api.consultaPoblacion('28', 'las rozas');
  expect(next().request.url).toBe('/callejero/domiqaBack/consulta_guiada?provincia=28&poblacion=las%20rozas&origin=');
  const code = api.getCodigoPoblacion('28', 'LAS ROZAS');
  const request = next();
  expect(request.request.url).toBe('/callejero/domiqaBVVREST/busqueda_poblacion?provincia=28&poblacion=LAS+ROZAS');
  request.flush({ poblaciones: [3, 7, 7].map((score, codPoblacion) => ({ score, codPoblacion })) });
  expect(await code).toBe('1');
});

it('creates a dwelling with codes of fixed widths, and puts it into words', async () => {
  const { api, next } = setUp();
  const entries = {
    tipoBloque: 'B',
    bloque: '2',
    portal: '1',
    letra: 'a',
    escalera: 'A',
    tipoPuerta: 'DCHA',
    puerta: 'b',
  };
  const created = api.crearVivienda(mayor, {
    ...emptyDwellingForm,
    ...entries,
    tipo: 'BA',
    numero: '3',
    tipoPlanta: FLOOR_BY_NUMBER,
  });
  const request = next();
  expect(Object.fromEntries(new URL(request.request.url, 'http://host').searchParams)).toEqual({
    gescal: '28079000000200005',
    arvato: '28079000002     5',
    bis: ' ',
    bloque: 'B 2',
    portal: ' 1',
    letra: 'A',
    escalera: 'A ',
    planta: '003',
    mano1: 'DCHA',
    mano2: 'B   ',
    origen: '',
  });
  request.flush({ gescal37: 'G37' });
  expect(await created).toMatchObject({
    gescal37: 'G37',
    bloque_TR: 'Bloque 2',
    puerta: ' 1',
    planta_TR: '3',
    mano1_TR: 'Derecha',
    mano2_TR: 'B',
  });
});

it.each([200, 500])('takes an error answer to a creation for a failure, under status %i', async (status) => {
  const { api, next } = setUp();
  const created = api.crearVivienda(mayor, { ...emptyDwellingForm, tipo: 'ba', tipoPlanta: FLOOR_BY_TYPE });
  const request = next();
  expect(request.request.url).toContain('planta=BA%20&');
  request.flush({ errorCode: 2, errorDesc: 'Ya existe' }, { status, statusText: 'any' });
  await expect(created).rejects.toThrow('Ya existe');
});

it('builds the selected address, and the empty one', () => {
  const selected = selectedDoor('B', { ...mayor, provincia: 'Vizcaya', numViviendas: 0 });
  expect(identifiersOf(selected)).toMatchObject({
    wzqINECityCode: '08019',
    wzqINESingularEntity: '280790001',
    numViviendas: '0',
    gescal37: 'G 3/B',
  });
  expect(selected.wzqGeographicAddress[0]).toMatchObject({
    stateOrProvince: 'Bizkaia',
    streetNr: '5',
    geographicSubAddress: [{ door: 'B   ', doorType: null }],
  });
  expect(Object.values(identifiersOf(new DomiqaSelectedAddressModel()))).toEqual(Array(7).fill('null'));
});

it('writes addresses for people', () => {
  expect(capitalizeWords('c/ de ÁVILA')).toBe('C/ De Ávila');
  expect(formatAddressLine({ ...mayor, numero: 999, poblacion: 'EL PARDO' })).toBe(
    'Calle Mayor, El Pardo (Madrid), 28013',
  );
});
