import { Injectable, inject } from '@angular/core';
import { RelatedPartyRequestModel } from '@app/domain/orders/related-party-request.model';
import { injectApiLayerHeaders } from '@app/shell/http/api-layer-headers';
import { EndPointId } from '@app/shell/http/endpoints';
import { isRefusal } from '@app/shell/http/refusal';
import { ResourceClient } from '@app/shell/http/resource-client';
import { FRIEND_PLAN, FRIEND_PLAN_ID } from '@app/shell/http/resource-paths';
import { readRecord } from '@app/shell/json/read-json';
import { FriendPlanIndividualModel, FriendPlanResponseModel, readIndividual } from './friend-plan.model';

/** By these codes the backend says that there are none. */
const NO_DISCOUNTS: unknown[] = [1, 5];

/** The referral scheme: a customer invites friends, and both get discounts. `documentId` is the customer's own. */
@Injectable({ providedIn: 'root' })
export class FriendPlanProvider {
  private readonly resource = inject(ResourceClient);
  private readonly headers = injectApiLayerHeaders();

  getData(documentId: string): Promise<FriendPlanResponseModel> {
    return this.resource.get({
      ...this.requestFor(documentId),
      path: `${FRIEND_PLAN}/individual/$1`,
      values: [documentId],
      read: (body) => new FriendPlanResponseModel(body),
      isSuccess: ({ error }) => error.isOk || NO_DISCOUNTS.includes(error.code),
    });
  }

  /** Where the customer stands as a guest; nothing for one whom nobody invited. */
  getDataCheckIndividual(documentId: string): Promise<FriendPlanIndividualModel | undefined> {
    return this.resource.get({
      ...this.requestFor(documentId),
      path: `${FRIEND_PLAN}/checkIndividual/$1`,
      values: [documentId],
      key: 'checkIndividual',
      retries: 0,
      mock: { suffix: 'check' },
      read: (body) => (readRecord(body)['individual'] ? readIndividual(body['individual']) : undefined),
      isSuccess: (individual, body) => !!individual || !isRefusal(body),
    });
  }

  /** The guest names who invited them. */
  async postData(documentId: string, inviterDocument: string, inviterNumber: string): Promise<void> {
    const parties = [
      new RelatedPartyRequestModel('', 'INVITADO', documentId),
      new RelatedPartyRequestModel(inviterNumber, 'INVITANTE', inviterDocument),
    ];
    try {
      await this.resource.post({
        ...this.requestFor(documentId),
        path: `${FRIEND_PLAN}/individual`,
        body: { relatedParty: parties.map((party) => party.toJson()) },
        mock: { suffix: 'Post' },
      });
    } finally {
      // A post that got no answer may have arrived.
      this.resource.cleanAll(FRIEND_PLAN_ID);
    }
  }

  private requestFor(documentId: string) {
    return {
      serviceId: FRIEND_PLAN_ID,
      endpoint: EndPointId.MICROSERVICES_OPENAPI,
      headers: this.headers(documentId),
    };
  }
}
