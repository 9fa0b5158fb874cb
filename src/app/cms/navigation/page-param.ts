import { inject } from '@angular/core';
import { NavParam } from '@app/shell/navigation/nav-param';
import { injectPage } from '../block/block';
import { NavigationProvider } from './navigation.provider';

/**
 * What the screen before gave to this page; nothing after a reload or a link from outside. From the first read on it
 * belongs to the page: all its blocks get the same value, and no later page finds it.
 */
export function injectPageParam<T>(key: NavParam<T>): T | undefined {
  const { params, isStep } = injectPage();
  if (!params.has(key)) params.set(key, inject(NavigationProvider).readSharedNavParams(key, true));
  if (params.get(key) !== undefined) isStep.set(true);
  return params.get(key) as T | undefined;
}
