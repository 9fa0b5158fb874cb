import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { WlConnectionProvider } from '@app/shell/platform-client/wl-connection.provider';
import type {} from '@app/shell/platform-client/platform-client';
import { SessionState } from '@app/shell/session/session-state';
import { LoginSession } from './login-session';

/** The customer's session with the mobile platform's server, which begins once its client is up. */
@Injectable({ providedIn: 'root' })
export class PlatformSession {
  private readonly client = inject(WlConnectionProvider);
  private readonly session = inject(LoginSession);
  private readonly state = inject(SessionState);
  private isReady = false;
  private isSignedIn = false;

  setReady(): void {
    this.isReady = true;
    this.signIn();
  }

  /** Until the client is up it only asks for that; `setReady` then signs in. */
  signIn(): void {
    if (this.isSignedIn) return;
    if (!this.isReady) return this.startClient();
    if (!this.state.signedIn()) return;
    this.isSignedIn = true;
    void this.client.doLoginMfServer(this.session.personalDataPhoneNumber);
  }

  signOut(): void {
    if (environment.env.browserMode || !this.isSignedIn) return;
    this.isSignedIn = false;
    void this.client.doLogoutMfServer();
  }

  /** The client may have been up before anybody here could hear of it. */
  private startClient(): void {
    this.client.initializeWlNative();
    if (!environment.env.browserMode) window.brivonaPlatform?.onStarted(() => this.setReady());
  }
}
