import { inject } from '@angular/core';
import { injectIsAway } from '@app/cms/block/block';
import { AlertProvider } from '@app/shell/overlays/alert.provider';

/** For a read's `catch`: tells of the failure in a pop-up, unless the customer is elsewhere, and hands it on. */
export function injectTellFailedRead(title: string, message: string): (failure: unknown) => never {
  const alerts = inject(AlertProvider);
  const isAway = injectIsAway();
  return (failure) => {
    if (!isAway() && (title || message)) void alerts.tell({ kind: 'error', title, message });
    throw failure;
  };
}
