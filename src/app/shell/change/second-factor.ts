import { InjectionToken } from '@angular/core';
import { LateService } from '../late-service';

/** The backend refuses a protected change with this code until the customer has confirmed it. */
export const SECOND_FACTOR_CODE = 501;

export interface ProtectedOperation {
  /** As the texts' table of operations names it: "modifySim". */
  operation: string;
  /** Keeps the code from going to the customer's only line, which may be the lost one. */
  checkMonoLine?: boolean;
}

/** Asks for a one-time code; provided by the credentials. */
export interface SecondFactor {
  /** Whether the customer gave the right code. Resolves however the step ends. */
  confirm(operation: ProtectedOperation): Promise<boolean>;
}

export const SECOND_FACTOR = new InjectionToken<LateService<SecondFactor>>('SecondFactor');
