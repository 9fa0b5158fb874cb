import { Injectable, signal } from '@angular/core';
import { CmsProfile } from './line-profile';

export interface LineOnScreen {
  phoneNumber: string;
  profile: CmsProfile;
  /** Name and picture that the phone's address book has for the number. */
  contactName?: string;
  contactImage?: string;
}

const noLine: LineOnScreen = { phoneNumber: '', profile: CmsProfile.DEFAULT };

/**
 * The little that shell and page engine must know of the customer. Sign-in and the active line
 * write it; nothing here asks for anything.
 */
@Injectable({ providedIn: 'root' })
export class SessionState {
  readonly signedIn = signal(false);
  /** The signed-in customer's document, for requests that carry it in a header. */
  readonly document = signal('');
  readonly activeLine = signal<LineOnScreen>(noLine);
  /** The customer's marketing segments, joined by commas, as CMS requests carry them. */
  readonly segments = signal('');

  clear(): void {
    this.signedIn.set(false);
    this.document.set('');
    this.activeLine.set(noLine);
    this.segments.set('');
  }
}
