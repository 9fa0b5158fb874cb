import { ApiErrorResponseModel } from '@app/shell/http/api-error.model';
import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';

/** The states of a discount that the screens know. The backend may send others. */
export enum FriendPlanStatus {
  ACTIVO = 'Activo',
  FINALIZADO = 'Finalizado',
  CANCELADO = 'Cancelado',
}

/** A friend with the discount that they bring, or a guest's own discount. Amounts are euros, such as "12.50". */
export interface FriendPlanIndividualModel {
  readonly name: string;
  readonly status: string;
  readonly amountDiscount: string;
  /** What is still to come off the bills. */
  readonly amountPending: string;
}

export interface FriendPlanPeriodModel {
  readonly promocionalPeriod: string;
  readonly individuals: readonly FriendPlanIndividualModel[];
}

export function readIndividual(json: Json): FriendPlanIndividualModel {
  const individual = readRecord(json);
  return {
    name: readText(individual['name']),
    status: readText(individual['status']),
    amountDiscount: readText(individual['amountDiscount']),
    amountPending: readText(individual['amountPending']),
  };
}

const readPeriod = (json: Json): FriendPlanPeriodModel => ({
  promocionalPeriod: readText(readRecord(json)['promocionalPeriod']),
  individuals: readList(readRecord(json)['individuals'], readIndividual),
});

/** One list holds both the customer's friends and, under a period of their own, their discounts as a guest. */
export class FriendPlanResponseModel {
  readonly error: ApiErrorResponseModel;
  readonly listIndividuals: readonly FriendPlanPeriodModel[];

  constructor(json?: Json) {
    const answer = readRecord(json);
    this.error = new ApiErrorResponseModel(0).deserialize(answer['error']);
    this.listIndividuals = this.error.isOk ? readList(answer['ListIndividuals'], readPeriod) : [];
  }

  /** The friends that the customer invited. */
  getListIndividualsInvitados(guestPeriod: string): FriendPlanPeriodModel[] {
    return this.listIndividuals.filter(({ promocionalPeriod }) => promocionalPeriod !== guestPeriod);
  }

  getListGuests(guestPeriod: string): FriendPlanPeriodModel[] {
    return this.listIndividuals.filter(({ promocionalPeriod }) => promocionalPeriod === guestPeriod);
  }
}
