import { DestroyRef, ElementRef, InjectionToken, Signal, inject, signal } from '@angular/core';
import { JsonRecord } from '@app/shell/json/read-json';
import { PageStack } from '@app/shell/navigation/page-stack';
import { ModalHandle, ModalProvider } from '@app/shell/overlays/modal.provider';
import { CmsBaseModel } from '../models/cms-base.model';
import { CmsPageModel } from '../models/cms-page.model';
import { ComingPages } from '../navigation/coming-pages';

/** The raw module of a CMS page that a block was created for. */
export const CMS_MODULE = new InjectionToken<JsonRecord>('cmsModule');

/**
 * `entering` and `leaving` come before the pages move, `entered` after. A page may also be left for one above it.
 * `connected` is for what a missing network has kept off the page.
 */
type PageMoment = 'entering' | 'entered' | 'leaving' | 'connected';

/** The page that a block stands on. */
export abstract class BlockPage {
  abstract readonly pageId: Signal<string>;
  abstract readonly cmsPage: Signal<CmsPageModel | undefined>;
  abstract readonly stack: PageStack;
  /** Whatever is on its way to the stack then comes above it. */
  readonly isRoot: boolean = false;
  /** What the screen before gave to this page, as far as its blocks have asked for it. */
  readonly params = new Map<string, unknown>();
  /** It has got something from the page before, without which it could not open again. */
  readonly isStep = signal(false);
  /** Whether it is the page in sight. */
  isOnTop = true;
  private readonly listeners = new Map<PageMoment, Set<() => void>>();

  on(moment: PageMoment, handler: () => void): () => void {
    const handlers = this.listeners.get(moment) ?? new Set();
    this.listeners.set(moment, handlers.add(handler));
    return () => handlers.delete(handler);
  }

  protected tell(moment: PageMoment): void {
    if (moment === 'entering' || moment === 'leaving') this.isOnTop = moment === 'entering';
    for (const handler of [...(this.listeners.get(moment) ?? [])]) handler();
  }
}

/** Reads the block's module into its CMS model. A block placed inside another's view may have none. */
export function injectCmsModule<M extends CmsBaseModel>(model: M): M {
  return model.deserializeCmsData(inject(CMS_MODULE, { optional: true }));
}

export const injectPage = (): BlockPage => inject(BlockPage);

export function onPage(moment: PageMoment, handler: () => void): void {
  inject(DestroyRef).onDestroy(injectPage().on(moment, handler));
}

/**
 * Tells whether the block's page is gone, lies beneath another or is about to: what comes then shows nothing and leads
 * nowhere. What the customer must read waits for them instead: see `injectTellInTurn`.
 */
export function injectIsAway(): () => boolean {
  const life = inject(DestroyRef);
  const page = injectPage();
  const cover = injectCover();
  const isNextComing = injectIsNextComing();
  return () => life.destroyed || !page.isOnTop || cover()?.isStepping === false || isNextComing();
}

/** Tells whether another page is on its way. The block's own may still be taking its place. */
export function injectIsNextComing(): () => boolean {
  const coming = inject(ComingPages);
  const { stack, isRoot } = injectPage();
  const own = isRoot ? [] : coming.findFor(stack);
  return () => coming.findFor(stack).some((page) => !own.includes(page));
}

/** The modal that lies over the block, if one does. The page stack tells nothing of that. */
export function injectCover(): () => ModalHandle | undefined {
  const modals = inject(ModalProvider);
  const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  return () => {
    const top = modals.modalStack.at(-1);
    // A block that is being created stands nowhere yet.
    return element.isConnected && !top?.element?.contains(element) ? top : undefined;
  };
}

/**
 * Runs a handler each time the block's page is entered, the first time once all its blocks are there, and also when the
 * customer comes back to it.
 */
export const onPageEntered = (handler: () => void): void => onPage('entered', handler);
