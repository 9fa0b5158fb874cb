/*
 * Checks what `ResourceClient` sends, keeps and rejects, against Angular's fake HTTP backend. Each
 * test that sends starts a call, takes the open request with `next` and, where it needs the
 * result, flushes an answer before awaiting the promise, which would otherwise never settle.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { setEnvironment } from '@testing/environment';
import { readRecord, readText } from '../json/read-json';
import { ResourceClient, ResourceRequest } from './resource-client';
import * as paths from './resource-paths';

const network = (id: string, more: Partial<ResourceRequest<string>> = {}): ResourceRequest<string> => ({
  serviceId: 'wifi',
  path: 'wifi/v1/networks/$1',
  values: [id],
  retries: 0,
  read: (body) => readText(readRecord(body)['name']),
  ...more,
});

describe('ResourceClient', () => {
  const setUp = () => {
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    const server = TestBed.inject(HttpTestingController);
    // Throws unless exactly one request is open, so it also proves that a call reached the network
    // and wasn't doubled.
    const next = () => server.expectOne(() => true);
    return { resource: TestBed.inject(ResourceClient), server, next };
  };

  // The slash in "a/b" must arrive as "a%2Fb", or it would split the path into one more segment.
  it('keeps each answer for its own values, until it is dropped', async () => {
    const { resource, server, next } = setUp();
    for (const id of ['a/b', '2']) {
      const answer = resource.get(network(id));
      const request = next();
      expect(request.request.url).toMatch(new RegExp(`wifi/v1/networks/${encodeURIComponent(id)}$`));
      request.flush({ name: `net ${id}` });
      expect(await answer).toBe(`net ${id}`);
    }
    // Nothing is flushed here: the answer must come from the cache, although "2" was asked for in
    // between.
    expect(await resource.get(network('a/b'))).toBe('net a/b');
    server.verify();
    resource.cleanAll('wifi');
    void resource.get(network('a/b'));
    next();
  });

  // Cached keys are dropped by fragment, so an id contained in another would take that one's
  // answers along.
  it('drops the answers of no other service with those of one', () => {
    const ids = Object.entries(paths).flatMap(([name, id]) => (name.endsWith('_ID') ? id : []));
    expect(ids.filter((id) => ids.some((other) => other !== id && other.includes(id)))).toEqual([]);
  });

  // An empty body has no name and reads as "", which `isSuccess` turns down; the promise rejects
  // with that value itself. The second `next` would throw if the refused answer had been kept.
  it('rejects with an answer that is no success, and asks again next time', async () => {
    const { resource, next } = setUp();
    const request = network('1', { isSuccess: (name) => name !== '' });
    const refused = resource.get(request);
    next().flush({});
    await expect(refused).rejects.toBe('');
    const given = resource.get(request);
    next().flush({ name: 'casa' });
    expect(await given).toBe('casa');
  });

  it('sends a change whose answer nobody reads', async () => {
    const { resource, next } = setUp();
    const sent = resource.put({ serviceId: 'wifi', path: 'wifi/v1/networks', body: { name: 'casa' } });
    const request = next();
    expect([request.request.method, request.request.body]).toEqual(['PUT', { name: 'casa' }]);
    request.flush({ any: 'thing' });
    expect(await sent).toBeUndefined();
  });

  it('answers from the samples where the build says so', async () => {
    setEnvironment({ mocksServices: new Set(['wifi']) });
    const { resource, next } = setUp();
    // Id "wifi" and suffix "Get" make "wifiGet.json"; the delay of 0 replaces the default of 50.
    const answer = resource.get(network('1', { mock: { suffix: 'Get', delay: 0 } }));
    const request = next();
    expect(request.request.url).toBe('assets/mocks/wifiGet.json');
    request.flush({ name: 'muestra' });
    expect(await answer).toBe('muestra');
  });
});
