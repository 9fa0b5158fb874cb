import { Injectable, inject } from '@angular/core';
import { answerKey } from '@app/domain/products/answer-key';
import { errorCodeOf, isRefusal } from '@app/shell/http/refusal';
import { ResourceClient } from '@app/shell/http/resource-client';
import { COMERCIAL_CAMPAIGN_API, COMERCIAL_CAMPAIGN_ID } from '@app/shell/http/resource-paths';
import { Json } from '@app/shell/json/read-json';
import { ComercialCampaignRootModel } from './comercial-campaign.model';

const BACKEND_FAULT = 500;

/** Customers without offers get a code; those from 500 on are the backend's own faults. */
const tellsOfNone = (body: Json) => (errorCodeOf(body) ?? BACKEND_FAULT) < BACKEND_FAULT;

/** The personal offers that the backend holds for the customer's lines. */
@Injectable({ providedIn: 'root' })
export class ComercialCampaignProvider {
  /** An offer has interrupted the customer already. That happens once in a run of the app, whoever signs in. */
  isShowCampaign = false;
  private readonly resource = inject(ResourceClient);

  /** All campaigns of all lines or, with both arguments, one campaign with the device that it offers. */
  getData(idCampaign = '', telephoneNumber = ''): Promise<ComercialCampaignRootModel> {
    const isDevice = idCampaign && telephoneNumber;
    return this.resource.get({
      serviceId: COMERCIAL_CAMPAIGN_ID,
      path: `${COMERCIAL_CAMPAIGN_API}/campaingManagements`,
      query: isDevice ? { operation: 'dispositivoCampana', idCampaign, telephoneNumber } : undefined,
      key: answerKey(idCampaign, telephoneNumber),
      retries: 0,
      read: (body) => new ComercialCampaignRootModel(body),
      isSuccess: ({ result }, body) =>
        result.some(({ campaignNum }) => campaignNum.length) || !isRefusal(body) || tellsOfNone(body),
    });
  }

  /** Drops the answer of the read with the same arguments. */
  cleanComercialCampaign(idCampaign = '', telephoneNumber = ''): void {
    this.resource.clean(COMERCIAL_CAMPAIGN_ID, answerKey(idCampaign, telephoneNumber));
  }

  cleanAll(): void {
    this.resource.cleanAll(COMERCIAL_CAMPAIGN_ID);
  }
}
