import { CustomerViewKov7rProvider } from '@app/customer/instalments/customer-view-kov7r.provider';
import { LineDevice } from '@app/domain/insurance/line-devices.provider';
import { readAmount } from '@app/shell/format/amount.pipe';

/** A device and how its payment stands. What the backend doesn't tell is NaN. */
export interface MyDeviceInstallmentItemViewModel extends LineDevice {
  deviceAssociated: string;
  /** "DD/MM/YYYY", or "". */
  terminationDate: string;
  intialPay: number;
  /** The monthly fee. */
  taxIncludedAmount: number;
  feesInAll: number;
  feesPending: number;
  feesPaid: number;
  /** Without the initial payment, like `amountPaid`. */
  amountInAll: number;
  amountPaid: number;
}

export function figuresOf(
  device: LineDevice,
  instalments: CustomerViewKov7rProvider,
): MyDeviceInstallmentItemViewModel {
  const { product } = device;
  return {
    ...device,
    deviceAssociated: instalments.getAssociatedTerminalCharacteristic(product) ?? '',
    terminationDate: instalments.getTerminationDateDeviceSelected(product),
    intialPay: readAmount(instalments.getPriceByProduct(product)),
    taxIncludedAmount: readAmount(instalments.getPriceProductIncludedAmount(product)),
    feesInAll: instalments.getNumFeesToPayMicroNumber(product),
    feesPending: readAmount(instalments.getPendingFeetNumberCharacteristic(product)),
    feesPaid: instalments.getNumFeesToPayMicroResultNumber(product),
    amountInAll: instalments.getTotalAmountCharacteristicNumber(product),
    amountPaid: instalments.getAmountToPayMicroResultNumber(product),
  };
}
