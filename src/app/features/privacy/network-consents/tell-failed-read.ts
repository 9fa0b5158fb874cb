import { DestroyRef, inject } from '@angular/core';
import { AlertProvider } from '@app/shell/overlays/alert.provider';

/** For a read's `catch`: tells of the failure in a pop-up, unless the customer has left, and hands it on. */
export function injectTellFailedRead(title: string, message: string): (failure: unknown) => never {
  const alerts = inject(AlertProvider);
  const destroyRef = inject(DestroyRef);
  return (failure) => {
    if (!destroyRef.destroyed && (title || message)) void alerts.tell({ kind: 'error', title, message });
    throw failure;
  };
}
