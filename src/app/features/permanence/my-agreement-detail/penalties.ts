import { Kov7rProductModel } from '@app/customer/instalments/kov7r-customer-view.model';
import { AgreementModel } from '@app/domain/agreements/agreement.model';
import { formatDate } from '@app/shell/format/dates';
import { MyAgreementDetailsCmsModel } from './my-agreement-detail.cms-model';

export interface AgreementReasonItem {
  reason: string;
  amount: string;
}

export interface AgreementDeviceItem {
  deviceName: string;
  reason: AgreementReasonItem[];
  /** "DD/MM/YYYY", or "" for an agreement that names no end. */
  endPenalty: string;
  totalDeviceAmount: string;
  isOpen: boolean;
}

/** What leaving would cost. Amounts have a point before the cents. */
export interface Penalties {
  devices: AgreementDeviceItem[];
  totalAmount: string;
}

const sum = (amounts: readonly string[]) => amounts.reduce((total, amount) => total + Number(amount), 0);

function entryOf(agreement: AgreementModel, sale: Kov7rProductModel | undefined, cms: MyAgreementDetailsCmsModel) {
  const valueOf = (name: string) => sale?.productCharacteristics.getCharacteristicByName(name)?.value;
  const owed = Number(valueOf('Importe pendiente'));
  const reason = [
    ...(owed > 0 ? [{ reason: cms.literalPendingFeesVap, amount: owed.toFixed(2) }] : []),
    { reason: agreement.name, amount: agreement.penaltyAmount },
  ];
  return {
    deviceName: valueOf(cms.literalAssociatedTerminal) || cms.literalNameGenericPermanence,
    reason,
    endPenalty: formatDate(agreement.agreementPeriod.endDateTime, 'DD/MM/YYYY'),
    totalDeviceAmount: sum(reason.map(({ amount }) => amount)).toFixed(2),
  };
}

/** `owedOnLine` is for all its devices, bound or not. Throws where the total can't be known: a low one would mislead. */
export function penaltiesOf(
  agreements: readonly AgreementModel[],
  sales: readonly Kov7rProductModel[],
  owedOnLine: number,
  cms: MyAgreementDetailsCmsModel,
): Penalties {
  const total = sum(agreements.map(({ penaltyAmount }) => penaltyAmount)) + owedOnLine;
  if (!Number.isFinite(total)) throw new Error('the total is no number');
  const listed = agreements.filter(({ penaltyAmount }) => penaltyAmount);
  const devices = listed.map((agreement) => {
    const sale = sales.find(({ id }) => id && id === agreement.href);
    return { ...entryOf(agreement, sale, cms), isOpen: agreement === agreements[0] || listed.length === 1 };
  });
  return { devices, totalAmount: total.toFixed(2) };
}
