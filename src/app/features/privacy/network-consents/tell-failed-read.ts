import { inject } from '@angular/core';
import { injectIsAway } from '@app/cms/block/block';
import { AlertProvider } from '@app/shell/overlays/alert.provider';

/** Tells of a failed read in a pop-up, unless the customer is elsewhere. */
export function injectTellFailedRead(title: string, message: string): () => void {
  const alerts = inject(AlertProvider);
  const isAway = injectIsAway();
  return () => {
    if (!isAway() && (title || message)) void alerts.tell({ kind: 'error', title, message });
  };
}
