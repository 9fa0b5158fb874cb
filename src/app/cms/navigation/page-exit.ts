import { ElementRef, Injectable, inject } from '@angular/core';
import { BrowserHistory } from '@app/shell/navigation/browser-history';
import { PageStack, StackedPage, pagesOf } from '@app/shell/navigation/page-stack';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { injectPage } from '../block/block';
import { NavigationProvider } from './navigation.provider';

/** Where a block stands. Its page is found by it, never by counting: other pages may have come and gone. */
export interface Place {
  stack: PageStack;
  element: HTMLElement;
}

/** One end of a run of pages. */
export interface PageBound extends Place {
  /** The page itself is not of the run. */
  stays?: boolean;
}

export const injectPlace = (): Place => ({
  stack: injectPage().stack,
  element: inject<ElementRef<HTMLElement>>(ElementRef).nativeElement,
});

const indexOfPage = (pages: readonly StackedPage[], { element }: Place) =>
  pages.findIndex((page) => page.element?.contains(element));

/** The page right beneath the block's own, unless that is the stack's root. */
export async function pageBeneath(place: Place): Promise<StackedPage | undefined> {
  const pages = await pagesOf(place.stack);
  const index = indexOfPage(pages, place) - 1;
  return index > 0 ? pages[index] : undefined;
}

/** Takes pages off their stack. The browser's way forward doesn't bring them back. */
@Injectable({ providedIn: 'root' })
export class PageExit {
  private readonly modals = inject(ModalProvider);
  private readonly history = inject(BrowserHistory);
  private readonly closing = new Set<PageStack>();

  /** A second press of the back key is meant for the page that is closing, not for the one beneath it. */
  isClosing(stack: PageStack): boolean {
    return this.closing.has(stack);
  }

  /**
   * Removes the pages from the first to the last, which may stand in a modal above the others. The last may have left
   * already, by the browser's step back that also closed its notice: what remains above the first is of the run.
   */
  async remove(first: PageBound, last: PageBound): Promise<void> {
    this.closing.add(first.stack);
    await this.takeOff(first, last).finally(() => this.closing.delete(first.stack));
    await this.history.closeWayForward();
  }

  private async takeOff(first: PageBound, last: PageBound): Promise<void> {
    const pages = await pagesOf(first.stack);
    const indexOf = (place: Place) => indexOfPage(pages, place);
    if (last.stack !== first.stack && !last.stays) await this.modals.closeModalAround(last.element);
    if (indexOf(first) < 0) return;
    const from = indexOf(first) + (first.stays ? 1 : 0);
    const until = indexOf(last) < 0 ? pages.length : indexOf(last) + (last.stays ? 0 : 1);
    const isInModal = !!first.element.closest('ion-modal');
    if (isInModal && from === 0 && until === pages.length) return this.modals.closeModalAround(first.element);
    // The app's own stack keeps its root.
    const start = isInModal ? from : Math.max(from, 1);
    if (until <= start) return;
    if (until < pages.length) {
      await first.stack.removeIndex(start, until - start);
      // A modal's pages have no entries.
      return isInModal ? undefined : this.history.closeWayForward(pages.length - start);
    }
    // A page that is leaving still counts, and would be gone by the time that its place is looked up. A second step
    // back may even have taken the page that stays, and with it all above.
    await first.stack.popTo(pages[start - 1]).catch(() => false);
  }
}

/** Closes the block's own page, modal or not. Does nothing once the customer has left it. */
export function injectClosePage(): () => Promise<void> {
  const exit = inject(PageExit);
  const place = injectPlace();
  return () => exit.remove(place, place);
}

/**
 * Returns to the page of this id if it lies beneath the block's own, or else to the dashboard. A page that a message
 * has opened above the block's own stays, and so does all that has begun anew on another root.
 */
export function injectReturn(pageId = ''): () => Promise<void> {
  const history = inject(BrowserHistory);
  const place = injectPlace();
  const { stack } = place;
  const root = stack.getByIndex(0);
  return async () => {
    const pages = await pagesOf(stack);
    if (pages[0] !== (await root)) return;
    const own = indexOfPage(pages, place);
    const beneath = own < 0 ? pages : pages.slice(0, own);
    const goal = beneath.filter(({ params }) => params?.[NavigationProvider.cmsPageId] === pageId).at(-1);
    const start = goal ? pages.indexOf(goal) + 1 : 1;
    const isCovered = own > 0 && own < pages.length - 1;
    if (isCovered) await stack.removeIndex(start, own + 1 - start);
    else await (goal ? stack.popTo(goal) : stack.popToRoot());
    await history.closeWayForward(isCovered ? pages.length - start : 0);
  };
}
