import { ChangeDoubts } from '@app/shell/change/change-doubts';
import { navParam } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';

export enum ShareType {
  ONCE = 'PUNTUAL',
  PERIODIC = 'PERIODICA',
}

/** The backend counts in MB, the customer in GB. */
export const MB_PER_GB = 1024;

/** A share that the backend repeats. */
export interface DataTransferLineModel {
  readonly callerNumber: string;
  readonly calledNumber: string;
  /** What the share is cancelled by. */
  readonly origin: string;
  /** GB. */
  readonly traffic: number;
}

/** The receiving number, from the first step of a share to the second. */
export const receiverParam = navParam<string>(SharedNavParamKey.shareGigasPhoneNumber);

/** Those of the first step, which customers go back to: a share whose answer was lost isn't sent again without a word. */
export const shareDoubtsParam = navParam<ChangeDoubts>('shareGigasDoubts');
