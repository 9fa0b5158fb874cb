import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { Json } from '../json/read-json';
import { SessionState } from '../session/session-state';
import { EndPointId } from './endpoints';
import { localHeaders } from './header-templates';
import { Headers, HttpDefaultClientProvider, fillTemplate } from './http-default-client.provider';
import { MocksProvider } from './mocks.provider';
import { isRefusal } from './refusal';

/** What one resource has of its own. */
export interface ResourceRequest<T> {
  /** Names the cached answers, the sample and the switch to sample mode. */
  serviceId: string;
  /** May hold "$1", "$2", ... for `values`. */
  path: string;
  /** Put into the path, URI-encoded. */
  values?: readonly (string | number)[];
  /** Appended as query parameters, URI-encoded. */
  query?: Record<string, unknown>;
  endpoint?: EndPointId;
  /** How the key of the answer begins, for `clean`. All values of the request follow by themselves. */
  key?: string;
  /** A value is a password or a code: it stays out of the key, which the debug log shows, and no answer is kept. */
  secret?: boolean;
  useCache?: boolean;
  cacheTime?: number;
  timeout?: number;
  retries?: number;
  headers?: Headers;
  /** How sample mode answers: suffix of the sample's name, delay, or the mock server instead. */
  mock?: { id?: string; suffix?: string; delay?: number; remote?: boolean };
  read: (body: Json) => T;
  /**
   * Without it an answer fails when it holds a refusal; what it leaves out has its default. A failure rejects with the
   * answer as it was read.
   */
  isSuccess?: (answer: T, body: Json) => boolean;
  /** Runs when the app cancels the request, of which the caller hears nothing more. */
  onCancel?: () => void;
  /** Nobody has asked for it: an answer that the session has ended is then a mere failure. */
  isByItself?: boolean;
}

/** All of a request but how its answer is read. */
type ResourceAddress = Omit<ResourceRequest<unknown>, 'read' | 'isSuccess'>;

/** A change; it is never retried. Without `read` its answer says nothing but that it came. */
export type ResourceWrite<T> = Omit<ResourceRequest<T>, 'read' | 'onCancel' | 'retries' | 'isByItself'> & {
  body?: unknown;
  read?: (body: Json) => T;
  /** An answer may be a mere text: words, such as "OK", or any, even a page of HTML. */
  mayBeText?: 'words' | 'any';
};

/** A text in place of a record, such as a page of HTML, says as little as one that can't be read. */
const isNoRecord = (body: Json, mayBeText?: 'words' | 'any') =>
  typeof body === 'string' && (mayBeText ? mayBeText === 'words' && /^\s*</.test(body) : body.trim() !== '');

/** The road that all backend resources share. */
@Injectable({ providedIn: 'root' })
export class ResourceClient {
  private readonly http = inject(HttpDefaultClientProvider);
  private readonly mocks = inject(MocksProvider);
  private readonly session = inject(SessionState);
  private readonly readServices = new Set<string>();
  private secrets = 0;

  get<T>(request: ResourceRequest<T>): Promise<T> {
    const { secret, cacheTime, timeout, retries, onCancel, isByItself } = request;
    this.readServices.add(request.serviceId);
    const keyed = this.withAllValues(request);
    const useCache = !secret && request.useCache !== false;
    const [url, headers] = [this.urlOf(request), this.headersOf(request)];
    return this.answer(keyed, () =>
      this.http.get(url, this.keyOf(keyed), useCache, cacheTime, timeout, retries, headers, onCancel, isByItself),
    );
  }

  post<T = void>(request: ResourceWrite<T>): Promise<T> {
    return this.write('post', request);
  }

  put<T = void>(request: ResourceWrite<T>): Promise<T> {
    return this.write('put', request);
  }

  patch<T = void>(request: ResourceWrite<T>): Promise<T> {
    return this.write('patch', request);
  }

  /** What `get` would answer without asking, for a block's first picture. */
  known<T>(request: ResourceRequest<T>): T | undefined {
    const body = this.http.getCachedValue(this.keyOf(this.withAllValues(request)));
    return body === undefined ? undefined : request.read?.(body);
  }

  /** Takes this body for the answer of a read, for a while. */
  remember<T>(request: ResourceRequest<T>, body: Json): void {
    this.http.setCacheManually(this.keyOf(this.withAllValues(request)), body);
  }

  /** Drops the cached answers whose key begins so. */
  clean(serviceId: string, key = ''): void {
    this.http.invalidateCacheContainsKey(serviceId + key);
  }

  /** Drops every cached answer of the service. */
  cleanAll(serviceId: string): void {
    this.http.invalidateCacheContainsKey(serviceId);
  }

  /** Drops every cached answer of every service. */
  forgetAnswers(): void {
    for (const serviceId of this.readServices) this.cleanAll(serviceId);
  }

  private write<T>(method: 'post' | 'put' | 'patch', request: ResourceWrite<T>): Promise<T> {
    return this.answer(request, () =>
      this.http[method](
        this.urlOf(request),
        request.body,
        this.keyOf(request),
        this.headersOf(request),
        request.timeout,
      ),
    );
  }

  private async answer<T>(request: ResourceWrite<T>, send: () => Promise<Json>): Promise<T> {
    try {
      const body = await (this.sample(request) ?? send());
      if (isNoRecord(body, request.mayBeText))
        throw new HttpErrorResponse({ status: 200, statusText: 'Unreadable', error: body });
      const answer = request.read?.(body) as T;
      if (request.isSuccess ? !request.isSuccess(answer, body) : isRefusal(body)) throw answer ?? body;
      return answer;
    } catch (failure) {
      this.http.invalidateCacheByKey(this.keyOf(request));
      throw failure;
    }
  }

  private sample(request: ResourceAddress): Promise<Json> | undefined {
    if (!environment.mocksServices.has(request.serviceId)) return undefined;
    const { id = request.serviceId, suffix, delay, remote } = request.mock ?? {};
    return remote ? this.mocks.getApiMock(id, suffix, delay) : this.mocks.getLocalMock(id, suffix, delay);
  }

  private withAllValues<T>(request: ResourceRequest<T>): ResourceRequest<T> {
    const { path, values = [], query = {}, key, secret } = request;
    const rest = secret ? [++this.secrets] : [...values, ...Object.values(query), path];
    return { ...request, key: (key ? [key, ...rest] : rest).join('_') };
  }

  private keyOf({ serviceId, key = '' }: ResourceAddress): string {
    return serviceId + key;
  }

  private urlOf({ path, values, query, endpoint = EndPointId.MICROSERVICES }: ResourceAddress): string {
    const encoded = values?.map((value) => encodeURIComponent(String(value)));
    if (!query) return this.http.generateUrl(path, endpoint, encoded);
    return this.http.generateUrlByQuery(fillTemplate(path, encoded), endpoint, query);
  }

  private headersOf({ headers }: ResourceAddress): Headers {
    return { ...localHeaders(this.session.document()), ...headers };
  }
}
