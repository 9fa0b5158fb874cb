import {
  getActivePhoneNumbers,
  getIncompatiblePlanPhoneNumbers,
  getIncompatibleServicePhoneNumbers,
  getNoActivePhoneNumbers,
  getPendingPhoneNumbers,
  getSuspendedPhoneNumbers,
} from '@app/domain/orders/product-order/data-sharing-status';
import { ProductOrderResponseModel } from '@app/domain/orders/product-order/product-order.model';

/** Where a line stands in data sharing. Several of these may hold at once. */
export interface SharingState {
  readonly phoneNumber: string;
  /** It may give and receive data. */
  readonly isOn: boolean;
  /** It may be switched on. */
  readonly isOff: boolean;
  /** A change of its state is in progress. */
  readonly pending: boolean;
  readonly incompatiblePlan: boolean;
  readonly incompatibleService: boolean;
  readonly suspendedLine: boolean;
  /** The answer says nothing of it. */
  readonly error: boolean;
}

export function readSharingStates(answer: ProductOrderResponseModel, phoneNumbers: readonly string[]): SharingState[] {
  const on = new Set(getActivePhoneNumbers(answer));
  const off = new Set(getNoActivePhoneNumbers(answer));
  const pending = new Set(getPendingPhoneNumbers(answer));
  const byPlan = new Set(getIncompatiblePlanPhoneNumbers(answer));
  const byService = new Set(getIncompatibleServicePhoneNumbers(answer));
  const suspended = new Set(getSuspendedPhoneNumbers(answer));
  return phoneNumbers.map((phoneNumber) => ({
    phoneNumber,
    isOn: on.has(phoneNumber),
    isOff: off.has(phoneNumber),
    pending: pending.has(phoneNumber),
    incompatiblePlan: byPlan.has(phoneNumber),
    incompatibleService: byService.has(phoneNumber),
    suspendedLine: suspended.has(phoneNumber),
    error: ![on, off, pending, byPlan, byService, suspended].some((numbers) => numbers.has(phoneNumber)),
  }));
}

/** Something is known to stand in the way of a change. */
export const isBarred = (state: SharingState): boolean =>
  state.pending || state.incompatiblePlan || state.incompatibleService || state.suspendedLine;

export const isSwitchable = (state: SharingState): boolean => !isBarred(state) && !state.error;
