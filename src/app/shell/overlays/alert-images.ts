import { AlertAction, AlertButton, AlertContent, closeCross } from './alert-content';

const LAYOUT = 'custom-alert-withImages-withLink';

/** A caller's style class stands between those of every such alert. */
const classes = (cssClass = '', extraClass = '') =>
  `alert-default-background ${cssClass ? `${cssClass} ` : ''}${LAYOUT}${extraClass}`;

interface ImageAlert {
  title?: string;
  closeHandler?: AlertAction;
  message?: string;
  firstImageHandler?: AlertAction;
  secondImageHandler?: AlertAction;
  imageButtonClass?: string;
  firstHandler?: AlertAction;
  firstText?: string;
  secondHandler?: AlertAction;
  secondText?: string;
  enableBackdropDismiss: boolean;
  cssClass?: string;
  extraClass?: string;
  whiteButton?: boolean;
}

export function imageAlert(alert: ImageAlert): AlertContent {
  return {
    title: alert.title,
    message: alert.message,
    cssClass: classes(alert.cssClass, alert.extraClass),
    buttons: [...(alert.closeHandler ? [closeCross(alert.closeHandler)] : []), ...pictures(alert), ...texts(alert)],
    enableBackdropDismiss: alert.enableBackdropDismiss,
  };
}

function pictures(alert: ImageAlert): AlertButton[] {
  const { firstImageHandler: first, secondImageHandler: second } = alert;
  if (!first) return [];
  // A single picture does what the main button does, which is the last.
  const name = alert.secondText || alert.firstText || 'Continuar';
  if (!second) return [{ cssClass: alert.imageButtonClass, handler: first, name, picture: true }];
  return [
    { cssClass: 'buttonImageDisLike', handler: first, name: 'No me gusta', picture: true },
    { cssClass: 'buttonImageLike', handler: second, name: 'Me gusta', picture: true },
  ];
}

function texts(alert: ImageAlert): AlertButton[] {
  const { firstText, firstHandler, secondText, secondHandler } = alert;
  if (!firstText) return [];
  if (secondText) {
    const prefix = alert.cssClass ? `${alert.cssClass} ` : '';
    return [
      { text: firstText, cssClass: `${prefix}buttonLeftActive`, handler: firstHandler },
      { text: secondText, cssClass: `${prefix}buttonRightActive`, handler: secondHandler },
    ];
  }
  const cssClass = alert.whiteButton === true ? 'oneButtonDefaultWhite' : 'oneButtonDefaultSuccess';
  return [{ text: firstText, cssClass, handler: firstHandler }];
}

export function lightConfirmationAlert(
  title: string | undefined,
  message: string | undefined,
  ok: { text?: string; handler?: AlertAction },
  left: { text?: string; handler?: AlertAction },
  enableBackdropDismiss?: boolean,
): AlertContent {
  return {
    title,
    message,
    cssClass: `clean-alert alert-default-background ${LAYOUT}`,
    buttons: [
      closeCross(left.handler),
      ...(left.text
        ? [
            { ...left, cssClass: 'buttonLeftActive' },
            { ...ok, cssClass: 'buttonRightActive' },
          ]
        : [{ ...ok, cssClass: 'oneButtonDefaultSuccess' }]),
    ],
    enableBackdropDismiss,
  };
}

export function notificationAlert(
  title: string | undefined,
  closeHandler: AlertAction | undefined,
  message: string | undefined,
  ok: { text?: string; handler?: AlertAction },
  enableBackdropDismiss: boolean,
  cssClass?: string,
): AlertContent {
  return {
    title,
    message,
    cssClass: classes(cssClass),
    buttons: [
      ...(closeHandler ? [closeCross(closeHandler)] : []),
      { role: '', cssClass: 'imageImport', picture: true },
      ...(ok.text ? [{ ...ok, cssClass: 'oneButtonDefault' }] : []),
    ],
    enableBackdropDismiss,
  };
}

export function linkAlert(
  title: string | undefined,
  message: string | undefined,
  link: { text?: string; handler?: AlertAction },
): AlertContent {
  return {
    title,
    message,
    cssClass: classes('custom-alert-popup'),
    buttons: [closeCross(), { ...link, cssClass: 'buttonExternalLink' }],
    enableBackdropDismiss: true,
  };
}
