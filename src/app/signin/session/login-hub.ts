import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { DeeplinkProvider } from '@app/shell/deep-links/deeplink.provider';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { LeaveQuestion } from '@app/shell/overlays/leave-question';

/** The brand's web pages that sign customers in and out in place of the app, in builds that use them. */
@Injectable({ providedIn: 'root' })
export class LoginHub {
  private readonly deeplinks = inject(DeeplinkProvider);
  private readonly utils = inject(AppUtilsProvider);
  private readonly leaveQuestion = inject(LeaveQuestion);

  /** The hub returns to the page that the customer wants to see. */
  openSignIn(): void {
    this.open(`${environment.env.vrm}?goto=${encodeURIComponent(this.returnAddress())}`);
  }

  /** Signs the customer out at the identity service, which then goes on to the next address. */
  openSignOut(next: string): void {
    this.open(environment.env.logoutHupa + next);
  }

  /** Leaves the app: the page itself opens the address. */
  open(address: string): void {
    // The session is over: who stayed at the browser's question would have nothing left on the page.
    this.leaveQuestion.forget();
    // The back button may bring the page back as it was: with a former customer's data, or waiting for ever.
    window.addEventListener('pagehide', () => document.body.replaceChildren(), { once: true });
    window.addEventListener('pageshow', ({ persisted }) => persisted && location.reload());
    location.assign(address);
  }

  private returnAddress(): string {
    if (!this.deeplinks.checkInitializedFromDeeplink()) return location.href;
    const [app] = location.href.split('#');
    return `${app}#/Home/${this.utils.getPageIdDashboard()}/CmsPage/${this.deeplinks.deeplinkUrl}`;
  }
}
