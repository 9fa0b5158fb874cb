/*
 * Asks for the list of actions for one customer with a single GET and turns the entries of the
 * answer into NbaModel objects. The class keeps no list itself: a call builds its query from the
 * two arguments, and the result goes straight to the caller as a promise.
 */
import { Injectable, inject } from '@angular/core';
import { injectApiLayerHeaders } from '@app/shell/http/api-layer-headers';
import { EndPointId } from '@app/shell/http/endpoints';
import { ResourceClient } from '@app/shell/http/resource-client';
import { NBA_POMEL_API, NBA_POMEL_ID } from '@app/shell/http/resource-paths';
import { readList } from '@app/shell/json/read-json';
import { NbaModel } from './nba.model';

/** The resource serves the call centre too, and wants these keys from everybody. */
const NO_AGENT = { loginAgent: '', profile: '', idCall: '', uccid: '' };

@Injectable({ providedIn: 'root' })
export class NbaProvider {
  private readonly resource = inject(ResourceClient);
  private readonly headers = injectApiLayerHeaders();

  getListNba(customerId: string, documentId: string): Promise<NbaModel[]> {
    return this.resource.get({
      serviceId: NBA_POMEL_ID,
      path: `${NBA_POMEL_API}nbas`,
      endpoint: EndPointId.MICROSERVICES_OPENAPI,
      query: { channel: 'movilizado', idClient: customerId, idDocumentClient: documentId, ...NO_AGENT },
      headers: this.headers(),
      mock: { suffix: 'Get' },
      // Entries go through the NbaModel constructor, which reads them field by field, so the raw
      // JSON ends here.
      read: (body) => readList(body, (action) => new NbaModel(action)),
    });
  }
}
