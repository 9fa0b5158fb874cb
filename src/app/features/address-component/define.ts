import { provideHttpClient } from '@angular/common/http';
import { Injector } from '@angular/core';
import { NgElement, createCustomElement } from '@angular/elements';
import { createApplication } from '@angular/platform-browser';
import { DomiqaComponent } from './domiqa-component/domiqa.component';

const TAG = 'domiqa-component';
/** So many searches may wait for their return to the page. */
const KEPT = 10;

/**
 * Leaves a search as it is while a shop takes it out with a step that it will show again. Angular would end it at once, and
 * take its tag out of that step. Those that are away the longest do end, as a page may write a new tag each time.
 */
function keepWhileAway(prototype: NgElement): void {
  const { connectedCallback, disconnectedCallback } = prototype;
  const away = new Set<NgElement>();
  prototype.connectedCallback = function () {
    if (!away.delete(this)) connectedCallback.call(this);
  };
  prototype.disconnectedCallback = function () {
    away.add(this);
    const [longest] = away;
    if (away.size > KEPT && away.delete(longest)) disconnectedCallback.call(longest);
  };
}

/** Brings the tag to life: within the app that gives its injector, or on a plain page as an application of its own. */
export async function defineAddressElement(injector?: Injector): Promise<void> {
  const isGuest = !injector;
  injector ??= (await createApplication({ providers: [provideHttpClient()] })).injector;
  if (customElements.get(TAG)) return;
  const element = createCustomElement(DomiqaComponent, { injector });
  if (isGuest) keepWhileAway(element.prototype as NgElement);
  customElements.define(TAG, element);
}
