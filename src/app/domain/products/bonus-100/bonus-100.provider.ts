import { Injectable, inject } from '@angular/core';
import { BlockLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { SvaState, SvaTechnicalName } from '@app/customer/line-services/line-service-request.model';
import { MultipleServicesResponseModel } from '@app/customer/line-services/line-services.model';
import { MultipleServicesProvider } from '@app/customer/line-services/multiple-services.provider';
import { ProductCatalogProvider } from '../catalogue/product-catalog.provider';

const BONO100_ID = 'C_1864';
const SERVICE = SvaTechnicalName.BONO_100MB_ELASTICO;

/** The bonus that gives a mobile line 100 MB more each time its data runs out. */
@Injectable({ providedIn: 'root' })
export class Bonus100Provider {
  private readonly customerView = inject(CustomerViewProvider);
  private readonly catalogue = inject(ProductCatalogProvider);
  private readonly services = inject(MultipleServicesProvider);

  /** The bonus, if the line is a mobile that has it and none of the products in `hiddenBy`, ids between commas. */
  async find(line: BlockLine, hiddenBy: string): Promise<{ name: string } | undefined> {
    await Promise.all([this.customerView.getData(), this.catalogue.getData()]);
    return this.findKnown(line, hiddenBy);
  }

  /** The same by what the session knows already. */
  findKnown({ service }: BlockLine, hiddenBy: string): { name: string } | undefined {
    if (!this.catalogue.isKnown()) return undefined;
    const has = (id: string) => !!id && this.customerView.isServiceContracted(id, service);
    const isOffered =
      this.customerView.isServiceTypeMobile(service) && has(BONO100_ID) && !hiddenBy.split(',').some(has);
    return isOffered ? { name: this.catalogue.getNameComercialByProductOfferingId(BONO100_ID) } : undefined;
  }

  async isActive({ phoneNumber }: BlockLine): Promise<boolean> {
    return this.services.hasServicesByName(SERVICE, await this.services.getData(phoneNumber));
  }

  /** Rejects when the backend refuses. It may report an error of another service and have switched this one. */
  async setActive({ phoneNumber, profile }: BlockLine, isOn: boolean): Promise<void> {
    const state = isOn ? SvaState.ALTA : SvaState.BAJA;
    const customerId = this.customerView.getCustomerId();
    const request = this.services.postSingleSva(phoneNumber, customerId, profile, state, SERVICE);
    await request.catch((refusal: MultipleServicesResponseModel) => {
      const isSwitched = refusal.error.details.some(
        ({ code, description }) => code === 0 && description.includes(SERVICE),
      );
      if (!isSwitched) throw refusal;
    });
  }
}
