import { Injectable, inject } from '@angular/core';
import { HttpPendingRequestProvider } from '@app/shell/http/http-pending-request.provider';
import { errorCodeOf, isRefusal } from '@app/shell/http/refusal';
import { ResourceClient } from '@app/shell/http/resource-client';
import { PRODUCT_QUALIFICATION_API, PRODUCT_QUALIFICATION_SERVICE_ID } from '@app/shell/http/resource-paths';
import { Json } from '@app/shell/json/read-json';

export interface CoverageQuestion {
  postCode: string;
  codViaC: string;
  streetNr: string;
  gescal: string;
}

const NO_COVERAGE = 204;

/** An answer without a body is the backend's other way to say 204. */
const isUncovered = (body: Json) => body === null || errorCodeOf(body) === NO_COVERAGE;

@Injectable({ providedIn: 'root' })
export class ProductQualificationProvider {
  private readonly resource = inject(ResourceClient);
  private readonly pending = inject(HttpPendingRequestProvider);

  /** Whether the dwelling can be served. One request: the caller counts the attempts. */
  async getData(question: CoverageQuestion): Promise<boolean> {
    const answer = await this.resource.get({
      serviceId: PRODUCT_QUALIFICATION_SERVICE_ID,
      path: `${PRODUCT_QUALIFICATION_API}coverage`,
      query: { ...question },
      useCache: false,
      retries: 0,
      timeout: 15000,
      read: (body) => body,
      isSuccess: (body) => isUncovered(body) || !isRefusal(body),
    });
    return !isUncovered(answer);
  }

  /** Whoever waits for an answer hears nothing more. */
  cancel(): void {
    this.pending.cancelSubscriptionContainsKey(PRODUCT_QUALIFICATION_SERVICE_ID);
  }
}
