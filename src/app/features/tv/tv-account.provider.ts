import { Injectable, inject } from '@angular/core';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { ServiceCharacteristicModel } from '@app/customer/line-services/line-service-request.model';
import { LineServiceDevice } from '@app/customer/line-services/line-services.model';
import { ServiceProvider, ServiceQueryType } from '@app/domain/line-service/service.provider';
import {
  TvServiceOperation,
  createRequesDeleteDeviceTamselTv,
  createRequesResetPinCode,
  createRequesResetPinTamselTv,
} from '@app/domain/line-service/tv-operations';
import { environment } from '@env';

/** The PINs and the devices of the TV account that goes with a landline. */
@Injectable({ providedIn: 'root' })
export class TvAccountProvider {
  private readonly service = inject(ServiceProvider);
  private readonly customer = inject(CustomerViewProvider);

  async getDevices(phoneNumber: string): Promise<LineServiceDevice[]> {
    const services = await this.service.getData(phoneNumber, ServiceQueryType.LISTADISP);
    return services.getFirstService().devices.getAllDevices();
  }

  unlinkDevice(phoneNumber: string, serialNumber: string): Promise<void> {
    return this.post(phoneNumber, ServiceQueryType.ELIMINARDISP, createRequesDeleteDeviceTamselTv(serialNumber));
  }

  setPin(phoneNumber: string, pin: string): Promise<void> {
    return this.post(phoneNumber, TvServiceOperation.CHANGEPINTAMSELTV, createRequesResetPinTamselTv(pin, phoneNumber));
  }

  resetParentalPin(phoneNumber: string): Promise<void> {
    const characteristics = createRequesResetPinCode(environment.defaultTvPin, phoneNumber);
    return this.post(phoneNumber, TvServiceOperation.UPDATEPARENTALPIN, characteristics);
  }

  private async post(phoneNumber: string, operation: string, values: ServiceCharacteristicModel[]): Promise<void> {
    await this.customer.getData();
    await this.service.postData(phoneNumber, values, this.customer.getCustomerId(), operation);
  }
}
