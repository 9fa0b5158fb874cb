import { DestroyRef, ElementRef, inject } from '@angular/core';
import { onPageEntered } from '@app/cms/block/block';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { ModalProvider } from '@app/shell/overlays/modal.provider';

/** Runs `open` when it is the block's turn, and tells whether that came before the block was gone. */
type PopUpTurn = (open?: () => void) => Promise<boolean>;

/** Nobody asked for a pop-up, so it waits until its own page is on screen with nothing above it. */
export function injectPopUpTurn(): PopUpTurn {
  const alerts = inject(AlertProvider);
  const modals = inject(ModalProvider);
  const block = inject(DestroyRef);
  const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  let onEntry: (() => void) | undefined;
  onPageEntered(() => onEntry?.());

  function obstacle(): Promise<void> | undefined {
    const alert = alerts.currentAlertOverlay;
    if (alert) return alert.dismissed;
    const modal = modals.modalStack.at(-1);
    if (modal && !modal.element?.contains(element)) return modal.dismissed;
    return element.closest('.ion-page-hidden') ? new Promise((resolve) => (onEntry = resolve)) : undefined;
  }

  return async (open) => {
    for (let wait = obstacle(); wait && !block.destroyed; wait = obstacle()) await wait;
    if (block.destroyed) return false;
    // Without a pause since the last look: the next in line must find this one open.
    open?.();
    return true;
  };
}
