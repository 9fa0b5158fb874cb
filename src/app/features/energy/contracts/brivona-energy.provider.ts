import { Injectable, inject } from '@angular/core';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { EndPointId } from '@app/shell/http/endpoints';
import { localHeaders } from '@app/shell/http/header-templates';
import { ResourceClient } from '@app/shell/http/resource-client';
import { BRIVONA_ENERGY_API, BRIVONA_ENERGY_CONTRACTS, BRIVONA_ENERGY_ID } from '@app/shell/http/resource-paths';
import { readList, readRecord } from '@app/shell/json/read-json';
import { EnergyContractModel } from './energy-contract.model';

/** The customer's contracts with the brand's energy business. */
@Injectable({ providedIn: 'root' })
export class BrivonaEnergyProvider {
  private readonly resource = inject(ResourceClient);
  private readonly customer = inject(CustomerViewProvider);

  async getData(): Promise<EnergyContractModel[]> {
    await this.customer.getData();
    const { documentId, documentType } = this.customer.getCustomerPersonalData();
    return this.resource.get({
      serviceId: BRIVONA_ENERGY_ID,
      endpoint: EndPointId.MICROSERVICES_OPENAPI,
      path: `${BRIVONA_ENERGY_API}$1/${BRIVONA_ENERGY_CONTRACTS}`,
      values: [documentType === 'PASSPORT' ? `PS${documentId}` : documentId],
      headers: localHeaders(documentId),
      read: (body) => readList(readRecord(body)['contracts'], (contract) => new EnergyContractModel(contract)),
    });
  }
}
