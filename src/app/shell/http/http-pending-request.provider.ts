import { Injectable, inject } from '@angular/core';
import { Subject, Subscription } from 'rxjs';
import { LogsProvider } from '../logs/logs.provider';

/** The network requests that run now, so that they can be cancelled. */
@Injectable({ providedIn: 'root' })
export class HttpPendingRequestProvider {
  private readonly logs = inject(LogsProvider);
  private readonly running = new Map<string, Set<Subscription>>();
  /** Tells those who wait that no answer will come: a cancelled request itself says nothing. */
  readonly allCancelled = new Subject<void>();
  /** How many writes have ended without an answer, whatever their senders made of that. */
  lostWrites = 0;

  /** A key may have several: what was asked for before a change is asked for anew while the old request still runs. */
  addRequestToHttpSubscriptionMap(key: string, subscription: Subscription): void {
    if (subscription.closed) return;
    const ofKey = this.running.get(key) ?? new Set();
    this.running.set(key, ofKey.add(subscription));
    subscription.add(() => {
      ofKey.delete(subscription);
      if (!ofKey.size && this.running.get(key) === ofKey) this.running.delete(key);
    });
  }

  cancelSubscriptionByKey(key: string): void {
    const subscriptions = [...(this.running.get(key) ?? [])];
    this.running.delete(key);
    for (const subscription of subscriptions) {
      try {
        subscription.unsubscribe();
      } catch {
        this.logs.warningLog('HttpPendingRequestProvider', `ko Subscription not exist key: ${key}`);
      }
    }
  }

  cancelSubscriptionContainsKey(fragment: string): void {
    for (const key of this.getAllSubscritionKeys()) if (key.includes(fragment)) this.cancelSubscriptionByKey(key);
  }

  getAllSubscritionKeys(): string[] {
    return [...this.running.keys()];
  }

  getAllSubscritionSize(): number {
    return [...this.running.values()].flatMap((ofKey) => [...ofKey]).length;
  }

  /** The one that has run longest. */
  getSubscriptionByKey(key: string): Subscription | undefined {
    return this.running.get(key)?.values().next().value;
  }
}
