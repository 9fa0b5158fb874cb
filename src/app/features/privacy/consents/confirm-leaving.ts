import { effect, inject } from '@angular/core';
import { injectIsAway, onPage } from '@app/cms/block/block';
import { PageBackNavigationDisablerProvider } from '@app/cms/navigation/page-back-navigation-disabler.provider';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { LeaveQuestion } from '@app/shell/overlays/leave-question';
import { ConsentScreenCmsModel } from './consent-screen.cms-model';

/** Asks before a step back, a message or a link leaves something unsaved behind. */
export function confirmLeaving(cms: ConsentScreenCmsModel, hasChanges: () => boolean): void {
  const gate = inject(PageBackNavigationDisablerProvider);
  const question = inject(LeaveQuestion);
  const closePage = injectClosePage();
  const isAway = injectIsAway();

  function hold(): void {
    const texts = {
      title: cms.literalErrorTitleSave,
      message: cms.literalErrorSubtitleSave,
      yes: cms.literalButtonLeave,
      no: cms.literalButtonCancel,
    };
    if (hasChanges()) question.set(texts, () => !isAway());
  }

  effect((onCleanup) => {
    if (!hasChanges()) return;
    gate.setEnabledBackNavigation(false);
    hold();
    onCleanup(() => {
      gate.setEnabledBackNavigation(true);
      question.forget();
    });
  });
  // The customer may have left for a message, and come back.
  onPage('entering', hold);
  onBusEvent(AppEvents.pageBack, async (wasHeld: boolean) => {
    if (wasHeld && hasChanges() && (await question.mayLeave())) await closePage();
  });
}
