/// <reference types="node" />
import { readFileSync } from 'node:fs';
import { HttpBackend, HttpResponse, provideHttpClient } from '@angular/common/http';
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { CUSTOMER_VIEW_SERVICE_ID, QMX_JWT_TOKEN_ID } from '@app/shell/http/resource-paths';
import { Json } from '@app/shell/json/read-json';
import { AppTexts } from '@app/shell/overlays/app-texts';
import { LoginSession } from '@app/signin/session/login-session';
import { defer } from 'rxjs';
import { setEnvironment } from './environment';

const SAMPLES_DAY = new Date('2026-01-31T19:00:00Z');
const LONGEST_DELAY = 6000;

export const readSample = (name: string): Json => JSON.parse(readFileSync(`src/assets/mocks/${name}.json`, 'utf8'));

/** Serves the stored files, as the app's own and as the mock server's. Any other request fails. */
const storedFiles: HttpBackend = {
  handle: ({ url }) =>
    defer(async () => {
      const [, name] = /mocks\/([^/]+)\.json$/.exec(url) ?? [];
      if (!name) throw new Error(`A request was sent: ${url}`);
      return new HttpResponse({ url, body: readSample(name) });
    }),
};

export const get = <T>(provider: Type<T>) => TestBed.inject(provider);

export async function inSampleMode<T>(serviceId: string, read: () => Promise<T>): Promise<T> {
  // Some providers first ask who the customer is, or for a token.
  setEnvironment({ mocksServices: new Set([serviceId, CUSTOMER_VIEW_SERVICE_ID, QMX_JWT_TOKEN_ID]) });
  const [answer] = await Promise.all([read(), vi.advanceTimersByTimeAsync(LONGEST_DELAY)]);
  return answer;
}

type Row = [what: string, serviceId: string, read: () => Promise<unknown>, shows: unknown];

/** `tell` picks from the provider's answer what a screen would take from it. */
export const row = <T>(
  what: string,
  serviceId: string,
  ask: () => Promise<T>,
  tell: (answer: T) => unknown,
  shows: unknown,
): Row => [what, serviceId, () => ask().then(tell), shows];

export const accepted = (what: string, serviceId: string, send: () => Promise<unknown>) =>
  row(what, serviceId, send, () => 'accepted', 'accepted');

/** A test for each row, on the day of the samples: some of them drop out of their screens with age. */
export function trySamples(rows: Row[]): void {
  beforeEach(() => {
    vi.useFakeTimers({ now: SAMPLES_DAY });
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        { provide: HttpBackend, useValue: storedFiles },
        { provide: AppTexts, useValue: {} },
      ],
    });
    get(LoginSession).loginData.userId = '12345678Z';
  });
  afterEach(() => vi.useRealTimers());

  it.each(rows)('answer for %s', async (_what, serviceId, read, shows) => {
    expect(await inSampleMode(serviceId, read)).toEqual(shows);
  });
}
