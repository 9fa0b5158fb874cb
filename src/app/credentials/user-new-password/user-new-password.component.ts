/*
 * Asks for the customer's document and decides how the recovery goes on. The document is checked
 * locally first, then the backend is asked for the contacts behind it. A customer with at least
 * one mobile line goes on to the mobile step, others to the e-mail step, and the document travels
 * along as a navigation parameter. Problems on the way appear as a message at the field.
 */
import { ChangeDetectionStrategy, Component, inject, signal, viewChild } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectReading } from '@app/cms/block/reading';
import { normaliseDocument, validateNifNieCif } from '@app/shell/format/documents';
import { DocumentFieldComponent } from '@app/shell/form/document-field.component';
import { errorCodeOf } from '@app/shell/http/refusal';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { CredentialProvider } from '../credential/credential.provider';
import { injectRecoveryFlow } from '../recovery/recovery-flow';
import { RecoveryScreenComponent } from '../recovery/recovery-screen.component';
import { UserNewPasswordCmsModel } from './user-new-password.cms-model';

/** Begins the way to a new password: whose is it? */
@Component({
  selector: 'user-new-password',
  imports: [DocumentFieldComponent, RecoveryScreenComponent],
  templateUrl: './user-new-password.component.html',
  styleUrl: '../recovery/recovery-form.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserNewPasswordComponent {
  static readonly notByAddress = true;

  private readonly credentials = inject(CredentialProvider);
  private readonly duringReading = injectReading();
  private readonly flow = injectRecoveryFlow();
  private readonly field = viewChild.required(DocumentFieldComponent);

  protected readonly cms = injectCmsModule(new UserNewPasswordCmsModel());
  protected readonly userId = signal(this.flow.take(SharedNavParamKey.changePasswordId).toUpperCase());
  /**
   * Any non-empty value passed along switches the field to passport mode.
   */
  protected readonly loginBoxPassportMode = signal(!!this.flow.take(SharedNavParamKey.changePasswordPassport));
  protected readonly messageError = signal('');

  protected doContinue(): void {
    const isPassport = this.loginBoxPassportMode();
    const { literalPassportEmpty, literalUserIdEmpty, literalUserIdNotValid } = this.cms;
    const typed = this.userId().trim();
    // Only national documents are normalised and validated; a passport number has no such check
    // and is merely put in capitals.
    const document = isPassport ? typed.toUpperCase() : normaliseDocument(typed);
    // Removes the message of the previous attempt before the new checks run.
    this.messageError.set('');
    if (!typed) return this.showError(isPassport ? literalPassportEmpty : literalUserIdEmpty);
    if (!isPassport && !validateNifNieCif(document)) return this.showError(literalUserIdNotValid);
    this.userId.set(document);
    void this.findReceivers(document);
  }

  private async findReceivers(document: string): Promise<void> {
    const { urlLinkVerifyMobile, urlLinkVerifyEmail, codeNoClient, literalErrorCliente, literalErrorMicro } = this.cms;
    try {
      const { msisdns } = await this.duringReading(this.credentials.getData(document), this.cms.literalSpinner);
      // The customer may have left the screen during the request; opening the next step would then
      // pull them back.
      if (this.flow.isLeft()) return;
      const data = give(SharedNavParamKey.documentNewPassword, document);
      const link = msisdns.length ? urlLinkVerifyMobile : urlLinkVerifyEmail;
      // The event is sent only if the next step really opened.
      if (await this.flow.open(link, data)) this.flow.sendEvent('continuar_paso1_nif');
      else this.showError(literalErrorMicro);
    } catch (failure) {
      // The backend's code is turned into text because the CMS holds its counterpart as text: 12
      // matches "12".
      const isUnknown = String(errorCodeOf(failure)) === codeNoClient;
      this.showError(isUnknown ? literalErrorCliente : literalErrorMicro);
    }
  }

  private showError(message: string): void {
    this.messageError.set(message);
    this.field().focus();
  }
}
