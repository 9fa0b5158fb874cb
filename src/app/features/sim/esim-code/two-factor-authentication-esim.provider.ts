import { Injectable, inject } from '@angular/core';
import { MAYBE_SENT } from '@app/credentials/maybe-sent';
import { QmxTokenValidationProvider } from '@app/credentials/token-validation/qmx-token-validation.provider';
import { EsimTokenReceivers } from '@app/credentials/token-validation/token-receivers.model';
import {
  TokenReceiverErrorCode,
  TokenServiceErrorModel,
} from '@app/credentials/token-validation/token-service-error.model';
import { WAITING_BUTTON } from '@app/credentials/two-factor/code-entry';
import { TwoFactorAuthenticationBaseProvider } from '@app/credentials/two-factor/two-factor-authentication-base.provider';
import { ServiceCredential } from '@app/domain/line-service/service.provider';
import { withoutFirstDash } from '@app/shell/format/documents';
import { replaceCmsParams } from '@app/shell/format/texts';
import { isUnanswered } from '@app/shell/http/refusal';
import { Recipients, mobileLinesOf, receiversMessage, recipientsOf } from './esim-receivers';

const NO_RECEIVER = TokenReceiverErrorCode.ONLY_LAND_LINE_NOT_EMAIL;

/** The one-time code that guards the QR, PIN and PUK of a new eSIM. It goes to several contacts at once. */
@Injectable({ providedIn: 'root' })
export class TwoFactorAuthenticationEsimProvider extends TwoFactorAuthenticationBaseProvider {
  private readonly tokens = inject(QmxTokenValidationProvider);

  /** The right code and who received it, for the query to repeat; nothing when the step ends any other way. */
  async confirm(): Promise<ServiceCredential | undefined> {
    let credential: ServiceCredential | undefined;
    await this.untilEnded((onSuccess) => {
      this.emitEventClose = true;
      this.callbackSuccess = (validated: ServiceCredential) => {
        credential = validated;
        onSuccess();
      };
      void this.show();
    });
    return credential;
  }

  private async show(): Promise<void> {
    try {
      const document = withoutFirstDash(this.customerView.getDocId());
      this.showReceivers(await this.busy(this.tokens.getDataEsim(document)));
    } catch (failure) {
      const { errorTexts, literalKoGeneric, literalButtonThirdModalVerification } = this.cms;
      const textOf = (code: number) => errorTexts[`literalGetPhonesOrEmailQmxError${code}`];
      const message = textOf(TokenServiceErrorModel.of(failure).code) || textOf(500) || literalKoGeneric;
      this.presentMessage('Error', message, literalButtonThirdModalVerification, () => this.handlerCancel());
    }
  }

  private showReceivers(receivers: EsimTokenReceivers): void {
    const { literalTitleFirstModalVerification: title, literalButtonFirstModalVerification: button } = this.cms;
    const message = receiversMessage(receivers, this.cms);
    const lines = mobileLinesOf(receivers);
    const send = (line: string) => void this.sendToken(recipientsOf(receivers, this.getPhoneWitoutFormat(line)));
    if (!lines.length) return this.presentMessage(title, message, button, () => send(''));
    this.presentStep((on) => {
      const dialog = this.alerts.presentAlertWhitListOptions(
        title,
        message,
        button,
        lines,
        // One of several may be the lost phone: none is proposed.
        lines.length === 1 ? lines[0] : '',
        on(() => send(this.alerts.getOptionSelected())),
        on(() => this.handlerCancel()),
        'custom-alert-two-factor-esim',
        true,
      );
      dialog.onBuilt = (alert) => this.activateSendButton(alert);
      return dialog;
    });
  }

  /** The button waits until a line is chosen. */
  private activateSendButton(alert: HTMLElement): void {
    const button = alert.querySelector<HTMLButtonElement>(`.${WAITING_BUTTON}`);
    if (!button) return;
    const follow = () => (button.disabled = !this.alerts.getOptionSelected());
    alert.addEventListener('click', () => void follow());
    follow();
  }

  private async sendToken(recipients: Recipients): Promise<void> {
    this.checkPlugin();
    try {
      await this.busy(this.tokens.sendTokenEsim(recipients.phoneList, recipients.email));
      this.showCodeEntry(recipients);
    } catch (failure) {
      if (isUnanswered(failure)) this.showCodeEntry(recipients, MAYBE_SENT);
      else this.showModalValidateKoAndResend(recipients, failure);
    }
  }

  private showCodeEntry(recipients: Recipients, message?: string): void {
    const { literalBodySecondModalVerification, literalVerify } = this.cms;
    this.createPopUpValidation(
      () => void this.validateToken(recipients, this.getTypedCode()),
      () => void this.sendToken(recipients),
      message ?? (literalBodySecondModalVerification || replaceCmsParams(literalVerify, [''])),
    );
  }

  private async validateToken(recipients: Recipients, token: string): Promise<void> {
    const { phoneList, email } = recipients;
    try {
      await this.busy(this.tokens.validateTokenEsim(phoneList, token));
    } catch (failure) {
      return this.showModalValidateKoAndResend(recipients, failure);
    }
    const data: ServiceCredential = phoneList.length
      ? { token, clientCredentialType: 'phoneNumber', clientCredential: phoneList[0] }
      : { token, clientCredentialType: 'email', clientCredential: email ?? '' };
    this.dataForCallBackSuccess = { data };
    this.successFlag = true;
    const { cms } = this;
    this.presentMessage(
      cms.literalTitleThirdModalVerification,
      cms.literalBodyThirdModalVerification,
      cms.literalButtonThirdModalVerification,
      () => this.handlerCancel(),
    );
  }

  /** A wrong code can be typed again, any other failure needs a new one, and without a receiver there is no way on. */
  private showModalValidateKoAndResend(recipients: Recipients, failure: unknown): void {
    const { cms } = this;
    const { code } = TokenServiceErrorModel.of(failure);
    const message = cms.errorTexts[`literalValidateTokenError${code}`] || cms.literalKoGeneric;
    this.presentMessage(
      cms.titleGenericErrorProcessed,
      message,
      code === NO_RECEIVER ? cms.btnClose : cms.btnRetry,
      () => {
        if (code === NO_RECEIVER) this.handlerCancel();
        else if (code === cms.error_validate_token_invalid_esim) this.showCodeEntry(recipients);
        else void this.sendToken(recipients);
      },
    );
  }
}
