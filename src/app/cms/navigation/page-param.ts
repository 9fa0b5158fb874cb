import { inject } from '@angular/core';
import { NavParam } from '@app/shell/navigation/nav-param';
import { injectPage } from '../block/block';
import { NavigationProvider } from './navigation.provider';

/**
 * What the screen before gave to this page; nothing after a reload or a link from outside. From the first read on it
 * belongs to the page: all its blocks get the same value, and no later page finds it.
 */
export function injectPageParam<T>(key: NavParam<T>): T | undefined {
  const value = injectPageHint(key);
  if (value !== undefined) injectPage().isStep.set(true);
  return value;
}

/** The same for what the page can do without: after the end of the session the customer comes back to it. */
export function injectPageHint<T>(key: NavParam<T>): T | undefined {
  const { params } = injectPage();
  if (!params.has(key)) params.set(key, inject(NavigationProvider).readSharedNavParams(key, true));
  return params.get(key) as T | undefined;
}
