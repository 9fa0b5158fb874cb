import { inject } from '@angular/core';
import { AlertAction, Notice } from '@app/shell/overlays/alert-content';
import { imageAlert } from '@app/shell/overlays/alert-images';
import { AlertProvider } from '@app/shell/overlays/alert.provider';

/** A notice that its cross and a tap outside close without consequence. Only its button leads on. */
export function injectSimNotice(): (notice: Notice, onButton?: AlertAction) => void {
  const alerts = inject(AlertProvider);
  return ({ title, message, button }, onButton) =>
    void alerts.presentAlert(
      imageAlert({
        title,
        message,
        closeHandler: () => undefined,
        firstText: button || (onButton && 'Aceptar'),
        firstHandler: onButton,
        whiteButton: !onButton,
        enableBackdropDismiss: true,
        cssClass: 'clean-alert',
      }),
    );
}
