import { Injectable, inject } from '@angular/core';
import { Observable, Subject, Subscription, catchError, finalize, tap, throwError } from 'rxjs';
import { Json } from '../json/read-json';
import { LogsProvider } from '../logs/logs.provider';
import { CacheProvider } from './cache.provider';
import { HttpPendingRequestProvider } from './http-pending-request.provider';
import { expiryOf } from './session-expiry';

/** While a request of a key runs, later callers of that key wait for its one answer. */
@Injectable({ providedIn: 'root' })
export class HttpInFlightObservablesProvider {
  private readonly logs = inject(LogsProvider);
  private readonly cache = inject(CacheProvider);
  private readonly pending = inject(HttpPendingRequestProvider);
  private readonly shared = new Map<string, Subject<Json>>();
  /** Grows each time a session ends or begins. What was asked for before says nothing about the running one. */
  session = 0;

  getInflightObservable(key: string, request: Observable<Json>, useCache: boolean, maxAge?: number): Observable<Json> {
    if (useCache && this.cache.hasValidCachedValue(key)) return this.cache.get(key);
    return this.shared.get(key) ?? this.share(key, request, useCache, maxAge);
  }

  /** A change outdates the answers on their way: those who wait get them, later callers and the cache don't. */
  forget(isMeant: (key: string) => boolean): void {
    for (const key of [...this.shared.keys()]) if (isMeant(key)) this.shared.delete(key);
  }

  /** Waiting callers hear nothing any more: no answer, no error, no completion. */
  cancelSubscriptionByKey(key: string): void {
    this.shared.delete(key);
    this.pending.cancelSubscriptionByKey(key);
  }

  cancelSubscriptionContainsKey(fragment: string): void {
    this.forget((key) => key.includes(fragment));
    this.pending.cancelSubscriptionContainsKey(fragment);
  }

  /** The spared key is that of the request whose own answer asks for the cancelling. */
  cancelAllPendingHttpSubscriptions(spared?: string): void {
    for (const key of this.pending.getAllSubscritionKeys()) if (key !== spared) this.cancelSubscriptionByKey(key);
    this.pending.allCancelled.next();
  }

  addRequestToHttpSubscriptionMap(key: string, subscription: Subscription): void {
    this.pending.addRequestToHttpSubscriptionMap(key, subscription);
  }

  clean(): void {
    this.session++;
    this.shared.clear();
  }

  hasKey(key: string): boolean {
    return this.shared.has(key);
  }

  getSize(): number {
    return this.shared.size;
  }

  private share(key: string, request: Observable<Json>, useCache: boolean, maxAge?: number): Observable<Json> {
    const waiting = new Subject<Json>();
    this.shared.set(key, waiting);
    this.logs.httpApiRequest(key);
    const isCurrent = () => this.shared.get(key) === waiting;
    const end = () => {
      if (isCurrent()) this.shared.delete(key);
    };
    return request.pipe(
      tap((answer) => {
        if (useCache && isCurrent() && !expiryOf(answer)) this.cache.set(key, answer, maxAge);
        end();
        waiting.next(answer);
        waiting.complete();
      }),
      catchError((error: unknown) => {
        end();
        waiting.error(error);
        return throwError(() => error);
      }),
      finalize(end),
    );
  }
}
