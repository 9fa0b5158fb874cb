import { Injectable, inject } from '@angular/core';
import { DeviceCharacteristicName } from '@app/customer/customer-view/characteristics.model';
import { CustomerViewDataProvider } from '@app/customer/customer-view/customer-view.data-provider';
import { ProductOrderModel } from '../orders/product-order/product-order.model';

/** A device of the customer view, and the serial number or IMEI, in capitals, by which an order names it. */
interface VapPair {
  componentId: string;
  vapId: string;
}

const identifiers: string[] = [DeviceCharacteristicName.SERIAL_NUMBER, DeviceCharacteristicName.IMEI];

/**
 * Finds the insurable order of a device that is paid in instalments. Orders know a device by its serial number and the
 * instalment view by its sale; only the customer view knows both.
 */
@Injectable({ providedIn: 'root' })
export class VapInsuranceProvider {
  private readonly customerView = inject(CustomerViewDataProvider);

  getVapList(orders: readonly ProductOrderModel[]): VapPair[] {
    const orderIds = new Set(orders.map(({ id }) => id.toUpperCase()).filter(Boolean));
    const devices = [...this.customerView.getRootSessionModel().customer.product.othersMap.values()];
    return devices.flatMap(({ id, productCharacteristic }) => {
      const match = productCharacteristic
        .getAllProductCharacteristics()
        .find(({ name, value }) => identifiers.includes(name) && orderIds.has(value.toUpperCase()));
      return match ? [{ componentId: id, vapId: match.value.toUpperCase() }] : [];
    });
  }

  /** `productId` is the device's id in the instalment view. */
  getProductOrderModelByVap(
    pairs: readonly VapPair[],
    orders: readonly ProductOrderModel[],
    productId: string,
  ): ProductOrderModel | undefined {
    const pair = pairs.find(({ componentId }) => componentId === `S_${productId}`);
    return pair && orders.find(({ id }) => id.toUpperCase() === pair.vapId);
  }
}
