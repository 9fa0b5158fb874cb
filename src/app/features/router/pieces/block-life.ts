import { DestroyRef, inject } from '@angular/core';

/** Tells whether the block is gone: an answer that comes after that must show nothing and lead nowhere. */
export function injectIsLeft(): () => boolean {
  const life = inject(DestroyRef);
  return () => life.destroyed;
}
