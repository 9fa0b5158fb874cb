import { Injectable, inject } from '@angular/core';
import { Subscription } from 'rxjs';
import { LogsProvider } from '../logs/logs.provider';

/** The network requests that run now, so that they can be cancelled. */
@Injectable({ providedIn: 'root' })
export class HttpPendingRequestProvider {
  private readonly logs = inject(LogsProvider);
  private readonly running = new Map<string, Subscription>();

  /** The first subscription of a key is that of the network request; later ones only wait for it. */
  addRequestToHttpSubscriptionMap(key: string, subscription?: Subscription): void {
    if (!subscription || subscription.closed || this.running.has(key)) return;
    this.running.set(key, subscription);
    subscription.add(() => {
      if (this.running.get(key) === subscription) this.running.delete(key);
    });
  }

  cancelSubscriptionByKey(key: string): void {
    const subscription = this.running.get(key);
    this.running.delete(key);
    try {
      subscription?.unsubscribe();
    } catch {
      this.logs.warningLog('HttpPendingRequestProvider', `ko Subscription not exist key: ${key}`);
    }
  }

  cancelSubscriptionContainsKey(fragment: string): void {
    for (const key of this.getAllSubscritionKeys()) if (key.includes(fragment)) this.cancelSubscriptionByKey(key);
  }

  cancelAllPendingHttpSubscriptions(): void {
    for (const key of this.getAllSubscritionKeys()) this.cancelSubscriptionByKey(key);
  }

  getAllSubscritionKeys(): string[] {
    return [...this.running.keys()];
  }
}
