import { Injectable, inject, isDevMode } from '@angular/core';
import { DeeplinkProvider } from '@app/shell/deep-links/deeplink.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { BrowserHistory } from '@app/shell/navigation/browser-history';
import { PageStack } from '@app/shell/navigation/page-stack';
import { LeaveQuestion } from '@app/shell/overlays/leave-question';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { LoginProvider } from '@app/signin/login.provider';
import { LoginSession } from '@app/signin/session/login-session';
import { OtherWindows } from '@app/signin/session/other-windows';
import { BackNavigationProvider } from './back-navigation.provider';

/** What only the web page sets up: the browser's history steers pages and modals. */
@Injectable({ providedIn: 'root' })
export class BrowserStartProvider {
  private readonly bus = inject(EventBus);
  private readonly modals = inject(ModalProvider);
  private readonly logs = inject(LogsProvider);
  private readonly backNavigation = inject(BackNavigationProvider);
  private readonly login = inject(LoginProvider);
  private readonly session = inject(LoginSession);
  private readonly deeplinks = inject(DeeplinkProvider);
  private readonly history = inject(BrowserHistory);
  private readonly otherWindows = inject(OtherWindows);
  private readonly leaveQuestion = inject(LeaveQuestion);

  initializeBrowserModeConfig(stack: PageStack): void {
    // Only the app itself opens pages above the first: the address is no link that somebody has followed just now.
    if (this.history.place) this.session.pageBefore = { url: this.deeplinks.deeplinkUrl };
    this.bus.subscribe(AppEvents.modalStackClose, (count: number) => this.closeModals(count));
    if (location.protocol !== 'file:')
      window.addEventListener('popstate', (event) => void this.backNavigation.onBrowserStep(stack, event));
    this.otherWindows.listen((userId) => {
      const own = this.login.getLoginDataModel().userId;
      if (own && own !== userId) this.login.resetAppForCredentialsExpiration(stack);
    });
    window.addEventListener('pageshow', ({ persisted }) => persisted && this.checkSession());
    if (!isDevMode()) void this.keepFilesForOffline();
  }

  /** The browser shows a page that was left as it was, which has heard nothing of who signed in or out meanwhile. */
  private checkSession(): void {
    const own = this.login.getLoginDataModel().userId;
    if (!own || this.otherWindows.isSignedIn(own)) return;
    document.body.replaceChildren();
    this.leaveQuestion.forget();
    location.reload();
  }

  /** All at once: the address of a page that opens meanwhile has to wait for the last of them. */
  private closeModals(count: number): void {
    for (let left = count; left > 0; left--) void this.modals.dismissModalByAppMode();
  }

  /** Browsers have no workers in private windows and on pages that came without encryption. */
  private async keepFilesForOffline(): Promise<void> {
    await navigator.serviceWorker
      ?.register('service-worker.js')
      .catch(() => this.logs.errorLog('BrowserStartProvider', 'service worker KO'));
  }
}
