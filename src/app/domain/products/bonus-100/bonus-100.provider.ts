import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { BlockLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { SvaState, SvaTechnicalName } from '@app/customer/line-services/line-service-request.model';
import { MultipleServicesResponseModel } from '@app/customer/line-services/line-services.model';
import { MultipleServicesProvider } from '@app/customer/line-services/multiple-services.provider';
import { ProductCatalogProvider } from '../catalogue/product-catalog.provider';

/** The answer that was refused is its cause; that of a failed request is the HTTP error. */
type Refusal = MultipleServicesResponseModel & { cause?: unknown };

const BONO100_ID = 'C_1864';
const SERVICE = SvaTechnicalName.BONO_100MB_ELASTICO;

/** The bonus that gives a line 100 MB more each time its data runs out. */
@Injectable({ providedIn: 'root' })
export class Bonus100Provider {
  private readonly customerView = inject(CustomerViewProvider);
  private readonly catalogue = inject(ProductCatalogProvider);
  private readonly services = inject(MultipleServicesProvider);

  /** The bonus, if the line has it and none of the products in `hiddenBy`, ids between commas. */
  async find(line: BlockLine, hiddenBy: string): Promise<{ name: string } | undefined> {
    await Promise.all([this.customerView.getData(), this.catalogue.getData()]);
    return this.findKnown(line, hiddenBy);
  }

  /** The same by what the session knows already. */
  findKnown({ service }: BlockLine, hiddenBy: string): { name: string } | undefined {
    if (!this.catalogue.isKnown()) return undefined;
    const has = (id: string) => !!id && this.customerView.isServiceContracted(id, service);
    const isOffered = has(BONO100_ID) && !hiddenBy.split(',').some(has);
    return isOffered ? { name: this.catalogue.getNameComercialByProductOfferingId(BONO100_ID) } : undefined;
  }

  /** An answer that names the bonus counts, whatever code comes with it. */
  isActive({ phoneNumber }: BlockLine): Promise<boolean> {
    const isNamed = (answer: unknown) =>
      answer instanceof MultipleServicesResponseModel && this.services.hasServicesByName(SERVICE, answer);
    return this.services.getData(phoneNumber).then(isNamed, (refusal: Refusal) => {
      if (isNamed(refusal.cause)) return true;
      throw refusal;
    });
  }

  /** Rejects when the backend refuses. Its answer may report an error of another service and have switched this one. */
  async setActive({ phoneNumber, profile }: BlockLine, isOn: boolean): Promise<void> {
    const state = isOn ? SvaState.ALTA : SvaState.BAJA;
    const customerId = this.customerView.getCustomerId();
    const request = this.services.postSingleSva(phoneNumber, customerId, profile, state, SERVICE);
    await request.catch((refusal: Refusal) => {
      const isSwitched = refusal.error.details.some(
        ({ code, description }) => code === 0 && description.includes(SERVICE),
      );
      if (!isSwitched || refusal.cause instanceof HttpErrorResponse) throw refusal;
    });
  }
}
