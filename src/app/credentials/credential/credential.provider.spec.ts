/*
 * Drives the credential calls against Angular's HTTP testing backend, so that nothing leaves the
 * test. One table checks what goes out: the address, the body, and that no code gets into the log.
 * The next one flushes an answer and checks whether the promise resolves or with which code it
 * rejects. The last judges passwords by the local rules, without a request.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { CredentialProvider } from './credential.provider';

function setUp() {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  const log = vi.spyOn(TestBed.inject(LogsProvider), 'httpApiRequest');
  return {
    log,
    credentials: TestBed.inject(CredentialProvider),
    // Takes the one pending request whatever its address. With none or several expectOne throws,
    // so a call that sent twice at once would fail here.
    request: () => TestBed.inject(HttpTestingController).expectOne(() => true),
  };
}

type Ask = (credentials: CredentialProvider) => Promise<unknown>;
/**
 * The plus, the at sign and the slash show that values get percent-encoded; a bare plus in a query
 * may be read as a blank.
 */
const send: Ask = (credentials) => credentials.tokenManager('a+b@c.es', '1/2');
const check: Ask = (credentials) => credentials.tokenValidate('a+b@c.es', '12345678');
const change: Ask = (credentials) => credentials.changePWD('600111222', 'Almendro14', '12345678');

describe('CredentialProvider', () => {
  it.each<[what: string, ask: Ask, url: RegExp, body: object | null]>([
    ['has a code sent', send, /credenciales\/v1\/brivona\/tokenManager\?msisdn=a%2Bb%40c.es&doc=1%2F2$/, null],
    ['checks a code', check, /credenciales\/v1\/\/tokenValidate\?msisdn=a%2Bb%40c.es&token=12345678$/, null],
    [
      'sets the password of a line',
      change,
      /credenciales\/v1\/brivona\/changePWD$/,
      { publickey: '600111222', password: 'Almendro14', token: '12345678' },
    ],
    [
      'sets the password of a document, without empty fields',
      (credentials) => credentials.altaSilenciosa('1Z', 'Almendro14', ''),
      /credenciales\/v1\/altaSilenciosa$/,
      { docid: '1Z', password: 'Almendro14' },
    ],
    [
      'sets the password of the TV account, with fields that are null',
      (credentials) => credentials.changePwdTvPrivate('600111222', null, 'Almendro14', null),
      /openapi\/credencialesTv\/v1\/brivona\/changePwdTvPrivate$/,
      { publickey: '600111222', publickeyType: null, password: 'Almendro14', token: null },
    ],
  ])('%s', (_what, ask, url, body) => {
    const { credentials, request, log } = setUp();
    // Nothing answers this request, so the promise isn't awaited; the catch keeps a rejection from
    // surfacing as an unhandled error.
    void ask(credentials).catch(() => undefined);
    const sent = request().request;
    expect(sent.url).toMatch(url);
    expect(sent.body).toEqual(body);
    expect(String(log.mock.calls)).not.toContain('12345678');
  });

  const refused = { status: 400, statusText: 'Bad Request' };
  // A row without a code expects success. Even 200 means a rejection here: it is what the error
  // model starts with when a failure names no code.
  it.each<
    [what: string, ask: Ask, body: object | null, outcome: { status: number; statusText: string }, code?: number]
  >([
    ['a code counts as sent', send, { code: 3 }, { status: 200, statusText: 'OK' }],
    ['a code counts as sent without a code of the answer', send, {}, { status: 200, statusText: 'OK' }],
    ['a code is not sent', send, { code: 2 }, { status: 200, statusText: 'OK' }, 2],
    ['a contact is refused', send, { error: { code: 121 } }, refused, 121],
    ['a failure says nothing', send, null, refused, 200],
    ['a code is right', check, { code: 5 }, { status: 200, statusText: 'OK' }],
    ['an answer does not say that the code is right', check, {}, { status: 200, statusText: 'OK' }, 0],
    ['a password is set', change, {}, { status: 200, statusText: 'OK' }],
    ['a password is too common', change, { error: { code: 138 } }, { status: 200, statusText: 'OK' }, 138],
    ['a change needs a second factor', change, { code: 501 }, refused, 501],
    ['its code stands beside a mere text', change, { code: 501, error: 'Bad Request' }, refused, 501],
  ])('knows when %s', async (_what, ask, body, outcome, code) => {
    const { credentials, request } = setUp();
    // Turns both outcomes into a value, undefined for success and the code for a failure, so that
    // one comparison covers them.
    const asked = ask(credentials).then(
      () => undefined,
      (failure: { code: number }) => failure.code,
    );
    // The call above must have sent its request by now. Awaiting it before this flush would wait
    // forever.
    request().flush(body, outcome);
    expect(await asked).toBe(code);
  });

  // The order of the rules shows here. Eight commas lack a digit and a letter too, but the
  // forbidden character is found first. "line\nbreak1" has eleven characters and still counts as
  // short, because the dot in the length pattern matches no line break.
  it.each([
    ['seven7x', 'short'],
    ['line\nbreak1', 'short'],
    ['solamente', 'mix'],
    ['12345678', 'mix'],
    ['contraseña1', 'character'],
    ['con blanco1', 'character'],
    [',,,,,,,,', 'character'],
    ['\\\\\\\\\\\\\\\\', 'character'],
    ['pingüino1\\', ''],
    ['Almendro-14!', ''],
  ])('judges the password "%s"', (password, problem) => {
    const texts = {
      literalMsgInvalidPassword: 'short',
      literalMsgInvalidPassword2: 'character',
      literalMsgInvalidPassword3: 'mix',
    };
    const form = { password, messageError: '' };
    const isValid = setUp().credentials.isValidPasswords(form, texts);
    // The message counts only after a refusal: the check fills in the text for "too short" before
    // it tests anything, and leaves it there for a valid password.
    expect(isValid ? '' : form.messageError).toBe(problem);
  });
});
