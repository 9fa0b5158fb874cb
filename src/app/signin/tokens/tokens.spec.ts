import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { SessionDataProvider } from '@app/customer/session-data/session-data.provider';
import { setEnvironment } from '@testing/environment';
import { JwtTokenSecurityProvider } from './jwt-token-security.provider';
import { LinkTokensProvider } from './link-tokens.provider';
import { LogadoUnicoProvider } from './logado-unico.provider';

function setUp() {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  return TestBed.inject(HttpTestingController);
}

describe('tokens', () => {
  it.each([
    ['a phone', false, 'of-the-answer'],
    ['a browser', true, 'ssosesion=of-the-cookie'],
  ])('sign the customer of %s in on other sites', async (_where, browserMode, value) => {
    setEnvironment({ env: { browserMode } });
    const server = setUp();
    const tokens = TestBed.inject(LinkTokensProvider);
    await expect(tokens.createToken()).rejects.toThrow();
    server.verify();

    TestBed.inject(SessionDataProvider).setLoSessionModel({ loginValidation: { validation: 'of-the-answer' } });
    document.cookie = 'ssosesion=of-the-cookie';
    const created = tokens.createToken();
    document.cookie = 'ssosesion=; max-age=0';
    const request = server.expectOne(({ url }) => url.endsWith('/AES/encryptCorvia'));
    expect(request.request.body.inputInfo).toEqual([
      { name: 'token', value },
      { name: 'key', value: 'ssoCorvia' },
    ]);
    request.flush({ chain: 'x', error: { code: 500 } });
    await expect(created).resolves.toBe('x');
  });

  it('sign the customer in on the shop only when the service agrees', async () => {
    const server = setUp();
    const shop = TestBed.inject(LogadoUnicoProvider);
    const ask = (answer: object) => {
      const token = shop.postData('12345678Z', '');
      const request = server.expectOne(({ url }) => url.endsWith('/brivona/getTokenAppJix'));
      expect(request.request.body).toEqual({ docId: '12345678Z' });
      request.flush(answer);
      return token;
    };
    await expect(ask({ token: 'x' })).resolves.toBe('x');
    await expect(ask({ token: 'x', error: { code: 500 } })).rejects.toBeDefined();
    expect(await shop.getData('1', '$&', 'a?b=c', 'd')).toContain('docId=1&token=$&&goto=a?b=c&gotoOnFail=d');
  });

  it('ask once for the bearer token of a document', async () => {
    const server = setUp();
    const tokens = TestBed.inject(JwtTokenSecurityProvider);
    const first = tokens.getData('12345678Z');
    const request = server.expectOne(({ url }) => url.includes('jwt'));
    expect(JSON.stringify(request.request.headers.keys().map((key) => request.request.headers.get(key)))).toContain(
      '12345678Z',
    );
    request.flush({ 'Token-JWT': 'Bearer abc' });
    expect((await first).jwtToken).toBe('abc');
    expect((await tokens.getData('12345678Z')).jwtToken).toBe('abc');
  });
});
