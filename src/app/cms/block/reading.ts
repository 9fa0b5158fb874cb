import { DestroyRef, inject } from '@angular/core';
import { LoadingProvider } from '@app/shell/overlays/loading.provider';
import { onPage } from './block';

type Reading = <T>(work: Promise<T>, text?: string) => Promise<T>;

/**
 * The full-screen spinner for what a page has to read before it can go on. It leaves with the page, however long the
 * answer takes. That of a change stays: see `injectChange`.
 */
export function injectReading(): Reading {
  const loading = inject(LoadingProvider);
  const running = new Set<() => void>();
  const endAll = () => running.forEach((end) => end());
  onPage('leaving', endAll);
  inject(DestroyRef).onDestroy(endAll);

  return async (work, text) => {
    let end = () => {};
    const left = new Promise<void>((resolve) => (end = resolve));
    running.add(end);
    void loading.during(Promise.race([work, left]), text).catch(() => undefined);
    return work.finally(() => running.delete(end));
  };
}
