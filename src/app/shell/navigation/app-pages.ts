import { InjectionToken, Type } from '@angular/core';

type PageLoader = () => Promise<Type<unknown>>;

/** The pages that navigation opens by name. They stand above the shell, so the app hands them in. */
export interface AppPages {
  Home: PageLoader;
  CmsPage: PageLoader;
  Login: PageLoader;
  AutoLogin: PageLoader;
}

export const APP_PAGES = new InjectionToken<AppPages>('AppPages');
