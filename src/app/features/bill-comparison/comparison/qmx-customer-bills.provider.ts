import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { apiLayerEndpoint } from '@app/shell/http/endpoints';
import { isRefusal } from '@app/shell/http/refusal';
import { ResourceClient } from '@app/shell/http/resource-client';
import { MICROSERVICES_BRAND, QMX_CUSTOMER_BILLS_API, QMX_CUSTOMER_BILLS_ID } from '@app/shell/http/resource-paths';
import { JwtTokenSecurityProvider } from '@app/signin/tokens/jwt-token-security.provider';
import { CustomerBillsComparisonModel } from './customer-bills-comparison.model';

@Injectable({ providedIn: 'root' })
export class QmxCustomerBillsProvider {
  private readonly resource = inject(ResourceClient);
  private readonly tokens = inject(JwtTokenSecurityProvider);
  private readonly utils = inject(AppUtilsProvider);

  /** `billsId` is the previous bill's id, a dash, and the last one's. */
  async getCustomerBills(
    document: string,
    idCodeAccount: string,
    billsId: string,
  ): Promise<CustomerBillsComparisonModel> {
    await this.tokens.renewTokenJwt(document);
    const { identityAuthEnabled, useLocalHeaders } = environment.env;
    const needsHeaders = identityAuthEnabled || useLocalHeaders;
    const answer = this.resource.get({
      serviceId: QMX_CUSTOMER_BILLS_ID,
      path: `${QMX_CUSTOMER_BILLS_API}customerBills`,
      endpoint: apiLayerEndpoint(),
      query: { brand: MICROSERVICES_BRAND, document, idCodeAccount, billsId },
      headers: needsHeaders ? this.utils.createHeaderQmx(this.tokens.getTokenJwt(), document) : undefined,
      timeout: 15000,
      retries: 1,
      mock: { suffix: 'doMockGetRequest' },
      read: (body) => new CustomerBillsComparisonModel(body),
      isSuccess: (comparison, body) => !comparison.isEmpty || !isRefusal(body),
    });
    return answer.catch((failure: unknown) => {
      this.resource.cleanAll(QMX_CUSTOMER_BILLS_ID);
      throw failure;
    });
  }
}
