import { InjectionToken } from '@angular/core';
import { LateService } from '@app/shell/late-service';

/** Signs the customer out of an app that is too old, where the system lets no app close itself. */
export interface OutdatedSession {
  end(): Promise<void>;
}
export const OUTDATED_SESSION = new InjectionToken<LateService<OutdatedSession>>('OutdatedSession');
