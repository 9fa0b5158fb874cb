import { effect, inject, untracked } from '@angular/core';
import { GlobalAppConfigProvider } from './global-app-config.provider';

/** For who has read the configuration outside a template: tells when another one has come, until the caller is gone. */
export function onConfigChange(handler: () => void): void {
  const config = inject(GlobalAppConfigProvider);
  let known = config.getConfigModel();
  effect(() => {
    const current = config.getConfigModel();
    if (current === known) return;
    known = current;
    untracked(handler);
  });
}
