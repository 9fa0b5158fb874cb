import { ErrorHandler, Injectable, Injector, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { onMissingCode } from '../missing-code';
import { AlertAction, AlertButton, AlertContent, AlertHandle, Notice, Question } from './alert-content';
import { imageAlert, lightConfirmationAlert, linkAlert, notificationAlert } from './alert-images';
import { listAlert } from './alert-lists';
import { confirmAlert, noticeAlert } from './alert-notices';
import { FocusMemory } from './focus-memory';
import { NbaPopup, NbaPopups } from './nba-popups';
import { OverlayHandle } from './overlay-handle';

const loadDrawing = () => import('./alert-drawing').catch(onMissingCode);

/** Shows every alert of the app. Titles and messages are HTML: callers escape what isn't a text of the CMS. */
@Injectable({ providedIn: 'root' })
export class AlertProvider {
  /** The alerts on screen, the top one last: a failure may come above the notice of a lost network. */
  private readonly open: AlertHandle[] = [];
  private optionSelected = '';
  /** Until it stands on the screen, a second tap may ask for it once more. */
  private coming?: { alert: AlertHandle; text: string };
  /** A list isn't the current alert, yet it has to leave with the page that it stands on. */
  private openList?: AlertHandle;
  private readonly injector = inject(Injector);
  private readonly errors = inject(ErrorHandler);
  private readonly platform = inject(Platform);
  private readonly focus = inject(FocusMemory);
  private readonly popups = new NbaPopups(
    (content) => this.presentAlert(content),
    () => this.platform.is('ios'),
  );

  /** The alert that the back button and the side menu close. */
  get currentAlertOverlay(): AlertHandle | undefined {
    return this.open.at(-1);
  }

  /** The pop-ups that wait for the one on screen. */
  get stack(): NbaPopup[] {
    return this.popups.stack;
  }

  /** Fetches what draws alerts ahead of the first one, which may have to tell that the network is gone. */
  async preload(): Promise<void> {
    await loadDrawing();
  }

  /** Resolves when the notice is gone, however it closed. */
  tell({ kind = 'info', title, message, button, cssClass = '' }: Notice): Promise<void> {
    const content = noticeAlert(kind, title, message || undefined, undefined, false);
    const buttons = [{ text: button || 'Aceptar' }];
    return this.presentAlert({ ...content, buttons, cssClass: `${content.cssClass} ${cssClass}` }).dismissed;
  }

  /** Yes only by its button: the back key, Escape and whatever else closes the question say no. */
  async ask({ title, message, yes, no, cssClass = '' }: Question): Promise<boolean> {
    let isYes = false;
    const ok = { text: yes || 'Aceptar', handler: () => (isYes = true) };
    const classes = `alert-default-background ${cssClass}`;
    await this.presentAlert(confirmAlert(title, message || undefined, ok, { text: no || 'Cancelar' }, true, classes))
      .dismissed;
    return isYes;
  }

  presentError(title?: string, message?: string, okHandler?: AlertAction, enableBackdropDismiss = false): void {
    this.presentAlert(noticeAlert('error', title, message, okHandler, enableBackdropDismiss));
  }

  presentInfo(title?: string, message?: string, okHandler?: AlertAction, enableBackdropDismiss = false): void {
    this.presentAlert(noticeAlert('success', title, message, okHandler, enableBackdropDismiss));
  }

  presentWarning(title?: string, message?: string, okHandler?: AlertAction, enableBackdropDismiss = false): void {
    this.presentAlert(noticeAlert('warning', title, message, okHandler, enableBackdropDismiss));
  }

  presentConfirm(
    title?: string,
    message?: string,
    okHandler?: AlertAction,
    okText = 'Aceptar',
    cancelHandler?: AlertAction,
    cancelText = 'Cancelar',
    enableBackdropDismiss = false,
    cssClass?: string,
  ): void {
    const ok = { text: okText, handler: okHandler };
    const cancel = { text: cancelText, handler: cancelHandler };
    const classes = cssClass || 'alert-default-background ';
    this.presentAlert(confirmAlert(title, message, ok, cancel, enableBackdropDismiss, classes));
  }

  presentInfoBrivonaStyle(
    title?: string,
    message?: string,
    okHandler?: AlertAction,
    okText = 'Aceptar',
    enableBackdropDismiss = false,
  ): void {
    this.presentAlert({
      title,
      message,
      cssClass: 'alert-default-background ',
      buttons: [{ text: okText, handler: okHandler, name: 'Aceptar' }],
      enableBackdropDismiss,
    });
  }

  presentAlertWithImages(
    title?: string,
    closeHandler?: AlertAction,
    message?: string,
    firstImageHandler?: AlertAction,
    secondImageHandler?: AlertAction,
    imageButtonClass?: string,
    firstHandler?: AlertAction,
    firstText?: string,
    secondHandler?: AlertAction,
    secondText?: string,
    enableBackdropDismiss = false,
    cssClass?: string,
    extraClass?: string,
    whiteButton?: boolean,
  ): void {
    this.presentAlert(
      imageAlert({
        title,
        closeHandler,
        message,
        firstImageHandler,
        secondImageHandler,
        imageButtonClass,
        firstHandler,
        firstText,
        secondHandler,
        secondText,
        enableBackdropDismiss,
        cssClass,
        extraClass,
        whiteButton,
      }),
    );
  }

  createAlertLightConfirmation(
    title?: string,
    message?: string,
    okHandler?: AlertAction,
    okText?: string,
    cancelHandler?: AlertAction,
    leftText?: string,
    enableBackdropDismiss?: boolean,
  ): void {
    const ok = { text: okText, handler: okHandler };
    const left = { text: leftText, handler: cancelHandler };
    this.presentAlert(lightConfirmationAlert(title, message, ok, left, enableBackdropDismiss));
  }

  presentNotification(
    title?: string,
    closeHandler?: AlertAction,
    message?: string,
    okHandler?: AlertAction,
    okText?: string,
    enableBackdropDismiss = false,
    cssClass?: string,
  ): void {
    const ok = { text: okText, handler: okHandler };
    this.presentAlert(notificationAlert(title, closeHandler, message, ok, enableBackdropDismiss, cssClass));
  }

  presentAlertWithLink(title?: string, message?: string, linkHandler?: AlertAction, linkText?: string): void {
    this.presentAlert(linkAlert(title, message, { text: linkText, handler: linkHandler }));
  }

  presentNBAInfo(
    customTitle?: string,
    customMessage?: string,
    okHandler?: AlertAction,
    cancelHandler?: AlertAction,
    enableBackdropDismiss = false,
    timeout?: number,
    bgColor?: string,
  ): void {
    this.popups.present({
      customTitle,
      customMessage,
      okHandler,
      cancelHandler,
      enableBackdropDismiss,
      timeout,
      bgColor,
    });
  }

  /** Returns the alert for callers that change its controls once it is drawn (`present()` tells when). */
  presentAlertWhitListOptions(
    title?: string,
    message?: string,
    buttonText?: string,
    options: string[] = [],
    selectedOption = '',
    okHandler?: AlertAction,
    cancelHandler?: AlertAction,
    cssClass?: string,
    disabled?: boolean,
  ): AlertHandle {
    this.optionSelected = selectedOption;
    return this.presentList({
      title,
      message,
      buttonText,
      options,
      selectedOption,
      okHandler,
      cancelHandler,
      cssClass: cssClass || 'custom-alert-two-factor',
      disabled,
    });
  }

  getOptionSelected(): string {
    return this.optionSelected;
  }

  /** Closes the alert on screen without running any of its handlers. */
  dismissCurrentAlertOverlay(): boolean {
    const alert = this.currentAlertOverlay ?? this.openList;
    void alert?.dismiss();
    return !!alert;
  }

  setCurrentAlertOverlay(alert: AlertHandle): void {
    this.open.push(alert);
    void alert.dismissed.then(() => {
      this.popups.offerNext();
      this.open.splice(this.open.indexOf(alert), 1);
    });
  }

  /** Shows an alert of any make as the current one. */
  presentAlert(content: AlertContent): AlertHandle {
    const text = `${content.title} ${content.message}`;
    if (this.coming?.text === text && !this.coming.alert.closed) return this.coming.alert;
    const buttons = content.buttons.map((button) => ({ ...button, handler: () => this.answer(button) }));
    const alert = this.draw({ ...content, buttons });
    const coming = (this.coming = { alert, text });
    const arrive = () => this.coming === coming && (this.coming = undefined);
    alert.present().then(arrive, arrive);
    this.setCurrentAlertOverlay(alert);
    return alert;
  }

  /** What a button does may ask for the same alert again, such as one that tries anew and fails at once. */
  private answer({ handler }: AlertButton): void {
    this.coming = undefined;
    handler?.();
  }

  private presentList(list: Omit<Parameters<typeof listAlert>[0], 'onChoice'>): AlertHandle {
    const onChoice = (option: string) => (this.optionSelected = option);
    const alert = this.draw(listAlert({ ...list, onChoice }));
    this.openList = alert;
    void alert.dismissed.then(() => {
      if (this.openList === alert) this.openList = undefined;
    });
    return alert;
  }

  private draw(content: AlertContent): AlertHandle {
    const alert: AlertHandle = new OverlayHandle(async () => {
      const { drawAlert } = await loadDrawing();
      return drawAlert(this.injector, content);
    });
    this.focus.returnAfter(alert.dismissed);
    alert.present().then(
      () => showFromTop(alert.element),
      (error) => this.errors.handleError(error),
    );
    return alert;
  }
}

/** The framework focuses the button, which scrolls a long text to its end. */
function showFromTop(alert?: HTMLElement): void {
  const box = alert?.querySelector('.alert-wrapper');
  if (box) box.scrollTop = 0;
}
