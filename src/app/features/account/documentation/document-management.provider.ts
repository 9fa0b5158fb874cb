import { Injectable, inject } from '@angular/core';
import { injectApiLayerHeaders } from '@app/shell/http/api-layer-headers';
import { EndPointId } from '@app/shell/http/endpoints';
import { isRefusal } from '@app/shell/http/refusal';
import { ResourceClient } from '@app/shell/http/resource-client';
import { DOCUMENTATION_API, DOCUMENTATION_SERVICE_ID, MICROSERVICES_BRAND } from '@app/shell/http/resource-paths';
import { readRecord, readText } from '@app/shell/json/read-json';
import { DocumentHeadersModel, DocumentationResponseModel, FileToSendModel } from './documentation.model';

const TIMEOUT = 40_000;
/** Base64 characters that a line of 1 Mbit/s carries in a millisecond, with some air. */
const SLOW_LINE = 100;

/** The customer's papers: those that the operator keeps for them, and those that they send. */
@Injectable({ providedIn: 'root' })
export class DocumentManagementProvider {
  private readonly resource = inject(ResourceClient);
  private readonly headers = injectApiLayerHeaders();

  /** `individualPublicId` is the customer's document without its dash. */
  getDocumentation(individualPublicId: string): Promise<DocumentationResponseModel> {
    return this.resource.get({
      // The read and the upload have a switch to sample mode each.
      serviceId: DOCUMENTATION_API,
      endpoint: EndPointId.MICROSERVICES_OPENAPI,
      path: `${DOCUMENTATION_API}?individualPublicId=$1&brand=$2`,
      values: [individualPublicId, MICROSERVICES_BRAND],
      retries: 0,
      headers: this.headers(),
      mock: { remote: true, id: DOCUMENTATION_API + individualPublicId },
      read: (body) => new DocumentationResponseModel(body),
    });
  }

  async postDocumentation(headers: DocumentHeadersModel, documents: readonly FileToSendModel[]): Promise<void> {
    await this.resource.post({
      serviceId: DOCUMENTATION_SERVICE_ID,
      endpoint: EndPointId.MICROSERVICES_APIFILE,
      path: DOCUMENTATION_API,
      headers,
      body: documents,
      // Photos need their time on the way out, before the backend's begins.
      timeout: TIMEOUT + JSON.stringify(documents).length / SLOW_LINE,
      mock: { suffix: 'Post' },
      read: (body) => readText(readRecord(body)['id']),
      isSuccess: (id, body) => id !== 'KO' && !isRefusal(body),
    });
    this.resource.cleanAll(DOCUMENTATION_API);
  }
}
