import { inject } from '@angular/core';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { usesLocalHeaders } from '@app/shell/http/header-templates';

/** Builds without the identity service reach the orders through the API layer, which wants its own headers. */
export function injectApiLayerHeaders(): () => Record<string, string> | undefined {
  const utils = inject(AppUtilsProvider);
  return () => (usesLocalHeaders() ? utils.createHeaderQmx() : undefined);
}
