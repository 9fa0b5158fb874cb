import { DestroyRef, effect, inject } from '@angular/core';
import { PageBackNavigationDisablerProvider } from '@app/cms/navigation/page-back-navigation-disabler.provider';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { ConsentScreenCmsModel } from './consent-screen.cms-model';

/** Holds the step back exactly while something is unsaved, and then asks whether to leave all the same. */
export function confirmLeaving(cms: ConsentScreenCmsModel, hasChanges: () => boolean): void {
  const gate = inject(PageBackNavigationDisablerProvider);
  const alerts = inject(AlertProvider);
  const closePage = injectClosePage();

  async function ask(): Promise<void> {
    const leaves = await alerts.ask({
      title: cms.literalErrorTitleSave,
      message: cms.literalErrorSubtitleSave,
      yes: cms.literalButtonLeave,
      no: cms.literalButtonCancel,
    });
    if (leaves) await closePage();
  }

  effect(() => gate.setEnabledBackNavigation(!hasChanges()));
  inject(DestroyRef).onDestroy(() => gate.setEnabledBackNavigation(true));
  onBusEvent(AppEvents.pageBack, (wasHeld: boolean) => {
    if (wasHeld && hasChanges()) void ask();
  });
}
