import { Injectable, inject } from '@angular/core';
import { SessionDataProvider } from '@app/customer/session-data/session-data.provider';
import { formatDate } from '@app/shell/format/dates';
import { withoutFirstDash } from '@app/shell/format/documents';
import { ResourceClient } from '@app/shell/http/resource-client';
import { INTERACTION_API, INTERACTION_SERVICE_ID, MICROSERVICES_BRAND } from '@app/shell/http/resource-paths';
import { InteractionResponseModel } from './interaction-response.model';

export enum InteractionQueryType {
  /** When the customer was last invited to switch notifications on. */
  FOMENTO_NOTIFICACIONES = 'fomentoNotificaciones',
}

const TIMEOUT = 30000;

const keyOf = (type: string, document: string, publicKey: string, queryType: InteractionQueryType) =>
  type + document + publicKey + queryType;

/** The backend's record of the contacts between the customer and the operator. */
@Injectable({ providedIn: 'root' })
export class InteractionProvider {
  private readonly resource = inject(ResourceClient);
  private readonly session = inject(SessionDataProvider);

  /** Resolves with every answer, whatever its error code. */
  getData(
    type: string,
    documentId: string,
    publicKey: string,
    queryType: InteractionQueryType,
  ): Promise<InteractionResponseModel> {
    const document = withoutFirstDash(documentId);
    return this.resource.get({
      serviceId: INTERACTION_SERVICE_ID,
      path: `${INTERACTION_API}interaction/$1/$2`,
      values: [type, document],
      query: { brand: MICROSERVICES_BRAND, publicKey, queryType },
      key: keyOf(type, document, publicKey, queryType),
      timeout: TIMEOUT,
      mock: { suffix: 'Get' },
      read: (body) => new InteractionResponseModel(body),
    });
  }

  /** Records that the customer was invited today to switch notifications on. */
  async postDataInteractionFomento(type: string, documentId: string): Promise<InteractionResponseModel> {
    const document = withoutFirstDash(documentId);
    const answer = await this.resource.post({
      serviceId: INTERACTION_SERVICE_ID,
      path: `${INTERACTION_API}interaction/$1`,
      values: [type],
      body: {
        id: document,
        name: 'FOMENTO_NOTIFICACIONES',
        wzqModifyDate: formatDate(new Date(), 'DD/MM/YYYY'),
      },
      timeout: TIMEOUT,
      mock: { remote: true },
      read: (body) => new InteractionResponseModel(body),
    });
    const query = keyOf(type, document, '', InteractionQueryType.FOMENTO_NOTIFICACIONES);
    this.resource.clean(INTERACTION_SERVICE_ID, query);
    this.session.cleanCustomerViewSessionData();
    return answer;
  }
}
