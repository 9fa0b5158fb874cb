import { inject } from '@angular/core';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { TwoFactorAuthenticationCmsModel } from '@app/cms/config/two-factor-authentication.cms-model';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus, onBusEvent } from '@app/shell/events/event-bus';
import { readRecord, readText } from '@app/shell/json/read-json';
import { AlertAction, AlertHandle, closeCross } from '@app/shell/overlays/alert-content';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LoadingProvider, LoadingSpinner } from '@app/shell/overlays/loading.provider';
import { SmsRetrieverProvider } from '../sms-retriever/sms-retriever.provider';
import { CODE_FIELD_ID, CodeEntry, WAITING_BUTTON } from './code-entry';

/** What a feature gets back when the customer has proved who they are. */
export interface CallbackData<T = unknown> {
  data: T;
}

/**
 * What every step shares that asks for a one-time code: its dialogs, the code field, and how it ends. Each step
 * says where the code goes, and who sends and checks it.
 */
export abstract class TwoFactorAuthenticationBaseProvider {
  static readonly SEGMENT = 'residential';

  protected readonly alerts = inject(AlertProvider);
  protected readonly customerView = inject(CustomerViewProvider);
  private readonly config = inject(GlobalAppConfigProvider);
  private readonly loading = inject(LoadingProvider);
  private readonly bus = inject(EventBus);
  private readonly sms = inject(SmsRetrieverProvider);

  protected document = '';
  protected keyOperation = '';
  protected callbackSuccess?: (data: never) => unknown;
  protected dataForCallBackSuccess: CallbackData = { data: undefined };
  protected emitEventClose = false;
  /** The code was right; the dialog that says so is still open. */
  protected successFlag = false;
  private dialog?: AlertHandle;
  private spinner?: LoadingSpinner;
  private codeEntry?: CodeEntry;

  constructor() {
    onBusEvent(AppEvents.changeSideMenuMode, (signedIn: boolean) => !signedIn && this.onSessionEnded());
    onBusEvent(AppEvents.pageBack, () => this.leave());
  }

  protected get cms(): TwoFactorAuthenticationCmsModel {
    return this.config.getConfigModelTwoFactorAuthentication();
  }

  /** Whether the step that `start` begins, with `emitEventClose` on, ends with the right code. */
  protected untilEnded(start: (onSuccess: () => void) => void): Promise<boolean> {
    return new Promise((resolve) => {
      const end = (isConfirmed: boolean) => {
        this.bus.unsubscribe(AppEvents.closeTwoFactor, onClose);
        resolve(isConfirmed);
      };
      const onClose = () => end(false);
      this.bus.subscribe(AppEvents.closeTwoFactor, onClose);
      start(() => end(true));
    });
  }

  /** Ends the step: after the right code the feature repeats its change, otherwise it hears of it if it wants to. */
  protected handlerCancel(): void {
    const { successFlag, callbackSuccess, dataForCallBackSuccess, emitEventClose } = this;
    this.forget();
    if (successFlag) callbackSuccess?.(dataForCallBackSuccess.data as never);
    else if (emitEventClose) this.bus.publish(AppEvents.closeTwoFactor);
  }

  /** The change may hold a password or an account number: nothing of it outlives the step. */
  protected forget(): void {
    this.successFlag = false;
    this.emitEventClose = false;
    this.callbackSuccess = undefined;
    this.dataForCallBackSuccess = { data: undefined };
    this.keyOperation = '';
    this.document = '';
  }

  /**
   * Shows a dialog of the step. Each button does what it says; whatever else closes the dialog, such as the
   * phone's back button, ends the step.
   */
  protected presentStep(present: (on: (action: AlertAction) => AlertAction) => AlertHandle | void): void {
    let answered = false;
    const on = (action: AlertAction) => () => {
      answered = true;
      action();
    };
    const dialog = present(on) ?? this.alerts.currentAlertOverlay;
    this.dialog = dialog;
    void dialog?.dismissed.then(() => {
      if (this.dialog === dialog) this.dialog = undefined;
      if (!answered) this.handlerCancel();
    });
  }

  /** A dialog with a text and one button; its cross ends the step. */
  protected presentMessage(title: string, message: string, buttonText: string, action: AlertAction): void {
    this.presentStep((on) => {
      const end = on(() => this.handlerCancel());
      this.alerts.createAlertLightConfirmation(title, message, on(action), buttonText, end);
    });
  }

  /** The dialog that takes the code. */
  protected createPopUpValidation(onVerify: AlertAction, onNewCode: AlertAction, message: string): void {
    const { titleGeneric, btnVerify, btnGenerateOtherCode, placeHolderToken, maxLengthToken } = this.cms;
    const attributes = {
      'aria-label': titleGeneric,
      autocomplete: 'one-time-code',
      inputmode: 'numeric',
    } as const;
    this.presentStep((on) => {
      const dialog = this.alerts.presentAlert({
        title: titleGeneric,
        message,
        cssClass: 'custom-alert-two-factor',
        inputs: [{ name: 'code', id: CODE_FIELD_ID, type: 'text', placeholder: placeHolderToken, attributes }],
        buttons: [
          closeCross(on(() => this.handlerCancel())),
          { text: btnVerify, cssClass: `buttonTwoFactor ${WAITING_BUTTON}`, handler: on(onVerify) },
          { text: btnGenerateOtherCode, cssClass: 'linkGetOtherCode', handler: on(onNewCode) },
        ],
      });
      let entry: CodeEntry | undefined;
      dialog.onBuilt = (alert) => (this.codeEntry = entry = CodeEntry.in(alert, maxLengthToken));
      void dialog.present().then(
        () => entry?.focus(),
        () => undefined,
      );
      void dialog.dismissed.then(() => {
        if (this.codeEntry === entry) this.codeEntry = undefined;
      });
      return dialog;
    });
  }

  protected getTypedCode(): string {
    return this.codeEntry?.code ?? '';
  }

  /** Android fills in the code by itself when the SMS comes while its dialog is open. */
  protected checkPlugin(): void {
    this.sms.watchForCode((code) => this.codeEntry?.fill(code));
  }

  /** Waits for a request behind the spinner. An answer that comes after the step has ended is dropped. */
  protected busy<T>(request: Promise<T>): Promise<T> {
    this.hideSpinner();
    const spinner = this.loading.createAndPresentLoadingSpinner();
    this.spinner = spinner;
    const isWaitedFor = () => this.spinner === spinner && this.hideSpinner();
    return new Promise((resolve, reject) => {
      request.then(
        (answer) => isWaitedFor() && resolve(answer),
        (failure) => isWaitedFor() && reject(failure),
      );
    });
  }

  protected getPhoneWitoutFormat(phoneNumber: string): string {
    return phoneNumber.replace(/\s/g, '');
  }

  /** The editor's text for an error of one request; there is one for every code in the end. */
  protected getErrorText(request: string, code: number | undefined): string {
    const texts = readRecord(readRecord(readRecord(this.cms.jsonField)['codeErrors'])[request]);
    return readText(texts[String(code)]) || this.cms.literalKoGeneric;
  }

  private hideSpinner(): boolean {
    const { spinner } = this;
    this.spinner = undefined;
    this.loading.dismissLoadingSpinner(spinner);
    return !!spinner;
  }

  /** The customer has left the page that the step is for, which they can while one of its requests is running. */
  private leave(): void {
    if (this.hideSpinner()) this.handlerCancel();
    void this.dialog?.dismiss();
  }

  /** By an expiry, a sign-out or a failure: nothing of the step may stand before the next sign-in. */
  private onSessionEnded(): void {
    this.successFlag = false;
    this.leave();
  }
}
