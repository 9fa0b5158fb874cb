import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';

const COOKIE = 'brivona-customer';

/** None where all site data is blocked. Nobody can sign in there. */
function openChannel(): BroadcastChannel | undefined {
  try {
    return new BroadcastChannel('brivona-session');
  } catch {
    return undefined;
  }
}

/**
 * A browser's windows share one session with the backend: who signs in or out in one of them does so in all. Another
 * window that went on would mix two customers.
 */
@Injectable({ providedIn: 'root' })
export class OtherWindows {
  private readonly utils = inject(AppUtilsProvider);
  private readonly channel = environment.env.browserMode ? openChannel() : undefined;

  /** Who is signed in from now on; empty after a sign-out. */
  tell(userId: string): void {
    if (!environment.env.browserMode) return;
    // Like that of the session it ends with the browser.
    const secure = location.protocol === 'https:' ? '; secure' : '';
    document.cookie = `${COOKIE}=${encodeURIComponent(userId)}; path=/${secure}`;
    this.channel?.postMessage(userId);
  }

  listen(onChange: (userId: string) => void): void {
    this.channel?.addEventListener('message', ({ data }) => onChange(String(data)));
  }

  /** For a page that may have missed what the others told. */
  isSignedIn(userId: string): boolean {
    return this.utils.getCookieByName(COOKIE) === encodeURIComponent(userId);
  }
}
