import { InjectionToken } from '@angular/core';
import { LateService } from '@app/shell/late-service';
import { CmsProfile } from '@app/shell/session/line-profile';

/** What a customer looks for first on a line's dashboard: how much they have used. */
interface LineFigures {
  fetchAhead(phoneNumber: string, profile: CmsProfile): Promise<unknown>;
}

export const LINE_FIGURES = new InjectionToken<LateService<LineFigures>>('LineFigures');
