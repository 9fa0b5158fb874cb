import { Injectable, inject } from '@angular/core';
import { MICREPOSITORYBV_API, MICREPOSITORYBV_ID, MICROSERVICES_BRAND } from '@app/shell/http/resource-paths';
import { readRecord, readTexts } from '@app/shell/json/read-json';
import { NoAnswerError } from '@app/shell/within';
import { environment } from '@env';
import { ProductOrderErrorModel } from '../order-error.model';
import { OrderWrite, OrderWriter } from '../order-writer';
import { CommercialActModel, CommercialActReceipt, PendingContract } from './commercial-act.model';

const COMMERCIAL_ACT_TIMEOUT = environment.env.apiRestDefaultTimeout;

/** Sends commercial acts. Each request rejects with a `ProductOrderErrorModel`. */
@Injectable({ providedIn: 'root' })
export class CommercialActProvider {
  private readonly writer = inject(OrderWriter);

  postData(act: CommercialActModel): Promise<CommercialActReceipt> {
    const path = `${MICREPOSITORYBV_API}createCommercialAct`;
    return this.send(act, { method: 'post', path, mock: { suffix: 'createPost' } });
  }

  putDataUpdate(act: CommercialActModel, id: string): Promise<CommercialActReceipt> {
    const path = `${MICREPOSITORYBV_API}updateCommercialAct/$1`;
    return this.send(act, { method: 'put', path, values: [id], mock: { suffix: 'updatePut' } });
  }

  /** In place of `postData` where the customer reads the contract first: two requests, and nothing is ordered yet. */
  async prepareContract(act: CommercialActModel): Promise<PendingContract> {
    const created = await this.postData({ ...act, status: 'Validated' });
    if (!created.id) throw new ProductOrderErrorModel();
    const characteristic = [{ name: 'hash', value: created.hash }];
    const sealed = { ...act, ac_customer_management: { ...act.ac_customer_management, characteristic } };
    const { id, hash, crmProcessId } = await this.putDataUpdate(
      { ...sealed, status: 'Pending Documentation', hash: created.hash },
      created.id,
    );
    return { act: { ...sealed, status: 'Open', hash, crmProcessId }, id: id || created.id };
  }

  private async send(
    act: CommercialActModel,
    address: Pick<OrderWrite, 'method' | 'path' | 'values' | 'mock'>,
  ): Promise<CommercialActReceipt> {
    const { commercialAct } = await this.writer.send({
      ...address,
      serviceId: MICREPOSITORYBV_ID,
      query: { brand: MICROSERVICES_BRAND },
      body: act,
      timeout: COMMERCIAL_ACT_TIMEOUT,
      changesContract: act.status === 'Open',
    });
    // Neither an act nor a refusal: it may well have been ordered.
    if (!Object.keys(readRecord(commercialAct)).length) throw ProductOrderErrorModel.of(new NoAnswerError());
    return readTexts(commercialAct, ['id', 'hash', 'crmProcessId']);
  }
}
