import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { SessionDataProvider } from '@app/customer/session-data/session-data.provider';
import { EndPointId } from '@app/shell/http/endpoints';
import { isRefusal } from '@app/shell/http/refusal';
import { ResourceClient, ResourceWrite } from '@app/shell/http/resource-client';
import { PRODUCT_ORDERING_SERVICE_ID } from '@app/shell/http/resource-paths';
import { JsonRecord, readRecord } from '@app/shell/json/read-json';
import { within } from '@app/shell/within';
import { ProductOrderErrorModel } from './order-error.model';
import { writeBody } from './write-body';

export interface OrderWrite extends Omit<ResourceWrite<JsonRecord>, 'read' | 'endpoint' | 'isSuccess'> {
  method: 'post' | 'put' | 'patch';
  timeout: number;
  /** False for a change that touches nothing but an order, such as its delivery. */
  changesContract: boolean;
}

/** Lets a request's own time-out speak first. */
const GRACE = 1000;

/** A refusal changed nothing. A request that got no answer, or a broken one, may have gone through. */
const wasRefused = (failure: unknown): boolean =>
  failure instanceof HttpErrorResponse ? failure.status >= 400 && failure.status < 500 : isRefusal(failure);

/** The road of every request that places or changes an order. */
@Injectable({ providedIn: 'root' })
export class OrderWriter {
  private readonly resource = inject(ResourceClient);
  private readonly session = inject(SessionDataProvider);
  private readonly underWay = new Map<string, Promise<JsonRecord>>();

  /**
   * Resolves with the answer, or rejects with a `ProductOrderErrorModel`, also for a refusal inside a 200. While a
   * request is under way, an equal one shares its result and is not sent.
   */
  send(write: OrderWrite): Promise<JsonRecord> {
    const body = writeBody(write.body);
    const identity = JSON.stringify([write.method, write.path, write.values, body]);
    const result =
      this.underWay.get(identity) ?? this.run({ ...write, body }).finally(() => this.underWay.delete(identity));
    this.underWay.set(identity, result);
    return result;
  }

  private async run({ method, changesContract, ...request }: OrderWrite): Promise<JsonRecord> {
    try {
      const answer = await within(
        request.timeout + GRACE,
        this.resource[method]({ ...request, endpoint: EndPointId.MICROSERVICES_OPENAPI, read: readRecord }),
      );
      this.dropStale(changesContract);
      return answer;
    } catch (failure) {
      if (!wasRefused(failure)) this.dropStale(changesContract);
      throw ProductOrderErrorModel.of(failure);
    }
  }

  private dropStale(changesContract: boolean): void {
    if (!changesContract) return this.resource.cleanAll(PRODUCT_ORDERING_SERVICE_ID);
    // It may show anywhere: in the allowances, the offers, the commitments.
    this.resource.forgetAnswers();
    this.session.cleanCustomerViewSessionData();
  }
}
