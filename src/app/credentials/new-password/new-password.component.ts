/*
 * Sets a new password at the end of the recovery. The code, its receiver and the document come
 * from the shared navigation values when the component is created. A tap checks the password
 * locally and, if it passes, sends it. A refusal puts a message at a field and the customer stays;
 * a success, or an answer that never came, clears the stored login, hands the document on and
 * leaves the screen.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChildren } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { injectChange } from '@app/shell/change/change';
import { isValidPhoneNumber } from '@app/shell/format/phones';
import { FieldComponent } from '@app/shell/form/field.component';
import { isUnanswered } from '@app/shell/http/refusal';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { Notice } from '@app/shell/overlays/alert-content';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LoginStorageProvider } from '@app/signin/login-data/login-storage.provider';
import { CredentialProvider } from '../credential/credential.provider';
import { injectRecoveryFlow } from '../recovery/recovery-flow';
import { RecoveryScreenComponent } from '../recovery/recovery-screen.component';
import { NewPasswordCmsModel } from './new-password.cms-model';

const WEAK_PASSWORD = 138;
const MAYBE_CHANGED: Notice = {
  kind: 'warning',
  title: 'No hemos podido confirmarlo',
  message: 'No nos ha llegado la confirmación. Prueba a entrar con tu contraseña nueva: puede que ya valga.',
};

/** Takes the new password, twice, and sets it with the code that the customer has just typed. */
@Component({
  selector: 'new-password',
  imports: [FieldComponent, RecoveryScreenComponent],
  templateUrl: './new-password.component.html',
  styleUrl: '../recovery/recovery-form.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewPasswordComponent {
  static readonly notByAddress = true;

  private readonly credentials = inject(CredentialProvider);
  private readonly storage = inject(LoginStorageProvider);
  private readonly navigation = inject(NavigationProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly change = injectChange({ once: true });
  private readonly flow = injectRecoveryFlow();
  private readonly fields = viewChildren(FieldComponent);

  protected readonly cms = injectCmsModule(new NewPasswordCmsModel());
  /**
   * Field initializers run from top to bottom, so `flow` must stay above these lines and the
   * receiver above the phone check that reads it.
   */
  private readonly token = this.flow.take(SharedNavParamKey.tokenNewPassword);
  private readonly receiver = this.flow.take(SharedNavParamKey.emailMsisdnPassword);
  /** With what the customer signs in; password managers keep the password under it. */
  protected readonly document = this.flow.take(SharedNavParamKey.documentNewPassword);
  /** The password of a line's owner, or that of a document. */
  private readonly lineMobile = isValidPhoneNumber(this.receiver);

  protected readonly password = signal('');
  protected readonly passwordConfirm = signal('');
  private readonly error = signal<{ field: 0 | 1; message: string } | undefined>(undefined);
  /**
   * One text per field, by index: an error for field 1 gives an empty text for the password and
   * the message for its repetition. As there is one error at a time, the two never show together.
   */
  protected readonly errors = computed(() => [0, 1].map((field) => this.messageOf(field)));

  protected clearError(): void {
    this.error.set(undefined);
  }

  protected validateAndSendNewPassword(): void {
    const form = { password: this.password(), messageError: '' };
    this.clearError();
    // The model serves as the rule texts, for it has the three fields the check asks for. The
    // check writes the text of the first broken rule into the form.
    if (!this.credentials.isValidPasswords(form, this.cms)) {
      this.flow.sendEvent('invalid_password');
      this.password.set('');
      this.passwordConfirm.set('');
      this.showError(0, form.messageError);
    } else if (!this.credentials.isEqualsPasswords(form.password, this.passwordConfirm())) {
      // An empty repetition ends here too: it is a text and not null, so it differs from the
      // password. Only the repetition is emptied, as the password itself has passed.
      this.flow.sendEvent('not_equal_password');
      this.passwordConfirm.set('');
      this.showError(1, this.cms.literalMsgRepitePassword);
    } else void this.send(form.password);
  }

  private async send(password: string): Promise<void> {
    // A falsy result of the run doesn't tell a refusal from a lost answer, so the failure callback
    // notes the difference here.
    let isLost = false;
    // A phone number as receiver changes the password by line, with that number as the key;
    // otherwise, as with an e-mail address, the document is the key.
    const isDone = await this.change.run({
      send: () =>
        this.lineMobile
          ? this.credentials.changePWD(this.receiver, password, this.token)
          : this.credentials.altaSilenciosa(this.document, password, this.token),
      waitText: this.cms.literalSpinner,
      // The code is spent if the password was changed, and a second try would say no more than that.
      lost: MAYBE_CHANGED,
      failed: (code, failure) => {
        this.flow.sendEvent('solicitar_ko');
        isLost = isUnanswered(failure);
        // No answer is no fault of the password, so no field gets a message.
        if (isLost) return undefined;
        // Code 138 has a text of its own in the module; other codes go through the model's lookup.
        this.showError(0, code === WEAK_PASSWORD ? this.cms.literalWeakPassword : this.cms.getLiteral(code));
        return undefined;
      },
    });
    // Only a refusal stops here, so that the customer can correct the password. After a lost
    // answer the new one may already be valid, so that case goes on like a success.
    if (!isDone && !isLost) return;
    // What the phone remembers may well be the old password.
    await this.storage.deleteLoginData().catch(() => undefined);
    // Reached even if the stored login couldn't be deleted. The success text needs a confirmed
    // change; a lost answer has the notice given to the run instead.
    if (isDone) {
      this.flow.sendEvent('solicitar_ok');
      this.alerts.presentInfo(this.cms.literalTitleChangeOk, this.cms.literalMsgChangeOk);
    }
    // Written before leaving, so that the value is there for whoever reads it next.
    this.navigation.writeSharedNavParams(SharedNavParamKey.newPasswordUserId, this.document);
    void this.flow.returnAfterAlert();
  }

  private showError(field: 0 | 1, message: string): void {
    this.error.set({ field, message });
    // The index follows the order of the fields in the template: the password must come first and
    // its repetition second, or the focus lands on the wrong one.
    this.fields()[field].focus();
  }

  private messageOf(field: number): string {
    const error = this.error();
    return error?.field === field ? error.message : '';
  }
}
