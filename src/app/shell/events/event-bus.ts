import { DestroyRef, ErrorHandler, Injectable, inject } from '@angular/core';

/** Each topic has a payload of its own. */
type EventHandler = (...payload: any[]) => void;

/** The app-wide publish-and-subscribe bus. Topics are the constants of `AppEvents`. */
@Injectable({ providedIn: 'root' })
export class EventBus {
  private readonly errors = inject(ErrorHandler);
  private readonly handlers = new Map<string, EventHandler[]>();

  /** A handler that fails keeps neither the others nor the publisher from going on. */
  publish(topic: string, ...payload: unknown[]): void {
    for (const handler of [...(this.handlers.get(topic) ?? [])]) {
      try {
        handler(...payload);
      } catch (error) {
        this.errors.handleError(error);
      }
    }
  }

  subscribe(topic: string, handler: EventHandler): void {
    this.handlers.set(topic, [...(this.handlers.get(topic) ?? []), handler]);
  }

  /** Without a handler every listener of the topic is dropped, those of other screens too. */
  unsubscribe(topic: string, handler?: EventHandler): void {
    const left = handler ? (this.handlers.get(topic) ?? []).filter((known) => known !== handler) : [];
    if (left.length) this.handlers.set(topic, left);
    else this.handlers.delete(topic);
  }
}

/** Listens to a topic until the component or service that asks is destroyed. */
export function onBusEvent(topic: string, handler: EventHandler): void {
  const bus = inject(EventBus);
  bus.subscribe(topic, handler);
  inject(DestroyRef).onDestroy(() => bus.unsubscribe(topic, handler));
}
