import { InjectionToken } from '@angular/core';
import { LateService } from '@app/shell/late-service';

/** The catalogue of products, as far as a session has to do with it: none goes on without. */
interface SessionCatalogue {
  getData(): Promise<unknown>;
}

export const SESSION_CATALOGUE = new InjectionToken<LateService<SessionCatalogue>>('SessionCatalogue');
