/*
 * Checks how the login storage splits a sign-in between the record in the local store and the
 * password in the protected storage. The storage tests act through the public methods and then
 * look into both places, the store for the record and phone.memory.secrets for the password.
 * usePhone comes before setUp, which creates the providers; the test without it runs as a browser.
 */
import { TestBed } from '@angular/core/testing';
import { DownloadsFolder } from '@app/device/files/downloads-folder';
import { LoginIdType } from '@app/shell/session/login-id-type';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { providePublishedPlugins, usePhone } from '@testing/phone';
import { LoginDataModel } from './login-data.model';
import { LoginStorageProvider } from './login-storage.provider';
import { decodePassword, encodePassword } from './password-encoding';

/**
 * The ñ takes two bytes in UTF-8 and the € three; btoa alone would throw on the €, which lies
 * beyond Latin-1.
 */
const secret = encodePassword('Señal+1€');

function setUp() {
  return { storage: TestBed.inject(LoginStorageProvider), store: TestBed.inject(LocalStoreUtilsProvider) };
}

/**
 * The first deletion notes the document as the last visitor; the second finds no record and must
 * leave that note alone.
 */
async function signInAfresh(storage: LoginStorageProvider, document: string): Promise<void> {
  await storage.deleteLoginData();
  // A second recovery before the sign-in.
  await storage.deleteLoginData();
  // With no record left, the comparison falls back to the last visitor.
  await storage.forgetOtherCustomer(document);
}

describe('LoginStorageProvider', () => {
  it('keeps the password in the protected storage alone, also that of an earlier version’s record', async () => {
    const phone = usePhone();
    const { storage, store } = setUp();
    // inTurn drops the reason, so the rejection carries undefined.
    await expect(storage.getLoginData()).rejects.toBeUndefined();
    await store.set('logindata_', { _userId: '12345678Z', _password: secret });
    expect(await storage.getLoginData()).toMatchObject({
      userId: '12345678Z',
      password: secret,
      autologin: false,
      loginType: LoginIdType.MSISDN,
    });
    // Reading alone has moved the password: read() hands such a record to write(), which sets the
    // secret and blanks the field.
    expect(await store.get('logindata_')).toMatchObject({ _userId: '12345678Z', _password: '' });
    expect(phone.memory.secrets).toEqual({ logindata_: secret });
    expect((await storage.getLoginData()).password).toBe(secret);
  });

  it('keeps no password in a browser', async () => {
    const { storage, store } = setUp();
    await store.set('logindata_', { _userId: '12345678Z', _password: secret });
    expect((await storage.getLoginData()).password).toBe('');
    await storage.setLoginData(new LoginDataModel('12345678Z', LoginIdType.NIF_NIE, secret, true));
    expect(await storage.getLoginData()).toMatchObject({ password: '', autologin: true });
    expect(JSON.stringify(await store.get('logindata_'))).not.toContain(secret);
  });

  it('lets no write that is still under way outlive a deletion', async () => {
    const phone = usePhone();
    const { storage, store } = setUp();
    // Neither write is awaited. inTurn queues both, so the deletion runs third and removes what
    // they have left.
    void storage.setLoginData(new LoginDataModel('12345678Z', LoginIdType.NIF_NIE, secret, true));
    void storage.setFirstLoginPhoneNumber('600100101');
    await storage.deleteAllStorage();
    expect(await store.keys()).toEqual([]);
    expect(phone.memory.secrets).toEqual({});
  });

  it.each<[what: string, forget: (storage: LoginStorageProvider) => Promise<void>, isGone: boolean]>([
    ['go with a sign-out', (storage) => storage.deleteAllStorage(), true],
    ['go when another customer signs in', (storage) => storage.forgetOtherCustomer('01234567L'), true],
    ['go when another customer’s session is taken over', (storage) => storage.forgetOtherVisitor('01234567L'), true],
    ['stay with the same customer', (storage) => storage.forgetOtherCustomer('12345678Z'), false],
    ['stay with who has a new password', (storage) => signInAfresh(storage, '12345678Z'), false],
    ['go when somebody else has one', (storage) => signInAfresh(storage, '01234567L'), true],
  ])('downloaded bills %s', async (_what, forget, isGone) => {
    const phone = usePhone();
    TestBed.configureTestingModule({ providers: [providePublishedPlugins(phone)] });
    const { storage, store } = setUp();
    // forgetOtherVisitor ignores this record and looks only at the last visitor, which is unset
    // here.
    await store.set('logindata_', { _userId: '12345678Z' });
    phone.answer('Filesystem', 'stat', { type: 'directory' });
    phone.answer('Filesystem', 'rmdir', null);
    await forget(storage);
    // forgetCustomerBefore does not wait for the folder, so the check has to.
    await TestBed.inject(DownloadsFolder).emptied;
    const folder = { directory: 'DATA', path: 'downloads', recursive: true };
    expect(phone.argsOf('Filesystem', 'rmdir')).toEqual(isGone ? [[folder]] : []);
  });

  it('waits for a protected storage that never answers only so long', async () => {
    const phone = usePhone();
    const { storage, store } = setUp();
    await store.set('logindata_', { _userId: '12345678Z', _autologin: true });
    vi.spyOn(phone, 'exec').mockReturnValue();
    // setInterval stays real and drives the faked setTimeout: each tick moves the clock on by 1000
    // ms.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const clock = setInterval(() => vi.advanceTimersByTime(1000));
    onTestFinished(() => {
      clearInterval(clock);
      vi.useRealTimers();
    });
    expect(await storage.getLoginData()).toMatchObject({ userId: '12345678Z', password: '' });
    // The secret cannot be removed, yet the record goes, since removeBoth lets both attempts
    // finish before it rejects.
    await expect(storage.deleteAllStorage()).rejects.toBeUndefined();
    expect(await store.keys()).toEqual([]);
  });

  it('gives back a password as it was typed', () => {
    expect(decodePassword(secret)).toBe('Señal+1€');
    // A lone byte for ñ is invalid UTF-8, so the strict decoder throws and the bytes themselves
    // are returned as letters.
    expect(decodePassword(btoa('Señal'))).toBe('Señal');
    expect(decodePassword('¿?')).toBe('');
  });
});
