import { environment } from '@env';
import { NO_AUTH_HEADER } from './resource-paths';

/**
 * The headers of a template of `resource-paths`, with each of the names that it holds replaced by its value. Filled in
 * after the template was read, so that no value can add a header.
 */
export function fillHeaders(template: string, values: Record<string, string>): Record<string, string> {
  const names = new RegExp(Object.keys(values).join('|'), 'g');
  return JSON.parse(template, (_name, value) =>
    typeof value === 'string' ? value.replace(names, (name) => values[name]) : value,
  );
}

/** Whether requests name the customer in a header. Builds without the identity service have no session cookie. */
export const usesLocalHeaders = (): boolean =>
  !environment.env.identityAuthEnabled && environment.env.useLocalHeaders === true;

/** Tells who asks, in builds that say so by a header. */
export const localHeaders = (document: string): Record<string, string> =>
  usesLocalHeaders() ? fillHeaders(NO_AUTH_HEADER, { customer_document: document }) : {};
