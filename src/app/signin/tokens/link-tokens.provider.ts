import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import type { LinkTokens } from '@app/cms/navigation/link-navigation.provider';
import { SessionDataProvider } from '@app/customer/session-data/session-data.provider';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { SESSION_COOKIE } from './session-cookie';
import { SingleSignOnProvider } from './single-sign-on.provider';

/** Signs the customer in on the brand's sites that a link opens. */
@Injectable({ providedIn: 'root' })
export class LinkTokensProvider implements LinkTokens {
  private readonly cipher = inject(SingleSignOnProvider);
  private readonly session = inject(SessionDataProvider);
  private readonly utils = inject(AppUtilsProvider);

  async createToken(): Promise<string> {
    const token = this.readSessionToken();
    if (!token) throw new Error('no session to sign in with');
    const { chain } = await this.cipher.postData('AES', 'encryptCorvia', 'ssoCorvia', token);
    if (!chain) throw new Error('no encrypted token');
    return chain;
  }

  private readSessionToken(): string | undefined {
    if (!environment.env.browserMode) return this.session.getLoSessionModel().loginValidation.validation;
    const cookie = this.utils.getCookieByName(SESSION_COOKIE);
    return cookie && `${SESSION_COOKIE}=${cookie}`;
  }
}
