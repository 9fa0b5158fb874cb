import { Injectable, inject } from '@angular/core';
import { SessionDataProvider } from '@app/customer/session-data/session-data.provider';
import { formatDate } from '@app/shell/format/dates';
import { withoutFirstDash } from '@app/shell/format/documents';
import { isRefusal } from '@app/shell/http/refusal';
import { ResourceClient, ResourceWrite } from '@app/shell/http/resource-client';
import {
  INTERACTION_API,
  INTERACTION_SERVICE_ID,
  MICROSERVICES_BRAND,
  PRODUCT_ORDERING_SERVICE_ID,
} from '@app/shell/http/resource-paths';
import { Json } from '@app/shell/json/read-json';
import { FeedBackRequest, InteractionRequestModel, UnsubscribeReason } from './interaction-request.model';
import { InteractionResponseModel } from './interaction-response.model';

export enum InteractionQueryType {
  /** A fault of the network that touches a line. */
  MASSIVE_INCIDENCE = 'MASSIVE_INCIDENCE',
  /** Promotions and contests that a line has answered. */
  CUSTOMER_CONTACT = 'CUSTOMER_CONTACT',
  /** Requests to move to fibre. Code 5 says that there is none. */
  MIGRATION = 'migration',
  /** Cancellations that have a date already. */
  FECHA_PLANIFICADA_BAJA = 'fechaPlanificadaBaja',
  /** When the customer was last invited to switch notifications on. Code 7 says never. */
  FOMENTO_NOTIFICACIONES = 'fomentoNotificaciones',
}

/** The type of what is about no kind of line. Others are "fixed", "mobile" and the texts of the CMS profiles. */
export enum InteractionScope {
  ALL = 'all',
}

const TIMEOUT = 30000;
/** By these codes the backend says that it has a record (6), or none. */
const TELLING_CODES: unknown[] = [5, 6, 7];
const tellsOfRecord = ({ interactions, error }: InteractionResponseModel, body: Json) =>
  !isRefusal(body) || interactions.length > 0 || TELLING_CODES.includes(error.code);
const UNSUBSCRIBE_REQUEST = 'BAJA_ANTICIPADA';
/** What the backend wants in place of an empty detail. */
const NO_DETAIL = '-';

const keyOf = (type: string, documentId: string, publicKey: string, queryType: InteractionQueryType) =>
  type + withoutFirstDash(documentId) + publicKey + queryType;

/** The backend's record of the contacts between the customer and the operator. */
@Injectable({ providedIn: 'root' })
export class InteractionProvider {
  private readonly resource = inject(ResourceClient);
  private readonly session = inject(SessionDataProvider);

  getData(
    type: string,
    documentId: string,
    publicKey: string,
    queryType: InteractionQueryType,
  ): Promise<InteractionResponseModel> {
    return this.resource.get({
      serviceId: INTERACTION_SERVICE_ID,
      path: `${INTERACTION_API}interaction/$1/$2`,
      values: [type, withoutFirstDash(documentId)],
      query: { brand: MICROSERVICES_BRAND, publicKey, queryType },
      key: keyOf(type, documentId, publicKey, queryType),
      timeout: TIMEOUT,
      mock: { suffix: 'Get' },
      read: (body) => new InteractionResponseModel(body),
      isSuccess: tellsOfRecord,
    });
  }

  /** Drops the kept answer of the query with the same arguments. */
  clean(type: string, documentId: string, publicKey: string, queryType: InteractionQueryType): void {
    this.resource.clean(INTERACTION_SERVICE_ID, keyOf(type, documentId, publicKey, queryType));
  }

  cleanAll(): void {
    this.resource.cleanAll(INTERACTION_SERVICE_ID);
  }

  /** Drops the customer view and the orders, which an interaction may change. The queries above are the caller's. */
  async postInteraction(type: string, request: InteractionRequestModel): Promise<InteractionResponseModel> {
    const answer = await this.post(type, request.toJson(), { query: { brand: MICROSERVICES_BRAND } });
    this.forgetCustomer();
    return answer;
  }

  /** Calls something off: a line's order by its number, or an earlier interaction by its id. */
  postCancel(
    id: string,
    phoneNumber: string | null,
    type: string,
    name: string,
    interactionId = '',
  ): Promise<InteractionResponseModel> {
    const relatedPublicKey = phoneNumber ? { id: phoneNumber, name: 'PublicKey' } : undefined;
    const relatedEntity = interactionId ? [{ id: interactionId }] : [];
    return this.postInteraction(type, new InteractionRequestModel({ id, name, relatedPublicKey, relatedEntity }));
  }

  /** Records that the customer was invited today to switch notifications on. */
  async postDataInteractionFomento(type: string, documentId: string): Promise<InteractionResponseModel> {
    const body = {
      id: withoutFirstDash(documentId),
      name: 'FOMENTO_NOTIFICACIONES',
      wzqModifyDate: formatDate(new Date()),
    };
    const answer = await this.post(type, body, { mock: { remote: true }, isSuccess: tellsOfRecord });
    this.clean(type, documentId, '', InteractionQueryType.FOMENTO_NOTIFICACIONES);
    this.forgetCustomer();
    return answer;
  }

  postDataFeedBack(request: FeedBackRequest): Promise<InteractionResponseModel> {
    return this.post(InteractionScope.ALL, {
      id: request.id ?? '',
      name: 'FEEDBACK',
      reason: request.reason,
      reasonDetail: request.reasonDetail || NO_DETAIL,
      wzqReasonSubdetail: request.wzqReasonSubdetail,
      wzqAccion: request.wzqAccion || NO_DETAIL,
    });
  }

  /** Why the customer has cancelled a TV channel. */
  postDataFeedBackCancelChannel(reason: string, reasonDetail: string): Promise<InteractionResponseModel> {
    const body = { id: '', name: 'FEEDBACK_BAJA_CANAL', reason, reasonDetail: reasonDetail || NO_DETAIL };
    return this.post(InteractionScope.ALL, body);
  }

  /** Asks to cancel the lines; the operator calls `contactNumber` about it. */
  postDataUnsubscribe(
    lines: readonly string[],
    contactNumber: string,
    { reason, reasonDetail, wzqMarca = '', wzqReasonSubdetail = '' }: UnsubscribeReason,
  ): Promise<InteractionResponseModel> {
    return this.post(InteractionScope.ALL, {
      id: '',
      name: UNSUBSCRIBE_REQUEST,
      reason,
      reasonDetail: reasonDetail || NO_DETAIL,
      wzqMarca,
      wzqReasonSubdetail,
      telephoneNumber: [{ id: lines.join(','), number: contactNumber }],
    });
  }

  /** Gives a request to cancel another number to call. */
  postDataUnsubscribeContact(id: string, contactNumber: string): Promise<InteractionResponseModel> {
    const body = { id, name: UNSUBSCRIBE_REQUEST, telephoneNumber: [{ number: contactNumber }] };
    return this.post(InteractionScope.ALL, body);
  }

  private post(
    type: string,
    body: object,
    more: Pick<ResourceWrite<InteractionResponseModel>, 'query' | 'mock' | 'isSuccess'> = {},
  ): Promise<InteractionResponseModel> {
    return this.resource.post({
      serviceId: INTERACTION_SERVICE_ID,
      path: `${INTERACTION_API}interaction/$1`,
      values: [type],
      body,
      timeout: TIMEOUT,
      mock: { suffix: 'Post_', delay: 2500 },
      read: (answer) => new InteractionResponseModel(answer),
      ...more,
    });
  }

  private forgetCustomer(): void {
    this.session.cleanCustomerViewSessionData();
    this.resource.cleanAll(PRODUCT_ORDERING_SERVICE_ID);
  }
}
