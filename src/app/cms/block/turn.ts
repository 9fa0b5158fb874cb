import { DestroyRef, inject } from '@angular/core';
import { Notice } from '@app/shell/overlays/alert-content';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { injectCover, injectIsNextComing, injectPage, onPageEntered } from './block';

const LOOK_AGAIN = 300;

/** Runs `open` when it is the block's turn, and tells whether that came before the block was gone. */
type Turn = (open?: () => void) => Promise<boolean>;

/** For what the customer doesn't expect: it waits until the block's page is on screen with nothing above it. */
export function injectTurn(): Turn {
  const alerts = inject(AlertProvider);
  const isNextComing = injectIsNextComing();
  const block = inject(DestroyRef);
  const page = injectPage();
  const cover = injectCover();
  let onEntry: (() => void)[] = [];
  onPageEntered(() => {
    onEntry.forEach((goOn) => goOn());
    onEntry = [];
  });

  function obstacle(): Promise<void> | undefined {
    const above = alerts.currentAlertOverlay ?? cover();
    if (above) return above.dismissed;
    if (!page.isOnTop) return new Promise((resolve) => onEntry.push(resolve));
    // That page may not come after all.
    return isNextComing() ? new Promise((resolve) => setTimeout(resolve, LOOK_AGAIN)) : undefined;
  }

  return async (open) => {
    for (let wait = obstacle(); wait && !block.destroyed; wait = obstacle()) await wait;
    if (block.destroyed) return false;
    // Without a pause since the last look: the next in line must find this one open.
    open?.();
    return true;
  };
}

/** `onClosed` runs when the customer has read the notice, and never for a block that is gone. */
type TellInTurn = (notice: Notice, onClosed?: () => unknown) => Promise<void>;

/** Tells what became of work that the block has begun, once the customer is back at it. */
export function injectTellInTurn(): TellInTurn {
  const alerts = inject(AlertProvider);
  const inTurn = injectTurn();
  return async (notice, onClosed) => {
    let closed: Promise<void> | undefined;
    if (!(await inTurn(() => (closed = alerts.tell(notice))))) return;
    await closed;
    await onClosed?.();
  };
}
