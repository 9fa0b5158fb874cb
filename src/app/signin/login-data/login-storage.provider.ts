import { Injectable, inject } from '@angular/core';
import { DownloadsFolder } from '@app/device/files/downloads-folder';
import { forgetHomeRouter } from '@app/device/protected-store/home-router-store';
import { ProtectedStoreProvider } from '@app/device/protected-store/protected-store.provider';
import { JsonRecord } from '@app/shell/json/read-json';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { LoginDataModel } from './login-data.model';

const KEY = 'logindata_';
const VISITOR_KEY = 'lastVisitor';

/**
 * Remembers how the customer signed in. The password stands apart from the record, in the phone's protected
 * storage; a browser has none and keeps no password. Failures reject without a reason.
 */
@Injectable({ providedIn: 'root' })
export class LoginStorageProvider {
  private readonly store = inject(LocalStoreUtilsProvider);
  private readonly secrets = inject(ProtectedStoreProvider);
  private readonly downloads = inject(DownloadsFolder);
  private readonly logs = inject(LogsProvider);
  private last: Promise<unknown> = Promise.resolve();

  /** Rejects when nothing is stored. */
  getLoginData(): Promise<LoginDataModel> {
    return this.inTurn('getLoginData', () => this.read());
  }

  setLoginData(loginData: LoginDataModel): Promise<LoginDataModel> {
    return this.inTurn('setLoginData', () => this.write(loginData));
  }

  /** The line that the customer's first session began with; a later one leaves it alone. */
  setFirstLoginPhoneNumber(phoneNumber: string): Promise<void> {
    return this.inTurn('setFirstLoginPhoneNumber', async () => {
      const stored = await this.read();
      if (!stored.loginPhoneNumber) await this.writeRecord(Object.assign(stored, { loginPhoneNumber: phoneNumber }));
    });
  }

  /** The document stays, and with it whose phone this is. */
  forgetPassword(): Promise<void> {
    return this.inTurn('forgetPassword', () => this.secrets.remove(KEY));
  }

  /** Whose phone this is stays known: the same customer finds again what else the app has kept. */
  deleteLoginData(): Promise<void> {
    return this.inTurn('deleteLoginData', async () => {
      const userId = await this.readUserId();
      if (userId) await this.store.set(VISITOR_KEY, userId).catch(() => undefined);
      await this.removeBoth(() => this.store.remove(KEY));
    });
  }

  /** Everything that the app keeps on the device, the password too. */
  deleteAllStorage(): Promise<void> {
    const removeRecords = () =>
      Promise.all([
        this.store.deleteAllStorageDatabases(),
        forgetHomeRouter(this.secrets),
        this.secrets.available && this.downloads.forget(),
      ]);
    return this.inTurn('deleteAllStorage', () => this.removeBoth(removeRecords));
  }

  /** A customer who never signed out leaves nothing on the device to the next one. Never rejects. */
  async forgetOtherCustomer(userId: string): Promise<void> {
    const userBefore = await this.readUserId();
    if (userBefore === undefined) return this.forgetOtherVisitor(userId);
    if (userBefore !== userId) await this.forgetCustomerBefore();
  }

  /** The same for a session that is taken over from the hub or a cookie, which stores no login data. Never rejects. */
  async forgetOtherVisitor(document: string): Promise<void> {
    if ((await this.store.get<string>(VISITOR_KEY).catch(() => undefined)) === document) return;
    await this.forgetCustomerBefore();
    await this.store.set(VISITOR_KEY, document).catch(() => undefined);
  }

  /** Nobody waits for the downloads to go but the next one: that would hold up the sign-in. */
  private async forgetCustomerBefore(): Promise<void> {
    if (this.secrets.available) this.downloads.forget().catch(() => undefined);
    await Promise.allSettled([this.store.deleteAllStorageExcept(KEY), forgetHomeRouter(this.secrets)]);
  }

  /** Undefined when nothing is stored. */
  private async readUserId(): Promise<string | undefined> {
    const record = await this.store.get<JsonRecord>(KEY).catch(() => undefined);
    return record && new LoginDataModel().deserializeFromJson(record).userId;
  }

  private async read(): Promise<LoginDataModel> {
    const record = await this.store.get<JsonRecord>(KEY);
    if (!record) throw new Error('nothing stored');
    const loginData = new LoginDataModel().deserializeFromJson(record);
    if (!loginData.password) {
      loginData.password = (await this.secrets.get(KEY).catch(() => null)) ?? '';
      return loginData;
    }
    // Records of earlier versions hold the password themselves.
    if (!this.secrets.available) loginData.password = '';
    return this.write(loginData).catch(() => loginData);
  }

  private async write(loginData: LoginDataModel): Promise<LoginDataModel> {
    const { password } = loginData;
    if (password) await this.secrets.set(KEY, password);
    else await this.secrets.remove(KEY);
    return this.writeRecord(loginData);
  }

  private async writeRecord(loginData: LoginDataModel): Promise<LoginDataModel> {
    const written = await this.store.set(KEY, {
      _createdAt: loginData.createdAt.toISOString(),
      _loginPhoneNumber: loginData.loginPhoneNumber,
      _userId: loginData.userId,
      _password: '',
      _autologin: loginData.autologin,
      _loginType: loginData.loginType,
      _idSession: loginData.idSession,
    });
    return Object.assign(new LoginDataModel().deserializeFromJson(written), { password: loginData.password });
  }

  /** Neither of the two stays because the other could not be removed. */
  private async removeBoth(removeRecords: () => Promise<unknown>): Promise<void> {
    const results = await Promise.allSettled([removeRecords(), this.secrets.remove(KEY)]);
    if (results.some(({ status }) => status === 'rejected')) throw new Error('not removed');
  }

  /** One after the other: a write that nobody waits for must not land after a later deletion. */
  private inTurn<T>(name: string, work: () => Promise<T>): Promise<T> {
    const result = this.last.then(work).then(
      (value) => {
        this.logs.debugLog('LoginStorageProvider', `${name} OK`);
        return value;
      },
      () => {
        this.logs.debugLog('LoginStorageProvider', `${name} KO`);
        return Promise.reject();
      },
    );
    this.last = result.catch(() => undefined);
    return result;
  }
}
