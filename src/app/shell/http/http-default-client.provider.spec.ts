import { HTTP_INTERCEPTORS, provideHttpClient, withInterceptorsFromDi } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { setEnvironment } from '@testing/environment';
import { EndPointId } from './endpoints';
import { HttpDefaultClientProvider } from './http-default-client.provider';
import { HttpInterceptorProvider } from './http-interceptor.provider';
import { LOGADO_UNICO_API, MICROSERVICES_BRAND } from './resource-paths';

const expired = { status: { code: '9999' } };

function setUp() {
  TestBed.configureTestingModule({
    providers: [
      { provide: HTTP_INTERCEPTORS, useClass: HttpInterceptorProvider, multi: true },
      provideHttpClient(withInterceptorsFromDi()),
      provideHttpClientTesting(),
    ],
  });
  const heard: string[] = [];
  const bus = TestBed.inject(EventBus);
  for (const topic of [AppEvents.loginCredentialsExpired, AppEvents.expiredGetUser])
    bus.subscribe(topic, () => heard.push(topic));
  const client = TestBed.inject(HttpDefaultClientProvider);
  return { client, server: TestBed.inject(HttpTestingController), heard };
}

/** What a promise came to: its value, its failure, or nothing at all. */
async function outcome(promise: Promise<unknown>): Promise<unknown> {
  const silence = new Promise((resolve) => setTimeout(() => resolve('nothing'), 5));
  return Promise.race([promise.catch((error: { status: number }) => `failed ${error.status}`), silence]);
}

describe('HttpDefaultClientProvider', () => {
  it('asks once for many callers, then answers from the cache until it is dropped', async () => {
    const { client, server } = setUp();
    const callers = [client.get('/lines', 'lines'), client.get('/lines', 'lines'), client.get('/lines', 'lines')];
    server.expectOne('/lines').flush({ count: 3 });
    expect(await Promise.all(callers)).toEqual([{ count: 3 }, { count: 3 }, { count: 3 }]);
    expect(await client.get('/lines', 'lines')).toEqual({ count: 3 });
    client.invalidateCacheContainsKey('lin');
    void client.get('/lines', 'lines');
    server.expectOne('/lines');
  });

  it('asks anew after a change, and keeps no answer from before it', async () => {
    const { client, server } = setUp();
    const before = client.get('/lines', 'lines');
    const old = server.expectOne('/lines');
    client.invalidateCacheContainsKey('lin');
    const after = client.get('/lines', 'lines');
    server.expectOne('/lines').flush('new');
    old.flush('old');
    expect(await Promise.all([before, after, client.get('/lines', 'lines')])).toEqual(['old', 'new', 'new']);
  });

  it('cancels all requests of a key, also those from before a change', () => {
    const { client, server } = setUp();
    void client.get('/lines', 'lines');
    client.invalidateCacheByKey('lines');
    void client.get('/lines', 'lines');
    const requests = server.match('/lines');
    client.cancelAllPendingHttpSubscriptions();
    expect(requests.map(({ cancelled }) => cancelled)).toEqual([true, true]);
  });

  it('sends every write of a key, without a second try', async () => {
    const { client, server } = setUp();
    const orders = [client.post('/order', { id: 1 }, 'order'), client.post('/order', { id: 2 }, 'order')];
    const [first, second] = server.match('/order');
    first.flush({ done: 1 });
    second.flush(null, { status: 503, statusText: 'Busy' });
    expect(await outcome(orders[0])).toEqual({ done: 1 });
    expect(await outcome(orders[1])).toBe('failed 503');
    server.expectNone('/order');
  });

  it('tries a read again after a broken answer, never after a refusal', async () => {
    const { client, server } = setUp();
    const broken = client.get('/a', 'a');
    server.expectOne('/a').flush(null, { status: 500, statusText: 'Broken' });
    server.expectOne('/a').flush({ fine: true });
    expect(await broken).toEqual({ fine: true });
    const refused = client.get('/b', 'b');
    server.expectOne('/b').flush({ code: 7 }, { status: 404, statusText: 'None' });
    expect(await outcome(refused)).toBe('failed 404');
  });

  it('leaves all callers of a cancelled request without an answer and starts anew afterwards', async () => {
    const { client, server } = setUp();
    const callers = [client.get('/lines', 'lines600'), client.get('/lines', 'lines600')];
    const request = server.expectOne('/lines');
    client.cancelHttpSubscriptionContainsKey('lines');
    expect(request.cancelled).toBe(true);
    expect(await Promise.all(callers.map(outcome))).toEqual(['nothing', 'nothing']);
    const next = client.get('/lines', 'lines600');
    server.expectOne('/lines').flush('new');
    expect(await next).toBe('new');
  });

  it('takes a late answer though it has asked again, and gives up on a server that does not answer', async () => {
    vi.useFakeTimers();
    try {
      const { client, server } = setUp();
      const late = client.get('/late', 'late', true, 1000, 1500, 1);
      client.get('/dead', 'dead', true, 1000, 1500, 1).catch(() => undefined);
      await vi.advanceTimersByTimeAsync(2200);
      const [first, second] = server.match('/late');
      first.flush('at last');
      expect(await late).toBe('at last');
      expect(second.cancelled).toBe(true);
      await vi.advanceTimersByTimeAsync(100);
      // The next attempt may need its connection.
      expect(server.match('/dead').map(({ cancelled }) => cancelled)).toEqual([true, false]);
      const result = client
        .get('/slow', 'slow', true, 1000, 1500, 0)
        .catch((error: { status: number }) => error.status);
      const request = server.expectOne('/slow');
      await vi.advanceTimersByTimeAsync(1500);
      expect(await result).toBe(0);
      expect(request.cancelled).toBe(true);
    } finally {
      vi.useRealTimers();
    }
  });

  it('ends the session once: other requests fall silent, the expired answer reaches its caller and no cache', async () => {
    const { client, server, heard } = setUp();
    const asked = client.get('/a', 'a');
    const other = client.get('/b', 'b');
    server.expectOne('/a').flush(expired);
    expect(await asked).toEqual(expired);
    expect(await outcome(other)).toBe('nothing');
    expect(heard).toEqual([AppEvents.loginCredentialsExpired]);
    expect(client.hasValidCachedValue('a')).toBe(false);
  });

  it('ends no further session over one address that goes on saying so, until it has answered', async () => {
    const { client, server, heard } = setUp();
    const ask = async (body: object, status = 200) => {
      const result = outcome(client.get('/a?day=2', 'a', false));
      server.expectOne('/a?day=2').flush(body, { status, statusText: 'x' });
      return result;
    };
    expect([await ask(expired), await ask(expired), await ask(expired, 401)]).toEqual([
      expired,
      'failed 401',
      'failed 401',
    ]);
    expect(heard).toHaveLength(1);
    await ask({});
    expect([await ask(expired), heard.length]).toEqual([expired, 2]);
  });

  it('knows of that address too when a login hub has sent the customer back to an app that begins anew', async () => {
    const ended = async () => {
      const { client, server, heard } = setUp();
      void outcome(client.get('/a', 'a'));
      server.expectOne('/a').flush(expired);
      TestBed.resetTestingModule();
      return heard.length;
    };
    expect([await ended(), await ended()]).toEqual([1, 0]);
  });

  it('has the browser ask the own site each time, and no other, which may not allow the header', () => {
    const { client, server } = setUp();
    const isAskedAnew = (url: string) => server.expectOne(url).request.headers.has('If-None-Match');
    void client.get('/a', 'a');
    void client.get('https://other.example/b', 'b');
    void client.post('/c');
    expect(['/a', 'https://other.example/b', '/c'].map(isAskedAnew)).toEqual([true, false, false]);
  });

  it.each([
    ['an error that says so', '/a', { status: 401, body: expired }, [AppEvents.loginCredentialsExpired]],
    ['the number instead of the text', '/a', { status: 200, body: { status: { code: 9999 } } }, []],
    [
      'the lookup of the login hub',
      '/hub/GetUser',
      { status: 401, body: { status: 'failed', message: 'Identity failed!' } },
      [AppEvents.expiredGetUser],
    ],
    [
      'the single-login service',
      `/x/${LOGADO_UNICO_API.replace('$1', MICROSERVICES_BRAND)}`,
      { status: 200, body: expired },
      [],
    ],
  ])('reads expiry from %s', async (_, url, { status, body }, topics) => {
    const { client, server, heard } = setUp();
    const result = outcome(client.get(url, 'key'));
    server.expectOne(url).flush(body, { status, statusText: 'x' });
    await result;
    expect(heard).toEqual(topics);
  });

  it('reads expiry in place of a file', async () => {
    const { client, server, heard } = setUp();
    const result = outcome(client.downloadFile('/a.pdf'));
    const body = Uint8Array.from(JSON.stringify(expired), (sign) => sign.charCodeAt(0)).buffer;
    server.expectOne('/a.pdf').flush(body, { status: 401, statusText: 'x' });
    await result;
    expect(heard).toEqual([AppEvents.loginCredentialsExpired]);
  });

  it('keeps an answer asked for before a reset out of the next session', async () => {
    const { client, server } = setUp();
    const old = client.get('/a', 'a');
    client.reset();
    server.expectOne('/a').flush('of the former customer');
    await old;
    expect(client.hasValidCachedValue('a')).toBe(false);
  });

  it('goes on with a session while the one before is found to have expired', async () => {
    const { client, server, heard } = setUp();
    const before = client.get('/a', 'a');
    client.reset();
    const now = client.get('/b', 'b');
    server.expectOne('/a').flush(expired);
    server.expectOne('/b').flush('fine');
    expect(await Promise.all([before, now].map(outcome))).toEqual([expired, 'fine']);
    expect(heard).toEqual([]);
  });

  it('builds addresses', () => {
    const { client } = setUp();
    setEnvironment({ env: { urlMicroServices: '/api/' }, urlMocks: '/mocks/', mocksServices: new Set(['m/$1']) });
    expect(client.generateUrl('a/$1/b/$2', EndPointId.MICROSERVICES, ['$&', 'y'])).toBe('/api/a/$&/b/y');
    expect(client.generateUrl('m/$1', EndPointId.MICROSERVICES, ['x'])).toBe('/mocks/m/x');
    expect(client.generateUrlByQuery('p', EndPointId.MICROSERVICES_TAMSEL, { q: 'a b', n: 1 })).toBe(
      '/api/p?q=a%20b&n=1',
    );
  });
});
