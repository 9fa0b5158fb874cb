import { Injectable } from '@angular/core';
import { environment } from '@env';

/**
 * A browser's windows share one session with the backend: who signs in or out in one of them does so in all. Another
 * window that went on would mix two customers.
 */
@Injectable({ providedIn: 'root' })
export class OtherWindows {
  private readonly channel = environment.env.browserMode ? new BroadcastChannel('brivona-session') : undefined;

  /** Who is signed in from now on; empty after a sign-out. */
  tell(userId: string): void {
    this.channel?.postMessage(userId);
  }

  listen(onChange: (userId: string) => void): void {
    this.channel?.addEventListener('message', ({ data }) => onChange(String(data)));
  }
}
