import { Injectable, inject } from '@angular/core';
import { PageStack } from '@app/shell/navigation/page-stack';
import { LoadingProvider, LoadingSpinner } from '@app/shell/overlays/loading.provider';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { CmsProvider } from '../page-client/cms.provider';

/** What a link leads to, from the tap until it stands on the stack. */
export class ComingPage {
  private readonly since = Date.now();

  constructor(
    readonly stack: PageStack,
    readonly spinner: LoadingSpinner,
  ) {}

  /** The request for it may have been cancelled without a word. */
  get isAwaited(): boolean {
    return Date.now() - this.since < CmsProvider.cmsLoadingSpinnerTimeout;
  }
}

/** The pages that are on their way. Whoever goes back, or elsewhere, doesn't want them any more. */
@Injectable({ providedIn: 'root' })
export class ComingPages {
  private readonly loading = inject(LoadingProvider);
  private readonly modals = inject(ModalProvider);
  private readonly pages = new Set<ComingPage>();

  /** Taps wait for it, so it has a spinner: its caller's own, which shows as soon as the page is asked for, or this. */
  add(
    stack: PageStack,
    spinner = this.loading.createAndPresentLoadingSpinner(undefined, CmsProvider.cmsLoadingSpinnerTimeout),
  ): ComingPage {
    const page = new ComingPage(stack, spinner);
    this.pages.add(page);
    void this.callOffWithModal(page);
    return page;
  }

  /** False once it was called off. */
  has(page: ComingPage): boolean {
    return this.pages.has(page);
  }

  /** Tells whether it was still wanted. */
  remove(page: ComingPage): boolean {
    this.loading.dismissLoadingSpinner(page.spinner);
    return this.pages.delete(page);
  }

  findFor(stack: PageStack): ComingPage[] {
    return [...this.pages].filter((page) => page.stack === stack && page.isAwaited);
  }

  /** Tells whether there was any. */
  callOff(pages = [...this.pages]): boolean {
    for (const page of pages) {
      this.pages.delete(page);
      this.loading.dismissLoadingSpinner(page.spinner);
    }
    return pages.some(({ isAwaited }) => isAwaited);
  }

  /** What opens in a modal isn't wanted once that has closed. */
  private async callOffWithModal(page: ComingPage): Promise<void> {
    const shown = (await page.stack.getActive())?.element;
    const modal = this.modals.modalStack.find(({ element }) => shown && element?.contains(shown));
    if (modal) void modal.dismissed.then(() => this.callOff([page]));
  }
}
