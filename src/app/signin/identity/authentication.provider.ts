import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { firstValueFrom, timeout } from 'rxjs';
import { SessionDataProvider } from '@app/customer/session-data/session-data.provider';
import { DeviceInfoProvider } from '@app/device/device-info/device-info.provider';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { HttpDefaultClientProvider } from '@app/shell/http/http-default-client.provider';
import { rejectWith } from '@app/shell/http/refusal';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { LoginIdType } from '@app/shell/session/login-id-type';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { decodePassword } from '../login-data/password-encoding';
import { SESSION_COOKIE } from '../tokens/session-cookie';
import { LoginRootModel } from './login-root.model';

const credentialTypes: Record<LoginIdType, string> = {
  [LoginIdType.MSISDN]: 'MSISDN',
  [LoginIdType.NIF_NIE]: 'NIF',
  [LoginIdType.CIF]: 'CIF',
  [LoginIdType.EMAIL]: 'MSISDN',
  [LoginIdType.PASSPORT]: 'PASSPORT',
};

/** When the customer signed out: noted until that is seen to have worked, or somebody signs in. */
const OWED = 'signOutOwed';
/** By then the session has ended by itself; another one may have begun on the brand's other sites. */
const LONGEST_SESSION = 24 * 60 * 60 * 1000;

/** Shows the identity service who the customer is. */
@Injectable({ providedIn: 'root' })
export class AuthenticationProvider {
  private readonly http = inject(HttpDefaultClientProvider);
  private readonly session = inject(SessionDataProvider);
  private readonly device = inject(DeviceInfoProvider);
  private readonly logs = inject(LogsProvider);
  private readonly store = inject(LocalStoreUtilsProvider);
  private readonly utils = inject(AppUtilsProvider);
  private last: Promise<unknown> = Promise.resolve();

  /** The sign-in page, to which a start without a session leads, loads this ahead. */
  constructor() {
    void this.repeatSignOut();
  }

  /** Rejects with what the service answered. Builds without the service resolve with nothing. */
  async requestUserAuth(
    userId: string,
    password: string,
    loginType: LoginIdType,
    idSession: string,
  ): Promise<LoginRootModel | undefined> {
    if (!environment.env.identityAuthEnabled) return undefined;
    return this.inTurn(async () => {
      try {
        const answer = new LoginRootModel().deserialize(
          await this.post(this.createForm(userId, password, loginType, idSession)),
        );
        this.session.setLoSessionModel(answer);
        this.logs.infoLog('AuthenticationProvider', 'requestUserAuth OK');
        await this.forgetSignOut();
        return answer;
      } catch (failure) {
        this.logs.errorLog('AuthenticationProvider', 'requestUserAuth KO');
        const refusal = failure instanceof HttpErrorResponse ? failure.error : undefined;
        return rejectWith(new LoginRootModel().deserialize(refusal), failure);
      }
    });
  }

  /**
   * Ends the session there too, or the next person at the device could go on with its cookie. Nobody waits for it but
   * the next sign-in, and the way to the login hub, which asks whether it has worked. The request goes out even if the
   * customer closes the app at once.
   */
  async signOut(): Promise<boolean> {
    if (!environment.env.logoutHupa) return true;
    this.store.set(OWED, Date.now()).catch(() => undefined);
    const ending = this.endSession();
    void this.inTurn(() => ending);
    return ending;
  }

  /** Only in its turn: somebody may have signed in since, in another window. False if the sign-out is owed still. */
  repeatSignOut(): Promise<boolean> {
    return this.inTurn(async () => {
      const since = (await this.store.get<number>(OWED).catch(() => undefined)) ?? 0;
      if (Date.now() - since >= LONGEST_SESSION) return true;
      // The sign-out took this cookie away: somebody has signed in at the hub since.
      const isNewSession = environment.env.activateVrm && !!this.utils.getCookieByName(SESSION_COOKIE);
      if (isNewSession) await this.forgetSignOut();
      return isNewSession || this.endSession();
    });
  }

  /** Repeated from now on, it would end the next session. */
  async forgetSignOut(): Promise<void> {
    await this.store.remove(OWED).catch(() => undefined);
  }

  /**
   * A service on another site doesn't show whether it has worked. A phone asks again until the next sign-in. In a browser
   * that could end a session which was begun on the brand's other sites since.
   */
  private async endSession(): Promise<boolean> {
    const { browserMode, logoutHupa, urlServer, identityRestTimeout } = environment.env;
    try {
      const { ok, redirected, type } = await fetch(logoutHupa + urlServer, {
        mode: 'no-cors',
        credentials: 'include',
        // From the browser's cache, the answer to a former sign-out would end nothing.
        cache: 'no-store',
        keepalive: true,
        signal: AbortSignal.timeout(identityRestTimeout),
      });
      const isOver = ok || redirected || (browserMode && type === 'opaque');
      if (isOver) await this.store.remove(OWED);
      return isOver;
    } catch {
      this.logs.errorLog('AuthenticationProvider', 'signOut KO');
      return false;
    }
  }

  /**
   * One sign-in or sign-out after the other, in all windows: a late answer to a sign-out would take the new session's
   * cookie away.
   */
  private inTurn<T>(work: () => Promise<T>): Promise<T> {
    let result: Promise<T> | undefined;
    const begin = () => (result ??= work());
    const turn = this.last.then(async () => {
      // A phone has no other window, and would only wait for the answer while it draws.
      if (!environment.env.browserMode) return begin();
      // No longer than another window's request can take: the browser may have put it to sleep.
      const signal = AbortSignal.timeout(environment.env.identityRestTimeout);
      await navigator.locks?.request('brivona-identity', { signal }, begin).catch(() => undefined);
      return begin();
    });
    this.last = turn.catch(() => undefined);
    return turn;
  }

  /**
   * Past the register of running requests: those are cancelled when a former session is found to have expired,
   * and a cancelled request never ends.
   */
  private post(form: URLSearchParams): Promise<unknown> {
    const { urlHupaAuth, identityRestTimeout } = environment.env;
    const headers = { 'Content-Type': 'application/x-www-form-urlencoded' };
    const answer = this.http.httpClient.post(urlHupaAuth, form.toString(), { headers });
    return firstValueFrom(answer.pipe(timeout(identityRestTimeout)));
  }

  private createForm(userId: string, password: string, loginType: LoginIdType, idSession: string): URLSearchParams {
    const { urlServer } = environment.env;
    const pageOf = (path: string) => new URL(urlServer + path, document.baseURI).href;
    const credentialType = credentialTypes[loginType];
    const form = new URLSearchParams({
      rol: 'app',
      'wt-pwd': decodePassword(password),
      gotoOnFail: pageOf('error'),
      goto: pageOf('pasarela'),
      gotoOnBlacklist: pageOf('blacklist'),
      os: this.device.getDevicePlatform(),
      ovs: this.device.getDeviceVersion(),
      omd: this.device.getDeviceModel(),
      [credentialType === 'MSISDN' ? 'wt-msisdn' : 'wt-docid']: userId,
      credentialType,
    });
    if (idSession) form.append('id-session', idSession);
    return form;
  }
}
