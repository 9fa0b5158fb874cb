import { Injectable, inject } from '@angular/core';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { SessionState } from '@app/shell/session/session-state';
import { MassiveProfileDataProvider } from './massive-profile.data-provider';

const PREFIX = 'ruRavorav_';

/** The customer's marketing segments, by which the CMS chooses what to show. */
@Injectable({ providedIn: 'root' })
export class MassiveProfileProvider {
  private readonly data = inject(MassiveProfileDataProvider);
  private readonly session = inject(SessionState);
  private readonly utils = inject(AppUtilsProvider);
  private asked = 0;

  /**
   * The segments of the customer and of one line as one text, "" when nobody can tell. It never rejects.
   * Without a document it asks about the customer who is signed in, or whom the browser names.
   */
  async getAllCustomerSegmentsOrdered(document: string, phoneNumber: string): Promise<string> {
    const turn = ++this.asked;
    const customer = document || this.session.document() || this.utils.getCookieByName('brivona-document') || '';
    const names = await Promise.all([
      this.data.getSegmentNames(customer),
      phoneNumber ? this.data.getSegmentNames(customer, phoneNumber) : [],
    ]);
    // Sorted by character codes, not by the rules of a language: the CMS keeps its pages under this text.
    const segments = [...new Set(names.flat())]
      .map((name) => PREFIX + name)
      .sort()
      .join(',');
    // Lines may be changed quickly: an answer that comes late says nothing about the line on screen.
    if (turn === this.asked) this.session.segments.set(segments);
    return segments;
  }

  /** The segments that were asked for last. */
  getSegmentsAfterCall(): string {
    return this.session.segments();
  }

  /** Whether they are those of a former customer. */
  hasCustomerBajaTarget(segments: string): boolean {
    return segments.toLowerCase().includes('baja');
  }

  hasCustomerNonpayment(segments: string): boolean {
    return segments.toLowerCase().includes('impago');
  }

  /** For spinners that wait for the segments too. */
  getCustomApiTimeout(): number {
    return this.data.getCustomApiTimeout();
  }
}
