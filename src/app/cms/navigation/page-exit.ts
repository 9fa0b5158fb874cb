import { ElementRef, Injectable, inject } from '@angular/core';
import { PageStack, StackedPage, pagesOf } from '@app/shell/navigation/page-stack';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { injectPage } from '../block/block';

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

/** The page right beneath the block's own, unless that is the stack's root. */
export async function pageBeneath({ stack, element }: Place): Promise<StackedPage | undefined> {
  const pages = await pagesOf(stack);
  const index = pages.findIndex((page) => page.element?.contains(element)) - 1;
  return index > 0 ? pages[index] : undefined;
}

/** Takes pages off their stack. */
@Injectable({ providedIn: 'root' })
export class PageExit {
  private readonly modals = inject(ModalProvider);

  /**
   * Removes the pages from the first to the last, which may stand in a modal above the others. The last may have left
   * already, by the browser's step back that also closed its notice: what remains above the first is of the run.
   */
  async remove(first: PageBound, last: PageBound): Promise<void> {
    const pages = await pagesOf(first.stack);
    const indexOf = ({ element }: Place) => pages.findIndex((page) => page.element?.contains(element));
    if (last.stack !== first.stack && !last.stays) await this.modals.closeModalAround(last.element);
    if (indexOf(first) < 0) return;
    const from = indexOf(first) + (first.stays ? 1 : 0);
    const until = indexOf(last) < 0 ? pages.length : indexOf(last) + (last.stays ? 0 : 1);
    const isInModal = !!first.element.closest('ion-modal');
    if (isInModal && from === 0 && until === pages.length) return this.modals.closeModalAround(first.element);
    // The app's own stack keeps its root.
    const start = isInModal ? from : Math.max(from, 1);
    if (until <= start) return;
    // A page that is leaving still counts, and would be gone by the time that its place is looked up.
    if (until === pages.length) await first.stack.popTo(pages[start - 1]);
    else await first.stack.removeIndex(start, until - start);
  }
}

/** Closes the block's own page, modal or not. Does nothing once the customer has left it. */
export function injectClosePage(): () => Promise<void> {
  const exit = inject(PageExit);
  const place = injectPlace();
  return () => exit.remove(place, place);
}
