import { effect, inject } from '@angular/core';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { Question } from '@app/shell/overlays/alert-content';
import { LeaveQuestion } from '@app/shell/overlays/leave-question';
import { injectIsAway, injectPage, onPage, onPageEntered } from '../block/block';
import { PageBackNavigationDisablerProvider } from './page-back-navigation-disabler.provider';
import { injectClosePage } from './page-exit';

/** Asks before a step back, a message or a link leaves something unsaved behind. */
export function confirmLeaving(texts: Question, hasChanges: () => boolean): void {
  const gate = inject(PageBackNavigationDisablerProvider);
  const question = inject(LeaveQuestion);
  const closePage = injectClosePage();
  const page = injectPage();
  const isAway = injectIsAway();

  function hold(): void {
    if (!hasChanges()) return;
    gate.setEnabledBackNavigation(false);
    question.set(texts, () => !isAway());
  }

  effect((onCleanup) => {
    if (!hasChanges()) return;
    hold();
    onCleanup(() => {
      // The page in sight may be the same screen once more, with changes of its own.
      if (page.isOnTop) gate.setEnabledBackNavigation(true);
      if (page.isOnTop || !question.isOpen) question.forget();
    });
  });
  // The customer may leave for a message, and come back. All pages share the gate, and the one above opens it as it
  // leaves, which comes after this page's entering: so it is closed once more when that is done.
  onPage('leaving', () => gate.setEnabledBackNavigation(true));
  onPage('entering', hold);
  onPageEntered(hold);
  onBusEvent(AppEvents.pageBack, async (wasHeld: boolean) => {
    if (wasHeld && !isAway() && hasChanges() && (await question.mayLeave())) await closePage();
  });
}
