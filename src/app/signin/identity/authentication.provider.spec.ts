import { HttpRequest, provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { SessionDataProvider } from '@app/customer/session-data/session-data.provider';
import { HttpDefaultClientProvider } from '@app/shell/http/http-default-client.provider';
import { isUnanswered } from '@app/shell/http/refusal';
import { LoginIdType } from '@app/shell/session/login-id-type';
import { setEnvironment } from '@testing/environment';
import { encodePassword } from '../login-data/password-encoding';
import { AuthenticationProvider } from './authentication.provider';

const isSignIn = ({ url }: HttpRequest<unknown>) => url.endsWith('/loginApp');

function setUp() {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  const server = TestBed.inject(HttpTestingController);
  const identity = TestBed.inject(AuthenticationProvider);
  const ask = async (type = LoginIdType.NIF_NIE, idSession = '') => {
    const answer = identity.requestUserAuth('12345678Z', encodePassword('a&b=ñ+1'), type, idSession);
    return { answer, request: await vi.waitFor(() => server.expectOne(isSignIn)) };
  };
  return {
    server,
    identity,
    ask,
    kept: () => TestBed.inject(SessionDataProvider).getLoSessionModel().loginValidation.validation,
  };
}

describe('AuthenticationProvider', () => {
  it.each([
    [LoginIdType.NIF_NIE, 'wt-docid', 'NIF'],
    [LoginIdType.CIF, 'wt-docid', 'CIF'],
    [LoginIdType.PASSPORT, 'wt-docid', 'PASSPORT'],
    [LoginIdType.MSISDN, 'wt-msisdn', 'MSISDN'],
    [LoginIdType.EMAIL, 'wt-msisdn', 'MSISDN'],
  ])('names a customer of type %s under %s as %s', async (type, field, credentialType) => {
    const { request } = await setUp().ask(type);
    const form = new URLSearchParams(request.request.body as string);
    expect(form.get('wt-pwd')).toBe('a&b=ñ+1');
    expect(form.get('credentialType')).toBe(credentialType);
    expect([...form.keys()].filter((key) => key.startsWith('wt-') && key !== 'wt-pwd')).toEqual([field]);
    expect(form.has('id-session')).toBe(false);
  });

  it('rejects with the refusal, and with code 0 when there is no answer; what was kept stays', async () => {
    vi.useFakeTimers();
    const { ask, kept } = setUp();
    const good = await ask(LoginIdType.NIF_NIE, 'risk');
    expect(good.request.request.body).toContain('id-session=risk');
    good.request.flush({ loginValidation: { validation: 'token' } });
    await good.answer;

    const refused = await ask();
    refused.request.flush({ error: { code: 138, infoURL: 'x' } }, { status: 403, statusText: 'Forbidden' });
    await expect(refused.answer).rejects.toMatchObject({ loginError: { code: 138, infoUrl: 'x' } });
    await expect(refused.answer).rejects.not.toSatisfy(isUnanswered);

    const cutOff = await ask();
    cutOff.request.error(new ProgressEvent('error'));
    await expect(cutOff.answer).rejects.toSatisfy(isUnanswered);

    const silent = await ask();
    const failure = expect(silent.answer).rejects.toMatchObject({ loginError: { code: 0 } });
    await vi.advanceTimersByTimeAsync(8000);
    await failure;
    expect(kept()).toBe('token');
    vi.useRealTimers();
  });

  it('survives the end of a former session, which cancels all requests', async () => {
    const { ask } = setUp();
    const { answer, request } = await ask();
    TestBed.inject(HttpDefaultClientProvider).cancelAllPendingHttpSubscriptions();
    request.flush({});
    await expect(answer).resolves.toBeDefined();
  });

  it('lets the sign-out before end first, also when that fails', async () => {
    let end = (_reason: Error) => {};
    const leave = vi.spyOn(window, 'fetch').mockReturnValue(new Promise((_, reject) => (end = reject)));
    setEnvironment({ env: { logoutHupa: 'https://id.example/out?goto=', urlServer: 'https://a.example/' } });
    const { server, identity } = setUp();
    void identity.signOut();
    // The answer to the last one may be in the browser's cache.
    const request = expect.objectContaining({ cache: 'no-store' });
    expect(leave).toHaveBeenCalledWith('https://id.example/out?goto=https://a.example/', request);
    TestBed.inject(HttpDefaultClientProvider).cancelAllPendingHttpSubscriptions();
    const signedIn = identity.requestUserAuth('12345678Z', '', LoginIdType.NIF_NIE, '');
    await new Promise((resolve) => setTimeout(resolve));
    server.expectNone(isSignIn);
    end(new Error('no network'));
    await vi.waitFor(() => server.expectOne(isSignIn).flush({}));
    await expect(signedIn).resolves.toBeDefined();
  });

  it('repeats a sign-out that has failed until it works, and never once somebody has signed in', async () => {
    const answers = (status: number) => async () => new Response(null, { status });
    const leave = vi.spyOn(window, 'fetch').mockClear().mockImplementation(answers(502));
    const { identity, ask } = setUp();
    const startAgain = async () => {
      TestBed.runInInjectionContext(() => new AuthenticationProvider());
      await new Promise((resolve) => setTimeout(resolve, 20));
      return leave.mock.calls.length;
    };
    expect(await startAgain()).toBe(0);
    void identity.signOut();
    expect(await startAgain()).toBe(2);
    leave.mockImplementation(answers(200));
    expect(await startAgain()).toBe(3);
    expect(await startAgain()).toBe(3);

    leave.mockRejectedValue(new Error('no network'));
    void identity.signOut();
    const { answer, request } = await ask();
    expect(leave).toHaveBeenCalledTimes(4);
    request.flush({});
    await answer;
    expect(await startAgain()).toBe(4);

    // A service on another site doesn't show whether it has worked.
    for (const [browserMode, calls] of [
      [true, 5],
      [false, 7],
    ] as const) {
      setEnvironment({ env: { browserMode } });
      leave.mockResolvedValue({ type: 'opaque', ok: false, redirected: false } as Response);
      expect(await identity.signOut()).toBe(browserMode);
      expect(await startAgain()).toBe(calls);
    }

    // Who has signed in at the login hub since has a cookie that the sign-out had taken away.
    setEnvironment({ env: { activateVrm: true } });
    document.cookie = 'ssosesion=new';
    onTestFinished(() => void (document.cookie = 'ssosesion=; max-age=0'));
    expect(await startAgain()).toBe(7);
  });
});
