import { InjectionToken, Injector, Provider, Type, inject } from '@angular/core';
import { onMissingCode } from './missing-code';

/**
 * A service of a higher layer that a lower one needs now and then. The lower layer declares the token with
 * the operations that it calls; the app says where the service is, and its code loads at the first call.
 */
export type LateService<T> = () => Promise<T>;

/** For who may import the service's file, but not before it is needed. */
export function injectLate<T>(load: () => Promise<Type<T>>): LateService<T> {
  const injector = inject(Injector);
  // Even code that is there keeps an `import()` waiting behind whatever else the browser has to do.
  let loaded: Type<T> | undefined;
  return async () => injector.get((loaded ??= await load().catch(onMissingCode)));
}

export function provideLate<T>(token: InjectionToken<LateService<T>>, load: () => Promise<Type<T>>): Provider {
  return { provide: token, useFactory: () => injectLate(load) };
}
