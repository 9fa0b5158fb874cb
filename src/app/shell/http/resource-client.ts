import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { Json } from '../json/read-json';
import { SessionState } from '../session/session-state';
import { EndPointId } from './endpoints';
import { localHeaders } from './header-templates';
import { Headers, HttpDefaultClientProvider, fillTemplate } from './http-default-client.provider';
import { MocksProvider } from './mocks.provider';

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
  /**
   * Tells this request's answer from others of the same service, by default by all its values. Name one to drop that
   * answer later with `clean`, and where a value is secret: keys stand in the debug log.
   */
  key?: string;
  useCache?: boolean;
  cacheTime?: number;
  timeout?: number;
  retries?: number;
  headers?: Headers;
  /** How sample mode answers: suffix of the sample's name, delay, or the mock server instead. */
  mock?: { id?: string; suffix?: string; delay?: number; remote?: boolean };
  read: (body: Json) => T;
  /** Without it every answer counts; otherwise an answer that fails rejects as it was read. */
  isSuccess?: (answer: T) => boolean;
  /** For an answer that resolves though it reports a failure: kept, it would be the answer to each new try. */
  mayKeep?: (answer: T) => boolean;
  /** Runs when the app cancels the request, of which the caller hears nothing more. */
  onCancel?: () => void;
}

/** All of a request but how its answer is read. */
type ResourceAddress = Omit<ResourceRequest<unknown>, 'read' | 'isSuccess' | 'mayKeep'>;

/** A change. Without `read` its answer says nothing but that it came. */
export type ResourceWrite<T> = Omit<ResourceRequest<T>, 'read' | 'onCancel'> & {
  body?: unknown;
  read?: (body: Json) => T;
};

/** The road that all backend resources share. */
@Injectable({ providedIn: 'root' })
export class ResourceClient {
  private readonly http = inject(HttpDefaultClientProvider);
  private readonly mocks = inject(MocksProvider);
  private readonly session = inject(SessionState);

  get<T>(request: ResourceRequest<T>): Promise<T> {
    const { values = [], query = {}, useCache, cacheTime, timeout, retries, onCancel } = request;
    const keyed = { ...request, key: request.key ?? [...values, ...Object.values(query)].join('_') };
    return this.answer(keyed, () =>
      this.http.get(
        this.urlOf(request),
        this.keyOf(keyed),
        useCache,
        cacheTime,
        timeout,
        retries,
        this.headersOf(request),
        onCancel,
      ),
    );
  }

  post<T = void>(request: ResourceWrite<T>): Promise<T> {
    const { body, timeout, retries } = request;
    return this.answer(request, () =>
      this.http.post(this.urlOf(request), body, this.keyOf(request), this.headersOf(request), timeout, retries),
    );
  }

  put<T = void>(request: ResourceWrite<T>): Promise<T> {
    const { body, timeout } = request;
    return this.answer(request, () =>
      this.http.put(this.urlOf(request), body, this.keyOf(request), this.headersOf(request), timeout),
    );
  }

  patch<T = void>(request: ResourceWrite<T>): Promise<T> {
    const { body, timeout, retries } = request;
    return this.answer(request, () =>
      this.http.patch(this.urlOf(request), body, this.keyOf(request), this.headersOf(request), timeout, retries),
    );
  }

  /** Drops one cached answer. */
  clean(serviceId: string, key = ''): void {
    this.http.invalidateCacheByKey(serviceId + key);
  }

  /** Drops every cached answer of the service. */
  cleanAll(serviceId: string): void {
    this.http.invalidateCacheContainsKey(serviceId);
  }

  private async answer<T>(request: ResourceWrite<T>, send: () => Promise<Json>): Promise<T> {
    try {
      const body = await (this.sample(request) ?? send());
      const answer = request.read?.(body) as T;
      if (request.isSuccess?.(answer) === false) throw answer;
      if (request.mayKeep?.(answer) === false) this.http.invalidateCacheByKey(this.keyOf(request));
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
