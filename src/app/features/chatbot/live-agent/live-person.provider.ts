import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { injectApiLayerHeaders } from '@app/shell/http/api-layer-headers';
import { EndPointId } from '@app/shell/http/endpoints';
import { ResourceClient } from '@app/shell/http/resource-client';
import { BILLING_ACCOUNT_ID, COMMUNICATON_WITH_LIVEPERSON } from '@app/shell/http/resource-paths';
import { readRecord, readText } from '@app/shell/json/read-json';
import { toSafeAddress } from '@app/shell/native/system-browser';
import { within } from '@app/shell/within';
import { LivePersonAction, LivePersonRequestModel, LivePersonResponseModel, createRequest } from './live-person.model';

const TIMEOUT = 15_000;
const FILE_ACTION = 'rutaFicheroLivePerson';

const requestFor = (action: string) => ({
  serviceId: BILLING_ACCOUNT_ID,
  key: action,
  path: `${COMMUNICATON_WITH_LIVEPERSON}api/liveperson/${action}`,
  endpoint: EndPointId.MICROSERVICES_OPENAPI,
  timeout: TIMEOUT,
});

/** A request that the app cancels never settles, and the poll would never read again. */
const inTime = <T>(request: Promise<T>) => within(TIMEOUT + 1000, request);

/** The service behind which the live agents sit. */
@Injectable({ providedIn: 'root' })
export class LivePersonProvider {
  private readonly resource = inject(ResourceClient);
  private readonly utils = inject(AppUtilsProvider);
  private readonly headers = injectApiLayerHeaders();

  /** Rejects also when the answer reports an error. */
  sendLivePersonInformation(
    action: LivePersonAction,
    request: LivePersonRequestModel,
  ): Promise<LivePersonResponseModel> {
    return inTime(
      this.resource.post({
        ...requestFor(action),
        headers: this.headers(),
        body: createRequest(request),
        mock: { delay: 50 },
        read: (body) => new LivePersonResponseModel(body),
        isSuccess: ({ error }) => !error,
      }),
    );
  }

  /** Where a file that the agent sent is to be had. The address may expire, so it is asked for each time. */
  async fetchLivePersonDocumentUrl(conversationId: string, path: string): Promise<string> {
    const address = await inTime(
      this.resource.get({
        ...requestFor(FILE_ACTION),
        query: { conversationId, path },
        headers: environment.env.identityAuthEnabled ? undefined : this.utils.createHeaderQmx(),
        useCache: false,
        retries: 0,
        read: (body) => readText(readRecord(body)['fileDownloadURL']),
      }),
    );
    const safe = address && toSafeAddress(address);
    if (!safe) throw new Error('Invalid response: Missing or invalid fileDownloadURL');
    return safe;
  }
}
