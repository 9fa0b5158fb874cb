import { Injectable, inject } from '@angular/core';
import { OutdatedSession } from '@app/device/version/outdated-session';
import { LoginProvider } from '@app/signin/login.provider';
import { LoginSession } from '@app/signin/session/login-session';

@Injectable({ providedIn: 'root' })
export class OutdatedSessionProvider implements OutdatedSession {
  private readonly login = inject(LoginProvider);
  private readonly session = inject(LoginSession);

  async end(): Promise<void> {
    if (this.session.stack) await this.login.appLogout(this.session.stack);
  }
}
