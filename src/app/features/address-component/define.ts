import { provideHttpClient } from '@angular/common/http';
import {
  ApplicationRef,
  ComponentRef,
  EnvironmentInjector,
  Injector,
  createComponent,
  reflectComponentType,
} from '@angular/core';
import { NgElementStrategy, createCustomElement } from '@angular/elements';
import { createApplication } from '@angular/platform-browser';
import { NEVER } from 'rxjs';
import { DomiqaComponent } from './domiqa-component/domiqa.component';

const TAG = 'domiqa-component';
const inputNames = new Map(
  reflectComponentType(DomiqaComponent)?.inputs.map(({ propName, templateName }) => [propName, templateName]),
);

/**
 * Leaves the search as it is while a shop takes it out with a step that it will show again. Angular's own strategy ends it
 * then, for good.
 */
class KeptSearch implements NgElementStrategy {
  /** The search dispatches its events itself. */
  readonly events = NEVER;
  private readonly app: ApplicationRef;
  private readonly inputs = new Map<string, unknown>();
  private search?: ComponentRef<DomiqaComponent>;
  private isAttached = false;

  constructor(private readonly injector: Injector) {
    this.app = injector.get(ApplicationRef);
  }

  connect(hostElement: HTMLElement): void {
    if (!this.search) {
      const environmentInjector = this.injector.get(EnvironmentInjector);
      this.search = createComponent(DomiqaComponent, { hostElement, environmentInjector });
      for (const [name, value] of this.inputs) this.setInputValue(name, value);
    }
    if (this.isAttached) return;
    this.app.attachView(this.search.hostView);
    this.search.changeDetectorRef.markForCheck();
    this.isAttached = true;
  }

  disconnect(): void {
    // It was only moved, and stands in its new place already.
    if (!this.search || (this.search.location.nativeElement as HTMLElement).isConnected) return;
    this.app.detachView(this.search.hostView);
    this.isAttached = false;
  }

  getInputValue(name: string): unknown {
    return this.inputs.get(name);
  }

  setInputValue(name: string, value: unknown): void {
    this.inputs.set(name, value);
    this.search?.setInput(inputNames.get(name) ?? name, value);
  }
}

/** Brings the tag to life: within the app that gives its injector, or on a plain page as an application of its own. */
export async function defineAddressElement(injector?: Injector): Promise<void> {
  const config = injector
    ? { injector }
    : {
        injector: (await createApplication({ providers: [provideHttpClient()] })).injector,
        strategyFactory: { create: (injector: Injector) => new KeptSearch(injector) },
      };
  if (!customElements.get(TAG)) customElements.define(TAG, createCustomElement(DomiqaComponent, config));
}
