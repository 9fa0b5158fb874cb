/*
 * Reads the catalogue of purposes from the backend and turns each entry into a purpose. The
 * request names neither customer nor line, and a failed one isn't repeated.
 */
import { Injectable, inject } from '@angular/core';
import { injectApiLayerHeaders } from '@app/shell/http/api-layer-headers';
import { EndPointId } from '@app/shell/http/endpoints';
import { ResourceClient } from '@app/shell/http/resource-client';
import { BQTS_CATALOG_PURPOUSE_API, BQTS_CATALOG_PURPOUSE_ID } from '@app/shell/http/resource-paths';
import { readList, readRecord } from '@app/shell/json/read-json';
import { PurposeModel, readPurpose } from './purpose.model';

/** The purposes are the same for every customer and line. */
@Injectable({ providedIn: 'root' })
export class CatalogPurpouseProvider {
  private readonly resource = inject(ResourceClient);
  private readonly headers = injectApiLayerHeaders();

  getData(): Promise<PurposeModel[]> {
    return this.resource.get({
      serviceId: BQTS_CATALOG_PURPOUSE_ID,
      path: `${BQTS_CATALOG_PURPOUSE_API}purposes`,
      endpoint: EndPointId.MICROSERVICES_OPENAPI,
      timeout: 30000,
      retries: 0,
      headers: this.headers(),
      read: (body) => {
        const purposes = readRecord(body)['response'];
        // An answer without a list is a failure, so the caller can tell of it. An empty list
        // passes and means that there are no purposes.
        if (!Array.isArray(purposes)) throw new Error('the answer lacks the purposes');
        return readList(purposes, readPurpose);
      },
    });
  }
}
