import type { AlertInput } from '@ionic/angular';
import { OverlayHandle } from './overlay-handle';

export type AlertHandle = OverlayHandle<HTMLIonAlertElement>;

/** What a tap runs. Its result is ignored: an alert closes whatever comes of it. */
export type AlertAction = () => unknown;

export interface AlertButton {
  text?: string;
  /** A tap outside, where it closes the alert, runs the cancelling button. */
  role?: 'cancel' | '';
  cssClass?: string;
  handler?: AlertAction;
  /** Says what the button does where its text doesn't. */
  name?: string;
  /** Shows the picture that the style sheet has for its class. */
  picture?: boolean;
}

/** All that an alert shows. Title and message are HTML; of the title only the text is shown. */
export interface AlertContent {
  title?: string;
  message?: string;
  cssClass: string;
  buttons: AlertButton[];
  inputs?: AlertInput[];
  /** Whether a tap outside closes it; without a word it does. */
  enableBackdropDismiss?: boolean;
  /** Makes the whole message one thing to tap. */
  messageAction?: AlertAction;
  look?: 'ios' | 'md';
}

/** Title and message are HTML: fill the editors' texts by `replaceCmsParams`. */
interface AlertTexts {
  title?: string;
  message?: string;
  cssClass?: string;
}

/** An outcome with one button. */
export interface Notice extends AlertTexts {
  kind?: 'info' | 'success' | 'warning' | 'error';
  /** "Aceptar" without one. */
  button?: string;
  /** It says by itself what got no answer. */
  tellsOfDoubt?: boolean;
}

export interface Question extends AlertTexts {
  /** "Aceptar" and "Cancelar" without them. */
  yes?: string;
  no?: string;
}

export const closeCross = (handler?: AlertAction): AlertButton => ({
  text: '',
  role: 'cancel',
  cssClass: 'cancelHandlerX',
  handler,
  name: 'Cerrar',
});
