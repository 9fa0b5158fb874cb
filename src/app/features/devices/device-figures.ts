import { CustomerViewKov7rProvider } from '@app/customer/instalments/customer-view-kov7r.provider';
import { LineDevice } from '@app/domain/insurance/line-devices.provider';
import { readAmount } from '@app/shell/format/amount.pipe';
import { readNumber } from '@app/shell/json/read-json';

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
  const fee = readAmount(instalments.getPriceProductIncludedAmount(product));
  const feesInAll = readNumber(instalments.getNumFeesToPayMicro(product), NaN);
  const feesPending = readNumber(instalments.getPendingFeetNumberCharacteristic(product), NaN);
  const feesPaid = feesInAll - feesPending;
  return {
    ...device,
    deviceAssociated: instalments.getAssociatedTerminalCharacteristic(product) ?? '',
    terminationDate: instalments.getTerminationDateDeviceSelected(product),
    intialPay: readAmount(instalments.getPriceByProduct(product)),
    taxIncludedAmount: fee,
    feesInAll,
    feesPending,
    feesPaid,
    amountInAll: fee * feesInAll,
    amountPaid: fee * feesPaid,
  };
}
