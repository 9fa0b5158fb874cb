import { Injectable, inject } from '@angular/core';
import { CustomerViewRootModel } from '@app/customer/customer-view/customer-view.model';
import { ResourceClient } from '@app/shell/http/resource-client';
import { CUSTOMER_VIEW_PEXA_API, CUSTOMER_VIEW_SERVICE_ID_TV } from '@app/shell/http/resource-paths';
import { environment } from '@env';

/** The channels that are contracted on a landline, in the shape of the customer view. */
@Injectable({ providedIn: 'root' })
export class CustomerViewTvProvider {
  private readonly resource = inject(ResourceClient);

  getData(phoneNumber: string): Promise<CustomerViewRootModel> {
    return this.resource.get({
      serviceId: CUSTOMER_VIEW_SERVICE_ID_TV,
      path: `${CUSTOMER_VIEW_PEXA_API}/contractedTvChannels/$1/$2`,
      values: ['telephoneNumber', phoneNumber],
      key: phoneNumber,
      timeout: 12000,
      retries: 1,
      read: (body) => new CustomerViewRootModel(body),
      // A stored sample counts whatever its code.
      isSuccess: environment.mocksServices.has(CUSTOMER_VIEW_SERVICE_ID_TV) ? () => true : undefined,
    });
  }

  clean(phoneNumber: string): void {
    this.resource.clean(CUSTOMER_VIEW_SERVICE_ID_TV, phoneNumber);
  }

  cleanAll(): void {
    this.resource.cleanAll(CUSTOMER_VIEW_SERVICE_ID_TV);
  }
}
