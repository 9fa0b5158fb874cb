import { inject } from '@angular/core';
import { injectIsAway, injectPage } from '@app/cms/block/block';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectReturn } from '@app/cms/navigation/page-exit';
import { Analytics } from '@app/shell/analytics/analytics';
import { pagesOf } from '@app/shell/navigation/page-stack';
import { AlertProvider } from '@app/shell/overlays/alert.provider';

/** How the screens of the password recovery hand over to each other. */
export function injectRecoveryFlow() {
  const { stack } = injectPage();
  const navigation = inject(NavigationProvider);
  const alerts = inject(AlertProvider);
  const analytics = inject(Analytics);
  const returnToRoot = injectReturn();

  const returnToStart = async () => {
    if ((await pagesOf(stack)).length > 1) await returnToRoot();
    else await navigation.goToHome(stack);
  };

  return {
    /** What the screen before has left for this one. It is there once. */
    take: (key: string): string => navigation.readSharedNavParams<string>(key, true) ?? '',

    /** The customer went back while a request was running: nothing may follow from its answer. */
    isLeft: injectIsAway(),

    sendEvent: (label: string): void => analytics.sendEventTrack('caja_logado', 'nueva_contrasena', label),

    /** Whether the next screen opened; it then finds the data. */
    open: injectOpenLink(),

    /** Goes back to where the customer signs in, once the alert on screen is closed in whatever way. */
    returnAfterAlert: async (): Promise<void> => {
      await alerts.currentAlertOverlay?.dismissed;
      await returnToStart();
    },
  };
}
