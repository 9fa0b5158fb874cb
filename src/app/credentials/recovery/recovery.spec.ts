import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { JsonRecord } from '@app/shell/json/read-json';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { renderBlock } from '@testing/render-block';
import { NewPasswordComponent } from '../new-password/new-password.component';
import { TokenPasswordComponent } from '../token-password/token-password.component';
import { UserNewPasswordComponent } from '../user-new-password/user-new-password.component';
import { VerifyMobileComponent } from '../verify-mobile/verify-mobile.component';

/** Each text is the name of its key, so that a screen shows which one it took. */
const textsOf = (...keys: string[]): JsonRecord => Object.fromEntries(keys.map((key) => [key, key]));

const answers: Record<string, [status: number, body: object]> = {};

/** Opens a screen of the recovery with what the screen before it left. */
async function open(screen: Type<unknown>, module: JsonRecord, left: Record<string, string>) {
  const params = new Map<string, unknown>(Object.entries(left));
  const navigation = {
    readSharedNavParams: (key: string, remove: boolean) => {
      const value = params.get(key);
      if (remove) params.delete(key);
      return value;
    },
    writeSharedNavParams: (key: string, value: unknown) => params.set(key, value),
    goToHome: vi.fn(),
  };
  const block = await renderBlock(screen, {
    module,
    providers: [{ provide: NavigationProvider, useValue: navigation }],
  });
  const requests: string[] = [];
  const reply = () =>
    block.answer((request) => {
      const path = request.request.urlWithParams.split('/').at(-1) ?? '';
      requests.push(path);
      const [status, body] = answers[path.split('?')[0]] ?? [200, {}];
      request.flush(body, { status, statusText: '-' });
    });
  await reply();
  const submit = async (...values: string[]) => {
    const fields = block.element.querySelectorAll<HTMLInputElement>('input:not([hidden])');
    values.forEach((value, index) => {
      fields[index].value = value;
      fields[index].dispatchEvent(new Event('input'));
    });
    block.element.querySelector('form')!.dispatchEvent(new Event('submit'));
    await reply();
  };
  const error = () => block.element.querySelector('[role=alert]')?.textContent?.trim() ?? '';
  return { ...block, params, requests, reply, submit, error, follow: block.page.followLink, navigation };
}

afterEach(() => {
  vi.restoreAllMocks();
  Object.keys(answers).forEach((path) => delete answers[path]);
});

describe('password recovery', () => {
  const documentModule = {
    ...textsOf('literalUserIdEmpty', 'literalUserIdNotValid', 'literalErrorCliente', 'literalErrorMicro'),
    codeNoClient: '120',
    cidLinkVerifyMobile: '1',
    cidLinkVerifyEmail: '2',
    Enlaces: [
      { cid: '1', Titulo: 'mobile' },
      { cid: '2', Titulo: 'email' },
    ],
  };

  it.each<[typed: string, lookup: [number, object], error: string, next?: string, document?: string]>([
    [' ', [200, {}], 'literalUserIdEmpty'],
    ['1234567A', [200, {}], 'literalUserIdNotValid'],
    ['1234567-l', [404, { error: { code: 120 } }], 'literalErrorCliente'],
    ['1234567-l', [500, {}], 'literalErrorMicro'],
    ['1234567-l', [200, { msisdns: ['600111222'] }], '', 'mobile', '01234567L'],
    ['x1234567l', [200, { msisdns: [] }], '', 'email', 'X1234567L'],
  ])('takes the document "%s" and the answer %j', async (typed, lookup, error, next, document) => {
    answers['msisdns'] = lookup;
    const screen = await open(UserNewPasswordComponent, documentModule, {});
    await screen.submit(typed);
    await vi.waitFor(() => {
      expect(screen.error()).toBe(error);
      expect(screen.follow.mock.calls.map(([link]) => link.title)).toEqual(next ? [next] : []);
      expect(screen.params.get('documentNewPassword')).toBe(document);
    });
  });

  it('takes the passport that the customer tried to sign in with', async () => {
    const left = { changePasswordId: 'ab12', changePasswordPassport: 'passport' };
    const screen = await open(UserNewPasswordComponent, documentModule, left);
    await screen.submit();
    await vi.waitFor(() => expect(screen.params.get('documentNewPassword')).toBe('AB12'));
  });

  const codeModule = {
    ...textsOf('literalTokenIncorrect', 'literalErrorSend', 'literalErrorValidateMicro'),
    Cuerpo: 'Para XXX',
    codeErrorDocument: '121',
    codeError: '6, 7',
    literalErrorToken_7: 'caducada',
  };
  const toMail = { emailMsisdnPassword: '<b>@c.es', documentNewPassword: '1z' };

  it('sends a code at once and hands on the right one', async () => {
    answers['tokenValidate'] = [200, { code: 5 }];
    const screen = await open(TokenPasswordComponent, codeModule, toMail);
    expect(screen.requests).toEqual(['tokenManager?msisdn=%3Cb%3E%40c.es&doc=1Z']);
    expect(screen.text()).toContain('Para <b>@c.es');
    await screen.submit('1234567');
    expect(screen.error()).toBe('literalTokenIncorrect');
    await screen.submit(' 1234 5678');
    expect(Object.fromEntries(screen.params)).toEqual({
      emailMsisdnPassword: '<b>@c.es',
      documentNewPassword: '1Z',
      tokenNewPassword: '12345678',
    });
  });

  it.each([
    [6, 'literalErrorValidateMicro'],
    [7, 'caducada'],
  ])('explains the error %s of a code', async (code, text) => {
    answers['tokenValidate'] = [400, { code }];
    const screen = await open(TokenPasswordComponent, codeModule, toMail);
    await screen.submit('12345678');
    expect(screen.error()).toBe(text);
    expect(screen.follow).not.toHaveBeenCalled();
  });

  it.each([
    [500, 'literalErrorSend'],
    [504, 'No sabemos si el código ha salido. Si te llega, escríbelo aquí. Si no, pide otro.'],
  ])('sends no second code by itself after the status %s', async (status, text) => {
    answers['tokenManager'] = [status, {}];
    const screen = await open(TokenPasswordComponent, codeModule, toMail);
    expect(screen.error()).toBe(text);
    expect(screen.requests).toHaveLength(1);
  });

  it.each([
    ['leads to where the code is typed', { cidLinkTokenPassword: '1', Enlaces: [{ cid: '1', Titulo: 'code' }] }, []],
    ['only sends the code where no page takes it', {}, ['tokenManager?msisdn=600111222&doc=1Z']],
  ])('%s', async (_what, module, sent) => {
    answers['msisdns'] = [200, { msisdns: ['600111222'] }];
    vi.spyOn(AlertProvider.prototype, 'presentNotification').mockReturnValue();
    const left = { documentNewPassword: '1Z' };
    const screen = await open(VerifyMobileComponent, { ...module, literalButtonContinue: 'send' }, left);
    const buttons = [...screen.element.querySelectorAll('button')];
    expect(buttons.map(({ textContent }) => textContent?.trim())).toEqual([sent.length ? 'send' : 'code']);
    buttons[0].click();
    await screen.reply();
    expect(screen.requests.slice(1)).toEqual(sent);
    expect(screen.follow).toHaveBeenCalledTimes(sent.length ? 0 : 1);
  });

  it('ends when the contact is not the customer’s', async () => {
    answers['tokenManager'] = [400, { code: 121 }];
    const alert = vi.spyOn(AlertProvider.prototype, 'presentError').mockReturnValue();
    const screen = await open(TokenPasswordComponent, codeModule, toMail);
    expect(alert).toHaveBeenCalledOnce();
    await vi.waitFor(() => expect(screen.navigation.goToHome).toHaveBeenCalledOnce());
  });

  const passwordModule = {
    ...textsOf('literalMsgInvalidPassword', 'literalMsgRepitePassword', 'literalWeakPassword', 'literalMsgChangeKo'),
    codeError: '134',
    literalError_134: 'La clave ya no sirve',
  };
  const left = { tokenNewPassword: '12345678', documentNewPassword: '1Z' };

  it.each([
    ['600111222', 'changePWD'],
    ['a@b.es', 'altaSilenciosa'],
  ])('sets the password by the code that went to %s', async (emailMsisdnPassword, request) => {
    const alert = vi.spyOn(AlertProvider.prototype, 'presentInfo').mockReturnValue();
    const screen = await open(NewPasswordComponent, passwordModule, { ...left, emailMsisdnPassword });
    await screen.submit('corta1', 'corta1');
    expect(screen.error()).toBe('literalMsgInvalidPassword');
    await screen.submit('Almendro14', 'Almendro');
    expect(screen.error()).toBe('literalMsgRepitePassword');
    expect(screen.requests).toEqual([]);
    // The Enter key still reaches the form beneath the spinner, and the code serves only once.
    await Promise.all([screen.submit('Almendro14', 'Almendro14'), screen.submit()]);
    expect(screen.requests).toEqual([request]);
    await vi.waitFor(() => expect(screen.navigation.goToHome).toHaveBeenCalledOnce());
    expect(alert).toHaveBeenCalledOnce();
    expect(Object.fromEntries(screen.params)).toEqual({ newPasswordUserId: '1Z' });
  });

  it('leads to the sign-in when no answer came: the new password may be right by now', async () => {
    answers['altaSilenciosa'] = [504, {}];
    const screen = await open(NewPasswordComponent, passwordModule, left);
    await screen.submit('Almendro14', 'Almendro14');
    await vi.waitFor(() => expect(screen.navigation.goToHome).toHaveBeenCalledOnce());
    expect(screen.alerts).toEqual([expect.stringContaining('Prueba a entrar con tu contraseña nueva')]);
    expect(Object.fromEntries(screen.params)).toEqual({ newPasswordUserId: '1Z' });
  });

  it.each([
    [138, 'literalWeakPassword'],
    [134, 'La clave ya no sirve'],
    [1, 'literalMsgChangeKo'],
  ])('explains the error %s of a password', async (code, text) => {
    answers['altaSilenciosa'] = [400, { code }];
    const screen = await open(NewPasswordComponent, passwordModule, left);
    await screen.submit('Almendro14', 'Almendro14');
    expect(screen.error()).toBe(text);
    expect(TestBed.inject(NavigationProvider).goToHome).not.toHaveBeenCalled();
  });
});
