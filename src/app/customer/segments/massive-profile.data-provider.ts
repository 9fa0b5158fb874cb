import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { isLandLine } from '@app/shell/format/phones';
import { injectApiLayerHeaders } from '@app/shell/http/api-layer-headers';
import { EndPointId } from '@app/shell/http/endpoints';
import { ResourceClient } from '@app/shell/http/resource-client';
import { MASSIVE_PROFILE_API, MASSIVE_PROFILE_SERVICE_ID, MICROSERVICES_BRAND } from '@app/shell/http/resource-paths';
import { expiryOf } from '@app/shell/http/session-expiry';
import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';
import { EnvironmentId } from '../../../environments/environment.model';

/** Every line change waits for the segments, so they get little time and are kept long. */
const CACHE_TIME = 6000000;

/** Asks which marketing segments a customer or one of their lines belongs to. */
@Injectable({ providedIn: 'root' })
export class MassiveProfileDataProvider {
  private readonly resource = inject(ResourceClient);
  private readonly headers = injectApiLayerHeaders();

  getCustomApiTimeout(): number {
    return environment.env.enpointId === EnvironmentId.IC ? 8000 : 2500;
  }

  /** The names of the segments; none when the service fails. Without a phone number, those of the customer. */
  async getSegmentNames(document: string, phoneNumber = ''): Promise<string[]> {
    const access = !phoneNumber ? 'NIF_CIF' : isLandLine(phoneNumber) ? 'LANDLINE' : 'MSISDN';
    const line = phoneNumber ? `/${access.toLowerCase()}/$3` : '';
    const request = {
      serviceId: MASSIVE_PROFILE_SERVICE_ID,
      path: `${MASSIVE_PROFILE_API}/docid/$1/accesstype/$2/brand/${MICROSERVICES_BRAND}${line}/profiletype/full`,
      values: [document, access, phoneNumber],
      endpoint: EndPointId.MICROSERVICES_OPENAPI,
      cacheTime: CACHE_TIME,
      timeout: this.getCustomApiTimeout(),
      retries: 0,
      headers: this.headers(document),
      read: readSegmentNames,
    };
    try {
      return await this.resource.get(request);
    } catch (failure) {
      if (isWorthRemembering(failure)) this.resource.remember(request, {});
      return [];
    }
  }

  /** Drops what is known of the customer and of their lines. */
  clean(document: string): void {
    this.resource.clean(MASSIVE_PROFILE_SERVICE_ID, document);
  }

  cleanAll(): void {
    this.resource.cleanAll(MASSIVE_PROFILE_SERVICE_ID);
  }
}

/** A service that keeps silent would make every page wait; one that refuses at once may be asked again. */
const isWorthRemembering = (failure: unknown): boolean =>
  failure instanceof HttpErrorResponse && ![400, 500].includes(failure.status) && !expiryOf(failure.error);

function readSegmentNames(json: Json): string[] {
  const profile = readRecord(readRecord(json)['profile']);
  const subProfile = readText(profile['customerSeoSubProfile']);
  const targets = [profile['contractTarget'], profile['customerTarget']].flatMap((list) =>
    readList(list, (target) => readText(readRecord(target)['targetSeo'])),
  );
  return subProfile ? [subProfile, ...targets] : targets;
}
