import { Injectable } from '@angular/core';
import { CmsPageId } from '../cms-page-id';

/** Lets the privacy pages hold the customer back while a consent was touched but not sent. */
@Injectable({ providedIn: 'root' })
export class PageBackNavigationDisablerProvider {
  private enabled = true;

  isEnabledBackNavigation(pageId: string): boolean {
    return this.enabled || (pageId !== CmsPageId.PRIVACY_POLICY && pageId !== CmsPageId.PRIVACY_REVIEW);
  }

  setEnabledBackNavigation(enabled: boolean): void {
    this.enabled = enabled;
  }
}
