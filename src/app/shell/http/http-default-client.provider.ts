import {
  HttpClient,
  HttpContext,
  HttpErrorResponse,
  HttpEvent,
  HttpHeaderResponse,
  HttpHeaders,
  HttpResponse,
} from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import {
  NEVER,
  Observable,
  TimeoutError,
  catchError,
  first,
  merge,
  share,
  take,
  takeUntil,
  tap,
  throwError,
  timeout,
  timer,
} from 'rxjs';
import { Json } from '../json/read-json';
import { CacheProvider } from './cache.provider';
import { EndPointId, baseAddressOf } from './endpoints';
import { HttpInFlightObservablesProvider } from './http-in-flight-observables.provider';
import { BY_ITSELF, REQUEST_KEY } from './http-interceptor.provider';
import { HttpPendingRequestProvider } from './http-pending-request.provider';
import { isUnanswered } from './refusal';
import { expiryOf } from './session-expiry';

export type Headers = Record<string, string>;

/** Fills "$1", "$2", ... as they are: callers encode what comes from outside. */
export const fillTemplate = (template: string, values: readonly string[] = []): string =>
  values.reduce((path, value, index) => path.replace(`$${index + 1}`, () => value), template);

/** A refusal is an answer; only a request that got none, or a broken server, is worth another try. */
const isWorthRetrying = (error: HttpErrorResponse) =>
  !expiryOf(error.error) && (error.status === 0 || error.status >= 500);

const unlessRefused = <T>(next: Observable<T>) =>
  catchError<T, Observable<T>>((error: HttpErrorResponse) => (isWorthRetrying(error) ? next : throwError(() => error)));

/** Instead of a file the backend sends a text that says why there is none, even in an answer that counts as a success. */
const isFile = (event: HttpEvent<unknown>) =>
  (event instanceof HttpHeaderResponse || event instanceof HttpResponse) &&
  event.ok &&
  !/json|text|html|xml/i.test(event.headers.get('Content-Type') ?? '');

/** The one road by which requests leave the app. Resources use it through `ResourceClient`. */
@Injectable({ providedIn: 'root' })
export class HttpDefaultClientProvider {
  /** For plain reads of the app's own files: no key, no cache, no sharing. */
  readonly httpClient = inject(HttpClient);
  private readonly cache = inject(CacheProvider);
  private readonly inFlight = inject(HttpInFlightObservablesProvider);
  private readonly pending = inject(HttpPendingRequestProvider);
  private writes = 0;

  generateUrl(template: string, endpoint: EndPointId, values?: readonly string[]): string {
    return this.baseFor(template, endpoint) + fillTemplate(template, values);
  }

  generateUrlByQuery(path: string, endpoint: EndPointId, query?: Record<string, unknown>): string {
    const pairs = Object.entries(query ?? {}).map(([key, value]) => `${key}=${encodeURIComponent(String(value))}`);
    return this.baseFor(path, endpoint) + path + (query ? `?${pairs.join('&')}` : '');
  }

  /** A cancelled request leaves its promise unsettled; only `onCancel` hears of it. */
  get<T = Json>(
    url: string,
    key: string,
    useCache = true,
    cacheTime = environment.env.apiRestDefaultCacheTimeout,
    timeoutMs = environment.env.apiRestDefaultTimeout,
    retries = environment.env.apiRestDefaultGetRetries,
    headers?: Headers,
    onCancel?: () => void,
    isByItself = false,
  ): Promise<T> {
    const context = new HttpContext().set(REQUEST_KEY, key).set(BY_ITSELF, isByItself);
    const request = this.guard(this.httpClient.get(url, { headers, context }), url, timeoutMs, retries);
    return new Promise<T>((resolve, reject) => {
      const subscription = this.inFlight
        .getInflightObservable(key, request, useCache, cacheTime)
        .pipe(tap({ unsubscribe: onCancel }))
        .subscribe({ next: (answer) => resolve(answer as T), error: reject });
      this.inFlight.addRequestToHttpSubscriptionMap(key, subscription);
    });
  }

  post<T = Json>(
    url: string,
    body?: unknown,
    key?: string | null,
    headers?: Headers | null,
    timeoutMs?: number,
    retries?: number,
  ): Promise<T> {
    return this.write('POST', url, body, key, headers, timeoutMs, retries);
  }

  put<T = Json>(
    url: string,
    body?: unknown,
    key?: string | null,
    headers?: Headers | null,
    timeoutMs?: number,
  ): Promise<T> {
    return this.write('PUT', url, body, key, headers, timeoutMs);
  }

  patch<T = Json>(
    url: string,
    body?: unknown,
    key?: string | null,
    headers?: Headers | null,
    timeoutMs?: number,
    retries?: number,
  ): Promise<T> {
    return this.write('PATCH', url, body, key, headers, timeoutMs, retries);
  }

  downloadFileCsv(url: string, headers?: Headers): Promise<string> {
    const context = new HttpContext().set(REQUEST_KEY, url);
    const request = this.httpClient.get(url, { headers, context, responseType: 'text' });
    return this.run(this.guard(request, url, environment.env.apiRestDefaultTimeout, 0), url);
  }

  downloadFile(url: string): Promise<ArrayBuffer> {
    const context = new HttpContext().set(REQUEST_KEY, url);
    const request = this.httpClient.get(url, { context, responseType: 'arraybuffer' });
    return this.run(this.guard(request, url, environment.env.apiRestDefaultTimeout, 0), url);
  }

  /** Rejects unless there is a file at this address. The file itself is not fetched. */
  async checkFile(url: string): Promise<void> {
    const context = new HttpContext().set(REQUEST_KEY, url);
    const request = this.httpClient.get(url, {
      context,
      observe: 'events',
      // Without it the headers come only with the whole file.
      reportProgress: true,
      responseType: 'text',
    });
    await this.run(this.guard(request.pipe(first(isFile)), url, environment.env.apiRestDefaultTimeout, 0), url);
  }

  hasValidCachedValue(key: string): boolean {
    return this.cache.hasValidCachedValue(key);
  }

  getCachedValue(key: string): Json | undefined {
    return this.cache.peek(key);
  }

  setCacheManually(key: string, value: Json): void {
    this.cache.set(key, value);
  }

  invalidateCacheByKey(key: string): void {
    this.cache.invalidateCacheByKey(key);
    this.inFlight.forget((running) => running === key);
  }

  invalidateCacheContainsKey(fragment: string): void {
    this.cache.invalidateCacheContainsKey(fragment);
    this.inFlight.forget((running) => running.includes(fragment));
  }

  cancelHttpSubscriptionByKey(key: string): void {
    this.inFlight.cancelSubscriptionByKey(key);
  }

  cancelHttpSubscriptionContainsKey(fragment: string): void {
    this.inFlight.cancelSubscriptionContainsKey(fragment);
  }

  cancelAllPendingHttpSubscriptions(): void {
    this.inFlight.cancelAllPendingHttpSubscriptions();
  }

  reset(): void {
    this.cache.clean();
    this.inFlight.clean();
  }

  private baseFor(template: string, endpoint: EndPointId): string {
    return environment.mocksServices.has(template) ? environment.urlMocks : baseAddressOf(endpoint);
  }

  /** Keys of writes are often a bare service id, so two writes never share one call: a change would be lost. */
  private write<T>(
    method: string,
    url: string,
    body: unknown,
    key?: string | null,
    headers?: Headers | null,
    timeoutMs = environment.env.apiRestDefaultTimeout,
    retries = 0,
  ): Promise<T> {
    const registeredKey = `${key ?? ''}#${++this.writes}`;
    const context = new HttpContext().set(REQUEST_KEY, registeredKey);
    const options = { body, headers: new HttpHeaders(headers ?? {}), context };
    const request = this.guard(this.httpClient.request(method, url, options), url, timeoutMs, retries);
    const noteLoss = (failure: unknown) => isUnanswered(failure) && this.pending.lostWrites++;
    return this.run(request.pipe(tap({ error: noteLoss })), registeredKey);
  }

  private run<T>(request: Observable<unknown>, key: string): Promise<T> {
    return new Promise<T>((resolve, reject) => {
      const subscription = request.subscribe({ next: (answer) => resolve(answer as T), error: reject });
      this.inFlight.addRequestToHttpSubscriptionMap(key, subscription);
    });
  }

  /** The time-out holds for each attempt; it reaches the caller like any other lost connection. */
  private guard<T>(request: Observable<T>, url: string, timeoutMs: number, retries: number): Observable<T> {
    // A silent attempt goes on beside the next one, and the first answer counts. It ends before that one does: a browser
    // has six connections to a server, and if all were dead, the next attempts would wait for their turn.
    const attempt = retries ? request.pipe(share()) : request;
    const inTime = attempt.pipe(
      timeout(timeoutMs),
      catchError((error: unknown) => {
        const late = error instanceof TimeoutError;
        return throwError(() => (late ? new HttpErrorResponse({ status: 0, statusText: 'Timeout', url }) : error));
      }),
    );
    if (!retries) return inTime;
    const next = this.guard(request, url, timeoutMs, retries - 1);
    const late = attempt.pipe(takeUntil(timer(1.5 * timeoutMs)), unlessRefused<T>(NEVER));
    return merge(inTime.pipe(unlessRefused(next)), late).pipe(take(1));
  }
}
