import { DOCUMENT, DestroyRef, Directive, ElementRef, inject } from '@angular/core';

/**
 * Closes a modal `dialog` when its page is left, as by a link from outside or the browser's forward button. Open on a
 * hidden page it can't be seen, and still keeps every tap from the page on top.
 */
@Directive({ selector: 'dialog[appCloseWithPage]' })
export class CloseWithPageDirective {
  constructor() {
    const dialog = inject<ElementRef<HTMLDialogElement>>(ElementRef).nativeElement;
    const document = inject(DOCUMENT);
    const close = ({ target }: Event) => {
      if (target instanceof Node && target.contains(dialog)) dialog.close();
    };
    // A page's events don't bubble, so they are caught on their way down.
    document.addEventListener('ionViewWillLeave', close, true);
    inject(DestroyRef).onDestroy(() => document.removeEventListener('ionViewWillLeave', close, true));
  }
}
