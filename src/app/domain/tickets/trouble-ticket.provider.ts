import { Injectable, inject } from '@angular/core';
import { injectApiLayerHeaders } from '@app/shell/http/api-layer-headers';
import { EndPointId } from '@app/shell/http/endpoints';
import { ResourceClient } from '@app/shell/http/resource-client';
import { TROUBLE_TICKET_API, TROUBLE_TICKET_ID } from '@app/shell/http/resource-paths';
import { readRecord, readText } from '@app/shell/json/read-json';
import { RemedyTicketParams, createRequestParamsPostRemedy } from './trouble-ticket-request';
import { TroubleTicketListModel } from './trouble-ticket.model';

const address = { serviceId: TROUBLE_TICKET_ID, path: TROUBLE_TICKET_API, endpoint: EndPointId.MICROSERVICES_OPENAPI };

/** The technical issues of a line and the expedients of a customer. */
@Injectable({ providedIn: 'root' })
export class TroubleTicketProvider {
  private readonly resource = inject(ResourceClient);
  private readonly headers = injectApiLayerHeaders();

  /** The technical issues of a line. */
  getData(phoneNumber: string, ticketCategory = 'individual'): Promise<TroubleTicketListModel> {
    return this.resource.get({
      ...address,
      query: {
        type: 'technicalIssue',
        'relatedEntity.characteristic.name': 'PhoneNumber',
        'relatedEntity.characteristic.value': phoneNumber,
        ticketCategory,
      },
      key: phoneNumber + ticketCategory,
      read: (body) => new TroubleTicketListModel(body),
    });
  }

  /** The expedients of a customer. */
  getCycleStatusData(customerId: string): Promise<TroubleTicketListModel> {
    return this.resource.get({
      ...address,
      query: { type: 'expedient', 'relatedParty.id': customerId },
      key: customerId,
      headers: this.headers(),
      read: (body) => new TroubleTicketListModel(body),
    });
  }

  /** Opens a technical issue, which the next read of its line shows. The id is empty when the answer names none. */
  async postData(facts: RemedyTicketParams): Promise<{ id: string }> {
    try {
      return await this.resource.post({
        ...address,
        // Not the id of the queries: no sample stands in for a new ticket.
        serviceId: TROUBLE_TICKET_API,
        body: createRequestParamsPostRemedy(facts),
        headers: this.headers(),
        read: (body) => ({ id: readText(readRecord(body)['id']) }),
      });
    } finally {
      this.clean(facts.landlineNumber);
    }
  }

  /** Drops the kept technical issues of the line; without a category, those of all. */
  clean(phoneNumber: string, ticketCategory = ''): void {
    this.resource.clean(TROUBLE_TICKET_ID, phoneNumber + ticketCategory);
  }

  cleanAll(): void {
    this.resource.cleanAll(TROUBLE_TICKET_ID);
  }

  /** Drops the kept expedients of the customer. */
  cleanStatus(customerId: string): void {
    this.resource.clean(TROUBLE_TICKET_ID, customerId);
  }
}
