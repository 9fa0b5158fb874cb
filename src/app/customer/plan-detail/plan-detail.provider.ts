/*
 * Fetches a product's sheet through ResourceClient and hands the body to PlanDetailModel. The
 * request carries the service id and, as its key, the product id; clean names the same pair, so
 * the two must stay alike.
 */
import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { ResourceClient } from '@app/shell/http/resource-client';
import { PLAN_DETAIL_API, PLAN_DETAIL_API_PREVIEW, PLAN_DETAIL_API_SERVICE_ID } from '@app/shell/http/resource-paths';
import { PlanDetailModel } from './plan-detail.model';

/** The sheet of a plan, package or add-on. */
@Injectable({ providedIn: 'root' })
export class PlanDeatailProvider {
  private readonly resource = inject(ResourceClient);

  getData(productId: string): Promise<PlanDetailModel> {
    // No request goes out for an empty id, and the rejection carries no reason.
    if (!productId) return Promise.reject();
    const { browserMode, identityAuthEnabled } = environment.env;
    // The preview constant brings its own final slash, the other does not: C_1 ends up as v1/C_1
    // in both.
    return this.resource.get({
      serviceId: PLAN_DETAIL_API_SERVICE_ID,
      path: browserMode && !identityAuthEnabled ? `${PLAN_DETAIL_API_PREVIEW}$1` : `${PLAN_DETAIL_API}/$1`,
      values: [productId],
      key: productId,
      retries: 1,
      mock: { remote: true },
      read: (body) => new PlanDetailModel(body),
    });
  }

  clean(productId: string): void {
    this.resource.clean(PLAN_DETAIL_API_SERVICE_ID, productId);
  }

  cleanAll(): void {
    this.resource.cleanAll(PLAN_DETAIL_API_SERVICE_ID);
  }
}
