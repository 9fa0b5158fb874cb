import { Injectable, inject } from '@angular/core';
import { MocksProvider } from '@app/shell/http/mocks.provider';
import { JsonRecord } from '@app/shell/json/read-json';
import { environment } from '@env';

const RESPONSE_TIME = 2000;
const WRONG_PASSWORD = 401;

/** Answers in the router's place in builds with `mockNodrevo`, so that its screens run without one. */
@Injectable({ providedIn: 'root' })
export class RouterSampleStore {
  private readonly mocks = inject(MocksProvider);
  private isLoggedIn = false;

  /** Resolves and rejects with the texts that the plugin would give. */
  async callMock(action: string, record: JsonRecord = {}): Promise<string> {
    const isRefused = action === 'login' && !this.logIn(record['password']);
    const sample = await this.mocks.getLocalMock('nodrevo_', this.checkMockName(action, record), RESPONSE_TIME);
    if (isRefused) throw JSON.stringify({ code: WRONG_PASSWORD, data: '' });
    return JSON.stringify({ code: 200, data: JSON.stringify(sample) });
  }

  private logIn(password: string): boolean {
    const { mockNodrevoPassword, mockNodrevoLogoutPassword } = environment.env;
    if (password === mockNodrevoPassword) this.isLoggedIn = true;
    if (password === mockNodrevoLogoutPassword) this.isLoggedIn = false;
    return password === mockNodrevoPassword;
  }

  private checkMockName(action: string, record: JsonRecord): string {
    if (action === 'getRouterIdentity' && this.isLoggedIn) return 'getRouterIdentity2';
    return action === 'getWifiInterface' ? action + record['interfaceId'] : action;
  }
}
