import { DestroyRef, InjectionToken, Signal, inject } from '@angular/core';
import { JsonRecord } from '@app/shell/json/read-json';
import { PageStack } from '@app/shell/navigation/page-stack';
import { CmsBaseModel } from '../models/cms-base.model';
import { CmsPageModel } from '../models/cms-page.model';

/** The raw module of a CMS page that a block was created for. */
export const CMS_MODULE = new InjectionToken<JsonRecord>('cmsModule');

/** The page that a block stands on. */
export abstract class BlockPage {
  abstract readonly pageId: Signal<string>;
  abstract readonly cmsPage: Signal<CmsPageModel | undefined>;
  abstract readonly stack: PageStack;
  /** What the screen before gave to this page, as far as its blocks have asked for it. */
  readonly params = new Map<string, unknown>();
  private readonly listeners = new Set<() => void>();

  /** Runs a handler at each entry of the page, the first time once all its blocks are there. */
  onEntered(handler: () => void): () => void {
    this.listeners.add(handler);
    return () => this.listeners.delete(handler);
  }

  protected tellEntered(): void {
    for (const listener of [...this.listeners]) listener();
  }
}

/** Reads the block's module into its CMS model. A block placed inside another's view may have none. */
export function injectCmsModule<M extends CmsBaseModel>(model: M): M {
  return model.deserializeCmsData(inject(CMS_MODULE, { optional: true }));
}

export const injectPage = (): BlockPage => inject(BlockPage);

/** Runs a handler each time the block's page is entered, also when the customer comes back to it. */
export function onPageEntered(handler: () => void): void {
  inject(DestroyRef).onDestroy(injectPage().onEntered(handler));
}
