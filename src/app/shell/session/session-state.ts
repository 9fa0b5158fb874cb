import { Injectable, signal } from '@angular/core';
import { formatPhoneNumber } from '../format/phones';
import { CmsProfile, tvNames } from './line-profile';

export interface LineOnScreen {
  phoneNumber: string;
  /** By which an address names it, where it has no number of its own: that of a television's landline, say. */
  linkNumber?: string;
  /** The same, only where it tells a television from another of its kind: the customer has one in two homes. */
  homeNumber?: string;
  profile: CmsProfile;
  /** Name and picture that the phone's address book has for the number. */
  contactName?: string;
  contactImage?: string;
  /** The line as a product of the customer. */
  service?: { readonly id: string };
}

const noLine: LineOnScreen = { phoneNumber: '', profile: CmsProfile.DEFAULT };

export const linkNumberOf = ({ linkNumber, phoneNumber }: LineOnScreen): string => linkNumber || phoneNumber;

/** What to call a television; "" for any other line. Its number doesn't break at the end of a row. */
export const tvNameOf = ({ profile, homeNumber = '' }: LineOnScreen): string =>
  `${tvNames[profile] ?? ''} ${formatPhoneNumber(homeNumber).replaceAll(' ', '\u00a0')}`.trim();

/** Televisions have no number: only their products tell two of a kind apart. */
export const isSameLine = (one: LineOnScreen, other: LineOnScreen): boolean =>
  one.profile === other.profile && one.phoneNumber === other.phoneNumber && one.service?.id === other.service?.id;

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
  /** The customer has chosen it, and its dashboard is still on its way. */
  comingLine?: LineOnScreen;
  /** False for a new or a former customer, who has none to choose. */
  readonly hasLines = signal(true);
  /** The customer's marketing segments, joined by commas, as CMS requests carry them. */
  readonly segments = signal('');

  clear(): void {
    this.signedIn.set(false);
    this.document.set('');
    this.activeLine.set(noLine);
    this.comingLine = undefined;
    this.hasLines.set(true);
    this.segments.set('');
  }
}
