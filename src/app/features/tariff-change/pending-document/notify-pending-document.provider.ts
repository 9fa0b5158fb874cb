import { Injectable, inject } from '@angular/core';
import { EndPointId } from '@app/shell/http/endpoints';
import { ResourceClient } from '@app/shell/http/resource-client';
import { NOTIFYPENDINGDOCUMENT_API, NOTIFYPENDINGDOCUMENT_ID } from '@app/shell/http/resource-paths';
import { readRecord, readText } from '@app/shell/json/read-json';

interface PendingDocumentStatusModel {
  /** "Ok", "EN CURSO" or "NO APLICA"; "" when the answer names none. */
  readonly state: string;
  /** What its PDF is asked for by; "" until there is one. */
  readonly gedDocumentId: string;
}

/** How far the backend is with the contract of a commercial act. */
@Injectable({ providedIn: 'root' })
export class NotifyPendingDocumentProvider {
  private readonly resource = inject(ResourceClient);

  /** Rejects when the document has failed. */
  async getDataNotifyPendingDocument(
    crmProcessId: string,
    sourceSystemCode: string,
    userId: string,
    hash: string,
  ): Promise<PendingDocumentStatusModel> {
    const body = await this.resource.get({
      serviceId: NOTIFYPENDINGDOCUMENT_ID,
      endpoint: EndPointId.MICROSERVICES_OPENAPI,
      path: `${NOTIFYPENDINGDOCUMENT_API}pendingDocumentStatus?crmProcessId=$1&hash1=$2&sourceSystemCode=$3&userId=$4`,
      values: [crmProcessId, hash, sourceSystemCode, userId],
      secret: true,
      read: (body) => body,
    });
    const answer = readRecord(body);
    if (!body || answer['state'] === 'KO') throw new Error('The document could not be written.');
    return { state: readText(answer['state']), gedDocumentId: readText(answer['gedDocumentId']) };
  }
}
