import { Injectable, inject } from '@angular/core';
import { injectApiLayerHeaders } from '@app/shell/http/api-layer-headers';
import { EndPointId } from '@app/shell/http/endpoints';
import { HttpDefaultClientProvider } from '@app/shell/http/http-default-client.provider';
import { isRefusal } from '@app/shell/http/refusal';
import { ResourceClient } from '@app/shell/http/resource-client';
import {
  ADDRESS_API,
  ADDRESS_SERVICE_ID,
  MICADDRESSHEAVY_API,
  MICADDRESS_API,
  MICROSERVICES_BRAND,
} from '@app/shell/http/resource-paths';
import { readRecord } from '@app/shell/json/read-json';
import {
  AddressCheckResult,
  AddressCoordinates,
  AddressModel,
  StreetAddress,
  externalIdOf,
  readAddresses,
  readNormalisedAddress,
} from './address.model';

/** A later search took this one's place. It says nothing about the address. */
export class SearchOvertaken extends Error {}

const TIMEOUT = 15000;
/** Begins the keys of the searches, which cancel each other and nothing else. */
const SEARCH = 'search';

/** The backend that knows Spain's towns, streets and buildings. None of its answers is kept. */
@Injectable({ providedIn: 'root' })
export class AddressProvider {
  private readonly resource = inject(ResourceClient);
  private readonly http = inject(HttpDefaultClientProvider);
  private readonly headers = injectApiLayerHeaders();

  /** The towns of a province, by its name, that fit the text; given the id of a town, its streets. */
  getData(text: string, province: string, localityId: string): Promise<AddressModel[]> {
    const query = { text, stateOrProvince: province, ...(localityId && { wzqIDsource: localityId }) };
    return this.search(query, localityId ? 'Street' : 'Locality');
  }

  /** None when the street has no such number. Rejects when the register doesn't tell. */
  async getPostCode(localityId: string, streetId: string, streetNr: string): Promise<string | undefined> {
    // The backend does want the town under this name.
    const found = await this.search({ stateOrProvince: localityId, wzqIDsource: streetId, streetNr }, 'Street');
    if (found.length && !found[0].postCode) throw new Error('a building without a post code');
    return found[0]?.postCode;
  }

  /** The id by which later searches name this town or street. */
  getExternalIdByAddress(address: AddressModel): string {
    return address.wzqAddressExternalId[0]?.externalId ?? '';
  }

  /** The address as the register writes it. Rejects when it knows none like it. */
  async postData(address: StreetAddress): Promise<AddressCheckResult> {
    const found = await this.resource.post({
      ...this.openApi(`${MICADDRESS_API}address/check`, 'Post'),
      body: {
        streetNr: address.number,
        streetName: address.street,
        city: address.locality,
        stateOrProvince: address.province,
        streetType: address.streetType,
        ...(address.postCode && { postCode: address.postCode }),
      },
      read: (body) => readNormalisedAddress(readRecord(body)['addresses']),
      isSuccess: (known, body) => !!known || !isRefusal(body),
    });
    if (!found) throw new Error('no such address');
    return {
      province: found.stateOrProvince,
      locality: found.city,
      streetType: found.streetType,
      street: found.streetName,
      number: found.streetNr,
      postCode: found.postCode,
      arvato: externalIdOf(found, 'ARVATO'),
    };
  }

  /** The code by which operators name a building. Rejects when it has none. */
  async getGescalByArvato(address: StreetAddress, arvatoCode: string): Promise<string> {
    const found = await this.resource.get({
      ...this.openApi(`${MICADDRESS_API}address`, 'coordinates'),
      query: {
        brand: 'tamsel',
        'wzqAddressExternalId.refId': 'arvatoCode',
        'wzqAddressExternalId.externalId': arvatoCode,
        streetNr: address.number,
        streetName: address.street,
        streetType: address.streetType.toLowerCase(),
        postcode: address.postCode ?? '',
        city: address.locality,
        stateOrProvince: address.province,
        locality: address.locality,
      },
      read: readNormalisedAddress,
    });
    const gescal = externalIdOf(found, 'gescal');
    if (!gescal) throw new Error('no gescal code');
    return gescal;
  }

  /** Both are null for a building whose position nobody knows. */
  async getCoordinatesByGescal(gescal: string): Promise<AddressCoordinates> {
    const found = await this.resource.get({
      ...this.openApi(`${MICADDRESSHEAVY_API}address`, 'coordinates'),
      query: { brand: MICROSERVICES_BRAND, wzqIDsource: gescal, operation: 'consultaCoord' },
      read: readNormalisedAddress,
    });
    return { longitude: externalIdOf(found, 'COORD_X'), latitude: externalIdOf(found, 'COORD_Y') };
  }

  /** Only the latest search is of interest: one that is still under way rejects with `SearchOvertaken`. */
  private search(query: Record<string, string>, sample: string): Promise<AddressModel[]> {
    this.http.cancelHttpSubscriptionContainsKey(ADDRESS_SERVICE_ID + SEARCH);
    return new Promise((resolve, reject) => {
      this.resource
        .get({
          serviceId: ADDRESS_SERVICE_ID,
          path: `${ADDRESS_API}address`,
          query: { brand: MICROSERVICES_BRAND, ...query },
          key: SEARCH,
          useCache: false,
          timeout: TIMEOUT,
          mock: { suffix: sample },
          read: readAddresses,
          onCancel: () => reject(new SearchOvertaken()),
        })
        .then(resolve, reject);
    });
  }

  private openApi(path: string, sample: string) {
    return {
      serviceId: ADDRESS_SERVICE_ID,
      endpoint: EndPointId.MICROSERVICES_OPENAPI,
      path,
      useCache: false,
      timeout: TIMEOUT,
      retries: 0,
      headers: this.headers(),
      mock: { suffix: sample },
    };
  }
}
