import { Kov7rProductModel } from '@app/customer/instalments/kov7r-customer-view.model';
import { AgreementModel } from '@app/domain/agreements/agreement.model';
import { readAmount } from '@app/shell/format/amount.pipe';
import { formatDate } from '@app/shell/format/dates';
import { MyAgreementDetailsCmsModel } from './my-agreement-detail.cms-model';

interface AgreementReasonItem {
  reason: string;
  amount: number;
}

interface AgreementDeviceItem {
  deviceName: string;
  reason: AgreementReasonItem[];
  /** "DD/MM/YYYY", or "" for an agreement that names no end. */
  endPenalty: string;
  totalDeviceAmount: number;
  isOpen: boolean;
}

/** What leaving would cost. */
export interface Penalties {
  devices: AgreementDeviceItem[];
  totalAmount: number;
}

const sum = (amounts: readonly number[]) => amounts.reduce((total, amount) => total + amount, 0);

function entryOf(agreement: AgreementModel, sale: Kov7rProductModel | undefined, cms: MyAgreementDetailsCmsModel) {
  const valueOf = (name: string) => sale?.productCharacteristics.getCharacteristicByName(name)?.value;
  const owed = readAmount(valueOf('Importe pendiente'));
  const reason = [
    ...(owed > 0 ? [{ reason: cms.literalPendingFeesVap, amount: owed }] : []),
    { reason: agreement.name, amount: readAmount(agreement.penaltyAmount) },
  ];
  return {
    deviceName: valueOf(cms.literalAssociatedTerminal) || cms.literalNameGenericPermanence,
    reason,
    endPenalty: formatDate(agreement.agreementPeriod.endDateTime),
    totalDeviceAmount: sum(reason.map(({ amount }) => amount)),
  };
}

/** `owedOnLine` is for all its devices. Where one doesn't tell, the total is NaN: a low one would mislead. */
export function penaltiesOf(
  agreements: readonly AgreementModel[],
  sales: readonly Kov7rProductModel[],
  owedOnLine: number,
  cms: MyAgreementDetailsCmsModel,
): Penalties {
  const listed = agreements.filter(({ penaltyAmount }) => penaltyAmount);
  const devices = listed.map((agreement) => {
    const sale = sales.find(({ id }) => id && id === agreement.href);
    return { ...entryOf(agreement, sale, cms), isOpen: agreement === agreements[0] || listed.length === 1 };
  });
  return {
    devices,
    totalAmount: sum(agreements.map(({ penaltyAmount }) => readAmount(penaltyAmount || 0))) + owedOnLine,
  };
}
