import { HttpBackend, HttpClient, HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { firstValueFrom, timeout } from 'rxjs';
import { Json, JsonRecord, readList, readNumber, readRecord, readText } from '@app/shell/json/read-json';
import { addressHosts } from '../../../../environments/hosts';
import { NO_NUMBER, capitalizeWords, formatTownLabel } from '../tables/address-texts';
import { DwellingForm, createdDwelling, creationValues } from './new-dwelling';
import { PlaceParts } from './place-parts';
import {
  DomiqaAddressRecord,
  DomiqaChannelConfig,
  DomiqaDwelling,
  DomiqaOption,
  StreetOption,
  readAddress,
  readChannelConfig,
  readDwelling,
} from './records';

/** A failure whose message is for the user; without one they read the common text. */
export class AddressFailure extends Error {}

/** For an answer that holds nothing: to ask again would not help. */
export const NOT_FOUND = 'No encontramos esa dirección';

const TIMEOUT = 30000;
const CONTEXT = 'domiqaBack';
const TOWN_CONTEXT = 'domiqaBVVREST';
const GUIDED = 'consulta_guiada';
const CANDIDATES = 3;

/** Some of the backend's paths don't read "+" as a blank. */
type Blank = '+' | '%20';
type Query = Record<string, string | number | undefined>;

const failureOf = (answer: JsonRecord) => new AddressFailure(readText(answer['errorDesc']));

function listOf<T>(answer: JsonRecord, name: string, read: (entry: Json) => T): T[] {
  if (!Array.isArray(answer[name])) throw failureOf(answer);
  return readList(answer[name], read);
}

/** The backend tells its errors in JSON, under any status. */
function bodyOf(failure: unknown): Json {
  const body: unknown = failure instanceof HttpErrorResponse && failure.status >= 400 ? failure.error : undefined;
  if (readRecord(body) !== body) throw failure;
  return body;
}

const withoutAccents = (text: string) => text.normalize('NFD').replace(/[\u0300\u0301]/g, '');

/**
 * The address register, for one search on a page. It goes around the app's own client, which would show the session
 * to an outside host and repeat a failed GET: the creation of a dwelling is one.
 */
@Injectable()
export class DomiqaApiService {
  /** Loaded before any screen is shown. */
  canalConfig: DomiqaChannelConfig = readChannelConfig({}, '');
  private readonly http = new HttpClient(inject(HttpBackend));
  private host?: string;

  setApiUrl(environment: string): void {
    this.host = addressHosts[environment];
  }

  async getCanalConfig(canal: string): Promise<DomiqaChannelConfig> {
    const { data } = await this.get('parametros_canal', { canal, grupo: 'componente' }, '+');
    if (readRecord(data) !== data) throw new AddressFailure();
    return (this.canalConfig = readChannelConfig(data, canal));
  }

  /** The streets that a place may mean, the likeliest first. */
  async consultarDireccion({ provincia, poblacion, via, numero }: PlaceParts): Promise<DomiqaAddressRecord[]> {
    const query = { provincia, poblacion, nombreVia: via, numero: numero || NO_NUMBER, numResultados: CANDIDATES };
    const answer = await this.ask('busqueda_google', query, '+');
    if (readNumber(answer['errorCode'], -1) !== 0) throw failureOf(answer);
    return listOf(answer, 'vias', (entry) => readAddress(entry, provincia, 0)).filter(({ via }) => via);
  }

  /** A number in a street that the place lookup has found. */
  getAddress({ codPob, codVia, provincia }: DomiqaAddressRecord, numero: string): Promise<DomiqaAddressRecord> {
    return this.findNumber({ codigoPob: codPob, codigoVia: codVia, numero }, provincia, '+');
  }

  consultaPortalesArvato(
    codigoPob: string,
    codigoVia: string,
    numero: string,
    provincia: string,
  ): Promise<DomiqaAddressRecord> {
    return this.findNumber({ codigoPob, codigoVia, numero }, provincia, '%20');
  }

  async consultaPoblacion(provincia: string, poblacion: string): Promise<DomiqaOption[]> {
    return listOf(await this.ask(GUIDED, { provincia, poblacion }), 'poblaciones', (town) => ({
      value: readText(town.codigoPob),
      name: formatTownLabel(readText(town.nombrePob), readText(town.nombreMun)),
    }));
  }

  async consultaVia(codigoPob: string, nombreVia: string): Promise<StreetOption[]> {
    return listOf(await this.ask(GUIDED, { codigoPob, tipoVia: '', nombreVia }), 'vias', (street) => ({
      value: readText(street.codigoVia),
      name: capitalizeWords(`${readText(street.tipoVia)} ${readText(street.via)}`),
      tipoViaG: readNumber(street.tipoViaG),
      tipoVia: readText(street.tipoVia),
    }));
  }

  /** The numbers of a street, of which the first code is the street's own or its town's. Some streets have none. */
  async consultaPortalesGescal(codigoGescal: string, codigoVia: string): Promise<DomiqaOption[]> {
    const answer = await this.ask('consulta_portales_gescal', { codigoGescal, codigoVia: codigoVia || undefined });
    const numbers = listOf(answer, 'listaPortales', (number) => readText(number)).filter(Boolean);
    return numbers.map((number) => ({ value: number, name: number }));
  }

  async consultarViviendas({ codViaArvato, numero }: DomiqaAddressRecord): Promise<DomiqaDwelling[]> {
    return listOf(
      await this.ask('consulta_vertical', { codigoArvato: codViaArvato, numero }),
      'viviendas',
      readDwelling,
    );
  }

  /** The code of the town that fits the name best; empty when none does. */
  async getCodigoPoblacion(provincia: string, poblacion: string): Promise<string> {
    const answer = await this.get('busqueda_poblacion', { provincia, poblacion }, '+', TOWN_CONTEXT);
    const towns = readList(answer['poblaciones'], (town) => ({
      code: readText(town.codPoblacion),
      score: readNumber(town.score),
    }));
    return towns.sort((one, other) => other.score - one.score)[0]?.code ?? '';
  }

  async crearVivienda(address: DomiqaAddressRecord, form: DwellingForm): Promise<DomiqaDwelling> {
    const values = creationValues(address, form);
    const answer = await this.get('crear_vivienda_origen', { ...values, origen: this.canalConfig.canal }, '%20');
    const identifiers = readDwelling(answer);
    if (!identifiers.gescal37) throw failureOf(answer);
    return createdDwelling(identifiers, values);
  }

  private async findNumber(query: Query, provincia: string, blank: Blank): Promise<DomiqaAddressRecord> {
    const answer = await this.ask(GUIDED, query, blank);
    const read = (entry: Json) => readAddress(entry, withoutAccents(provincia), readNumber(answer['errorCode']));
    const [address] = listOf(answer, 'vias', read);
    if (!address?.via) throw new AddressFailure(readText(answer['errorDesc']) || NOT_FOUND);
    return address;
  }

  private ask(path: string, query: Query, blank: Blank = '%20'): Promise<JsonRecord> {
    return this.get(path, { ...query, origin: this.canalConfig.canal }, blank);
  }

  private async get(path: string, query: Query, blank: Blank, context = CONTEXT): Promise<JsonRecord> {
    if (!this.host) throw new AddressFailure();
    const values = new URLSearchParams(Object.entries(query).map(([key, value]) => [key, String(value ?? null)]));
    const url = `${this.host}${context}/${path}?${values.toString().replaceAll('+', blank)}`;
    return readRecord(await firstValueFrom(this.http.get(url).pipe(timeout(TIMEOUT))).catch(bodyOf));
  }
}
