import { AlertAction, AlertContent } from './alert-content';

const noticeClasses = {
  info: 'alert-default-background ',
  error: 'custom-alert alert-background-error ',
  success: 'custom-alert alert-background-success ',
  warning: 'custom-alert alert-background-warning ',
};

/** An outcome with one button. An empty message counts as one, for the rule above it. */
export function noticeAlert(
  kind: keyof typeof noticeClasses,
  title: string | undefined,
  message: string | undefined,
  okHandler: AlertAction | undefined,
  enableBackdropDismiss: boolean,
): AlertContent {
  return {
    title,
    message,
    cssClass: noticeClasses[kind] + (message == null ? '' : 'border-line'),
    buttons: [{ text: ' ', handler: okHandler, name: 'Aceptar' }],
    enableBackdropDismiss,
  };
}

export function confirmAlert(
  title: string | undefined,
  message: string | undefined,
  ok: { text: string; handler?: AlertAction },
  cancel: { text: string; handler?: AlertAction },
  enableBackdropDismiss: boolean,
  cssClass: string,
): AlertContent {
  return {
    title,
    message,
    cssClass,
    buttons: [
      { ...cancel, role: 'cancel', name: 'Cancelar' },
      { ...ok, name: 'Aceptar' },
    ],
    enableBackdropDismiss,
  };
}
