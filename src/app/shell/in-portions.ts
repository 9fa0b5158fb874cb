import { Signal, computed, effect, linkedSignal } from '@angular/core';

const PAUSE = 60;

/**
 * A long list that grows on screen, so that its first rows needn't wait for the last. A portion should fill the
 * screen. What is drawn stays when the list is replaced, and a list that was empty begins anew.
 */
export function inPortions<T>(list: Signal<readonly T[]>, size: number): Signal<readonly T[]> {
  const drawn = linkedSignal({ source: computed(() => list().length > 0), computation: () => size });
  effect((onCleanup) => {
    if (drawn() >= list().length) return;
    const timer = setTimeout(() => drawn.update((count) => count + size), PAUSE);
    onCleanup(() => clearTimeout(timer));
  });
  return computed(() => list().slice(0, drawn()));
}
