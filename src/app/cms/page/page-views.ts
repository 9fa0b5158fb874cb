import { InjectionToken } from '@angular/core';
import { LateService } from '@app/shell/late-service';

/** Tells the analytics that a page was entered; provided by the layers that know the customer's figures. */
export interface PageViews {
  sendPageView(pageTitle: string): Promise<void>;
}
export const PAGE_VIEWS = new InjectionToken<LateService<PageViews>>('PageViews');
