import { AlertAction, AlertContent, AlertHandle } from './alert-content';

/** A next-best-action pop-up: an offer whose message is itself the button. */
export interface NbaPopup {
  customTitle?: string;
  customMessage?: string;
  okHandler?: AlertAction;
  cancelHandler?: AlertAction;
  enableBackdropDismiss?: boolean;
  timeout?: number;
  bgColor?: string;
}

/** Lets the pop-up that has just closed leave the screen before the next one comes. */
const PAUSE = 100;

/** Shows one pop-up at a time; the others wait, and the last to come is the first to go. */
export class NbaPopups {
  readonly stack: NbaPopup[] = [];
  private shown?: AlertHandle;

  constructor(
    private readonly open: (content: AlertContent) => AlertHandle,
    private readonly isIos: () => boolean,
  ) {}

  present(popup: NbaPopup): void {
    if (this.shown) {
      this.stack.push(popup);
      return;
    }
    const alert = this.open(this.content(popup));
    // Counts from here on, and not once it is drawn: a second one would open meanwhile.
    this.shown = alert;
    void alert.dismissed.then(() => (this.shown = undefined));
    void alert.present().then(
      () => this.onScreen(alert, popup),
      () => {},
    );
  }

  offerNext(): void {
    const next = this.stack.pop();
    if (next) setTimeout(() => this.present(next), PAUSE);
  }

  private content(popup: NbaPopup): AlertContent {
    const colour = popup.bgColor ?? 'alert-background-success';
    const rule = popup.customMessage == null ? '' : 'border-line';
    return {
      title: popup.customTitle,
      message: popup.customMessage,
      cssClass: `custom-alert ${colour} custom-nba-info ${rule}`,
      buttons: [{ text: ' ', role: 'cancel', handler: popup.cancelHandler, name: 'Cerrar' }],
      enableBackdropDismiss: popup.enableBackdropDismiss ?? false,
      messageAction: () => {
        void this.shown?.dismiss();
        return popup.okHandler?.();
      },
    };
  }

  private onScreen(alert: AlertHandle, { timeout }: NbaPopup): void {
    const element = alert.element;
    if (!element) return;
    if (this.isIos()) letTapsThrough(element);
    if (!timeout || timeout < 0) return;
    const timer = setTimeout(() => {
      element.cssClass = 'custom-alert alert-background-success custom-nba-info-close border-line';
      void alert.dismiss();
    }, timeout);
    void alert.dismissed.then(() => clearTimeout(timer));
  }
}

/** The page beneath stays in use: only the pop-up's own box catches a touch. */
function letTapsThrough(element: HTMLElement): void {
  element.style.pointerEvents = 'none';
  element.querySelector<HTMLElement>('.alert-wrapper')?.style.setProperty('pointer-events', 'auto');
  element.querySelector('ion-backdrop')?.remove();
  document.body.classList.remove('backdrop-no-scroll');
  document.getElementById('ion-view-container-root')?.removeAttribute('aria-hidden');
}
