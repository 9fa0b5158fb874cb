import { provideHttpClient } from '@angular/common/http';
import { Injector } from '@angular/core';
import { createCustomElement } from '@angular/elements';
import { createApplication } from '@angular/platform-browser';
import { DomiqaComponent } from './domiqa-component/domiqa.component';

const TAG = 'domiqa-component';

/** Brings the tag to life: within the app that gives its injector, or on a plain page as an application of its own. */
export async function defineAddressElement(injector?: Injector): Promise<void> {
  injector ??= (await createApplication({ providers: [provideHttpClient()] })).injector;
  if (!customElements.get(TAG)) customElements.define(TAG, createCustomElement(DomiqaComponent, { injector }));
}
