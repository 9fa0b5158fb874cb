import { ChangeDetectionStrategy, Component, inject, signal, viewChild } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectReading } from '@app/cms/block/reading';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { injectChange } from '@app/shell/change/change';
import { CodeFieldComponent } from '@app/shell/form/code-field.component';
import { formatLastNine } from '@app/shell/format/phones';
import { escapeHtml } from '@app/shell/format/texts';
import { errorCodeOf, isUnanswered } from '@app/shell/http/refusal';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { CredentialProvider } from '../credential/credential.provider';
import { MAYBE_SENT } from '../maybe-sent';
import { injectRecoveryFlow } from '../recovery/recovery-flow';
import { RecoveryScreenComponent } from '../recovery/recovery-screen.component';
import { SmsRetrieverProvider } from '../sms-retriever/sms-retriever.provider';
import { TokenPasswordCmsModel } from './token-password.cms-model';

const CODE_LENGTH = 8;

/** Sends the customer a code and takes it: only its owner can set a new password. */
@Component({
  selector: 'token-password',
  imports: [CodeFieldComponent, ModuleBodyHtmlComponent, RecoveryScreenComponent],
  templateUrl: './token-password.component.html',
  styleUrl: '../recovery/recovery-form.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TokenPasswordComponent {
  static readonly notByAddress = true;

  private readonly credentials = inject(CredentialProvider);
  private readonly sms = inject(SmsRetrieverProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly duringReading = injectReading();
  /** Wrong codes are counted, so a second Enter must not send the same one again. */
  private readonly check = injectChange();
  private readonly flow = injectRecoveryFlow();
  private readonly field = viewChild.required(CodeFieldComponent);

  protected readonly cms = injectCmsModule(new TokenPasswordCmsModel());
  private readonly msisdnEmail = this.flow.take(SharedNavParamKey.emailMsisdnPassword);
  private readonly documentoId = this.flow.take(SharedNavParamKey.documentNewPassword).toUpperCase();
  protected readonly body = this.cms.htmlBody.replace('XXX', () =>
    escapeHtml(formatLastNine(this.msisdnEmail)).replaceAll(' ', '&nbsp;'),
  );
  protected readonly codeLength = CODE_LENGTH;
  protected readonly token = signal('');
  protected readonly literalErrorToken = signal('');

  constructor() {
    void this.sendCode();
  }

  protected resendCode(): void {
    this.flow.sendEvent('reenviar_codigo');
    this.token.set('');
    this.literalErrorToken.set('');
    void this.sendCode();
  }

  protected doContinue(): void {
    this.literalErrorToken.set('');
    if (this.token().length === CODE_LENGTH) void this.validate(this.token());
    else this.showError(this.cms.literalTokenIncorrect);
  }

  private async sendCode(): Promise<void> {
    this.sms.watchForCode((code) => this.token.set(code));
    const sending = this.credentials.tokenManager(this.msisdnEmail, this.documentoId);
    try {
      await this.duringReading(sending, this.cms.literalSpinnerResendCode);
    } catch (failure) {
      if (this.flow.isLeft()) return;
      if (isUnanswered(failure)) this.showError(MAYBE_SENT);
      else this.showSendFailure(errorCodeOf(failure));
    }
  }

  private showSendFailure(code: number | undefined): void {
    const { codeErrorDocument, literalTitleErrorSend, literalErrorDocument, literalErrorSend } = this.cms;
    if (String(code) !== codeErrorDocument) return this.showError(literalErrorSend);
    this.alerts.presentError(literalTitleErrorSend, literalErrorDocument);
    void this.flow.returnAfterAlert();
  }

  private async validate(token: string): Promise<void> {
    const isRight = await this.check.run({
      send: async () => void (await this.credentials.tokenValidate(this.msisdnEmail, token)),
      waitText: this.cms.literalSpinnerValidate,
      // It changes nothing, so a lost answer leaves nothing in doubt: the field tells of it.
      silent: true,
      failed: (code) => {
        this.flow.sendEvent('continuar_paso3_token_ko');
        this.showError(this.cms.getLiteral(code));
        return undefined;
      },
    });
    if (!isRight || this.flow.isLeft()) return;
    this.flow.sendEvent('continuar_paso3_token_ok');
    const opened = await this.flow.open(
      this.cms.urlLinkNewPassword,
      give(SharedNavParamKey.emailMsisdnPassword, this.msisdnEmail),
      give(SharedNavParamKey.documentNewPassword, this.documentoId),
      give(SharedNavParamKey.tokenNewPassword, token),
    );
    if (!opened) this.showError(this.cms.literalErrorValidateMicro);
  }

  private showError(message: string): void {
    this.literalErrorToken.set(message);
    this.field().focus();
  }
}
