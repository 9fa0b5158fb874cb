import { Injectable, inject } from '@angular/core';
import { readAmount } from '@app/shell/format/amount.pipe';
import { isRefusal } from '@app/shell/http/refusal';
import { ResourceClient, ResourceRequest } from '@app/shell/http/resource-client';
import { CUSTOMER_VIEW_KOV7R_API, CUSTOMER_VIEW_KOV7R_SERVICE_ID } from '@app/shell/http/resource-paths';
import { Kov7rCustomerViewRootModel, Kov7rProductModel } from './kov7r-customer-view.model';

const TERMINAL = 'Terminal asociado';
const PENDING_FEES = 'Número cuotas pendientes';
const ALL_FEES = 'Cantidad de cuotas a plazo';

/** The devices that the customer pays in instalments, line by line. Figures that the CRM doesn't tell are NaN. */
@Injectable({ providedIn: 'root' })
export class CustomerViewKov7rProvider {
  private readonly resource = inject(ResourceClient);

  /** The kind of product that an instalment sale is. */
  readonly myDeviceInstallmentCharacteristic = 'Venta a plazos';

  /** With a code, an answer counts if it tells of what the caller is after: the devices, unless `find` says otherwise. */
  getData(
    phoneNumber: string,
    find = (view: Kov7rCustomerViewRootModel) => this.getInstalmentSales(view),
  ): Promise<Kov7rCustomerViewRootModel> {
    const request: ResourceRequest<Kov7rCustomerViewRootModel> = {
      serviceId: CUSTOMER_VIEW_KOV7R_SERVICE_ID,
      path: `${CUSTOMER_VIEW_KOV7R_API}/customerView/$1/$2?source=$3`,
      values: ['telephonenumber', phoneNumber, 'kov7r'],
      key: phoneNumber,
      timeout: 7000,
      retries: 0,
      mock: { remote: true },
      read: (body) => new Kov7rCustomerViewRootModel(body),
      isSuccess: (view, body) => find(view).length > 0 || !isRefusal(body),
    };
    const ask = () => this.resource.get(request);
    // An answer kept for a caller who was after something else may tell this one nothing: then it is dropped.
    return this.resource.known(request) ? ask().catch(ask) : ask();
  }

  clean(phoneNumber: string): void {
    this.resource.clean(CUSTOMER_VIEW_KOV7R_SERVICE_ID, phoneNumber);
  }

  cleanAll(): void {
    this.resource.cleanAll(CUSTOMER_VIEW_KOV7R_SERVICE_ID);
  }

  getInstalmentSales({ customer }: Kov7rCustomerViewRootModel): Kov7rProductModel[] {
    return customer.products
      .getAllProducts()
      .filter(({ wzqProductType }) => wzqProductType === this.myDeviceInstallmentCharacteristic);
  }

  /** The line's instalment sales: those that name its number anywhere. */
  getProductByActiveNumber(view: Kov7rCustomerViewRootModel, phoneNumber: string): Kov7rProductModel[] {
    return this.getInstalmentSales(view).filter(({ productCharacteristics }) =>
      productCharacteristics.getAllCharacteristics().some(({ value }) => value === phoneNumber),
    );
  }

  getDeviceSelected(
    view: Kov7rCustomerViewRootModel,
    index: number | undefined,
    phoneNumber: string,
  ): Kov7rProductModel | undefined {
    return index === undefined ? undefined : this.getProductByActiveNumber(view, phoneNumber)[index];
  }

  /** The initial payment. */
  getPriceByProduct(product: Kov7rProductModel): string | number | undefined {
    return product.productPrice.findByDescription()?.price.taxIncludedAmount;
  }

  /** The monthly fee. */
  getPriceProductIncludedAmount(product: Kov7rProductModel): string | number | undefined {
    const last = product.productPrice.getAllProducts().at(-1);
    return last ? last.productAlteration.price.taxIncludedAmount : '';
  }

  getAssociatedTerminalCharacteristic(product: Kov7rProductModel): string | undefined {
    return this.valueOf(product, TERMINAL);
  }

  getPendingFeetNumberCharacteristic(product: Kov7rProductModel): string | undefined {
    return this.valueOf(product, PENDING_FEES);
  }

  getNumFeesToPayMicro(product: Kov7rProductModel): string | undefined {
    return this.valueOf(product, ALL_FEES);
  }

  getNumFeesToPayMicroNumber(product: Kov7rProductModel): number {
    return readAmount(this.getNumFeesToPayMicro(product));
  }

  /** How many fees are paid. */
  getNumFeesToPayMicroResultNumber(product: Kov7rProductModel): number {
    return this.getNumFeesToPayMicroNumber(product) - readAmount(this.getPendingFeetNumberCharacteristic(product));
  }

  /** The price of the device without the initial payment. */
  getTotalAmountCharacteristicNumber(product: Kov7rProductModel): number {
    return readAmount(this.getPriceProductIncludedAmount(product)) * this.getNumFeesToPayMicroNumber(product);
  }

  getTotalAmountCharacteristicString(product: Kov7rProductModel): string {
    return String(this.getTotalAmountCharacteristicNumber(product));
  }

  /** How much of it is paid. */
  getAmountToPayMicroResultNumber(product: Kov7rProductModel): number {
    return readAmount(this.getPriceProductIncludedAmount(product)) * this.getNumFeesToPayMicroResultNumber(product);
  }

  /** What is still to be paid for all devices of the line. An empty price or number of fees adds nothing. */
  getPendingAmountAllVapToPayResultNumber(view: Kov7rCustomerViewRootModel, phoneNumber: string): number {
    const read = (value: string | number | undefined) => (value === '' ? 0 : readAmount(value));
    return this.getProductByActiveNumber(view, phoneNumber)
      .map(
        (product) =>
          read(this.getPriceProductIncludedAmount(product)) * read(this.getPendingFeetNumberCharacteristic(product)),
      )
      .reduce((sum, amount) => sum + amount, 0);
  }

  /** "DD/MM/YYYY" */
  getTerminationDateDeviceSelected(product: Kov7rProductModel): string {
    return product.getDateFormatTerminationDate();
  }

  /** The last characteristic of a name counts. */
  private valueOf(product: Kov7rProductModel, name: string): string | undefined {
    return product.productCharacteristics
      .getAllCharacteristics()
      .filter((characteristic) => characteristic.name === name)
      .at(-1)?.value;
  }
}
