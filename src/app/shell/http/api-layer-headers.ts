import { inject } from '@angular/core';
import { AppUtilsProvider } from '../format/app-utils.provider';
import { usesLocalHeaders } from './header-templates';

/** Builds without the identity service reach some resources through the API layer, which wants its own headers. */
export function injectApiLayerHeaders(): (document?: string) => Record<string, string> | undefined {
  const utils = inject(AppUtilsProvider);
  return (document) => (usesLocalHeaders() ? utils.createHeaderQmx(null, document) : undefined);
}
