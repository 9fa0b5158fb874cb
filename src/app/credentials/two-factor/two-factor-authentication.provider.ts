/*
 * Runs the one-time code step as a chain of alerts. A call to confirm or init stores the
 * operation's data, then show fetches the possible receivers together with the one that a code
 * already went to. From there the path goes to an e-mail alert, a list of lines or, if a code is
 * still noted for that receiver, straight to the code entry. Sending, typing and checking follow,
 * and failures lead back into the chain through a retry button. The steps share the chosen
 * receiver in fields, so it must be set before a code is sent or checked.
 */
import { Injectable, inject } from '@angular/core';
import { ProtectedOperation, SecondFactor } from '@app/shell/change/second-factor';
import { withoutFirstDash } from '@app/shell/format/documents';
import { formatLastNine } from '@app/shell/format/phones';
import { replaceCmsParams } from '@app/shell/format/texts';
import { errorRecordOf } from '@app/shell/http/backend-error';
import { isUnanswered } from '@app/shell/http/refusal';
import { MICROSERVICES_BRAND } from '@app/shell/http/resource-paths';
import { readOptionalDate } from '@app/shell/json/read-date';
import { readNumber, readRecord } from '@app/shell/json/read-json';
import { closeCross } from '@app/shell/overlays/alert-content';
import { VrmlLoginHubProvider } from '../login-hub/vrml-login-hub.provider';
import { MAYBE_SENT } from '../maybe-sent';
import { QmxTokenValidationProvider } from '../token-validation/qmx-token-validation.provider';
import { TokenReceiversModel } from '../token-validation/token-receivers.model';
import { TokenReceiverErrorCode, TokenServiceErrorModel } from '../token-validation/token-service-error.model';
import { SentCode } from './sent-code';
import { CallbackData, TwoFactorAuthenticationBaseProvider } from './two-factor-authentication-base.provider';

const VALIDATE_TOKEN_INVALID = 104;
const NO_RECEIVER = TokenReceiverErrorCode.ONLY_LAND_LINE_NOT_EMAIL;
const NO_BREAK_SPACE = '\u00a0';
const DAY = 24 * 60 * 60 * 1000;

function codeOf(failure: unknown): number | undefined {
  if (failure instanceof TokenServiceErrorModel) return failure.code;
  // A missing code and a code of 0 both end up as undefined, so callers have one case for "no
  // code".
  return readNumber(errorRecordOf(failure)['code']) || undefined;
}

/** Confirms a protected change with a one-time code. Features name their operation to `injectChange`, which calls this. */
@Injectable({ providedIn: 'root' })
export class TwoFactorAuthenticationProvider extends TwoFactorAuthenticationBaseProvider implements SecondFactor {
  private readonly receivers = inject(QmxTokenValidationProvider);
  private readonly hub = inject(VrmlLoginHubProvider);
  /**
   * Remembers which receiver a code went to, per document and operation key, so that reopening the
   * step needn't send another.
   */
  private readonly sentCode = inject(SentCode);

  private operation = '';
  /**
   * Decides which of the two choices below counts: emailSelected when true, radioSelected when
   * false.
   */
  private isEmail = false;
  private emailSelected = '';
  /** The chosen line as the list shows it. */
  private radioSelected = '';

  /** What customers read about each protected operation, by its key. */
  get OPERATION_TWO_FACTOR(): Record<string, string> {
    return readRecord(readRecord(this.cms.jsonField)['transaction']);
  }

  /** The key of each protected operation, by its name. */
  get OPERATION_TWO_FACTOR_KEY(): Record<string, string> {
    return readRecord(readRecord(this.cms.jsonField)['transactionKey']);
  }

  confirm({ operation, checkMonoLine }: ProtectedOperation): Promise<boolean> {
    // A name without an entry in the CMS serves as its own key, both for the text and for the
    // requests to the hub.
    const key = this.OPERATION_TWO_FACTOR_KEY[operation] ?? operation;
    return this.untilEnded((onSuccess) =>
      this.init(this.OPERATION_TWO_FACTOR[key] ?? '', onSuccess, { data: undefined }, key, checkMonoLine, true),
    );
  }

  /** With `emitClose`, the event "closeTwoFactor" tells when the step ends without the right code. */
  init<T>(
    operation: string,
    callbackSuccess: (data: T) => unknown,
    dataForCallBackSuccess: CallbackData<T>,
    keyOperation: string,
    checkMonoLine?: boolean,
    emitClose?: boolean,
  ): void {
    this.document = withoutFirstDash(this.customerView.getDocId());
    this.callbackSuccess = callbackSuccess;
    this.dataForCallBackSuccess = dataForCallBackSuccess;
    this.keyOperation = keyOperation;
    this.emitEventClose = emitClose === true;
    this.operation = operation;
    // Comes last because show reads the document and the operation key as soon as it starts.
    void this.show(checkMonoLine);
  }

  protected override forget(): void {
    // Whoever gives up may have chosen the wrong line.
    if (this.radioSelected) this.sentCode.forget();
    // The chosen line has to be tested before the fields are cleared. An e-mail address was not a
    // choice, so its note stays and the code already sent can still be typed.
    super.forget();
    this.operation = '';
    this.emailSelected = '';
    this.radioSelected = '';
  }

  private async show(checkMonoLine?: boolean): Promise<void> {
    // checkMonoLine is sent when it is true or false, and left out of the query altogether when
    // the caller gave none.
    const query = {
      brand: MICROSERVICES_BRAND,
      document: this.document,
      segment: TwoFactorAuthenticationBaseProvider.SEGMENT,
      ofuscado: false,
      ...(typeof checkMonoLine === 'boolean' && { checkMonoLine }),
    };
    try {
      // Both lookups run at once, and a failure of either one ends in the catch below.
      const [receivers, sentTo] = await this.busy(
        Promise.all([this.receivers.getData(query), this.sentCode.findReceiver(this.document, this.keyOperation)]),
      );
      if (receivers.isEmail()) this.showEmail(receivers, sentTo);
      else this.showSelectedLine(receivers, sentTo);
    } catch (failure) {
      // Also reached when showSelectedLine finds no number and throws. A retry starts over with
      // both lookups.
      this.showReceiversError(failure, () => void this.show(checkMonoLine));
    }
  }

  private showEmail({ onlyTokenReceiver }: TokenReceiversModel, sentTo?: string): void {
    const { titleGeneric, literalFixedEmail, literalVerifyEmailKoTime, btnVerify, btnClose } = this.cms;
    this.isEmail = true;
    this.emailSelected = onlyTokenReceiver.value;
    const accepted = this.checkLastUpdateEmail(onlyTokenReceiver.lastModificationDate);
    const address = this.emailSelected;
    // The code sent to this address earlier can still be typed, so no new one goes out. An address
    // that was changed too recently never takes this shortcut.
    if (accepted && address === sentTo) return this.showCodeEntry();
    // For an accepted address the button sends the code; otherwise both the button and the cross
    // only cancel, so no code goes to that address.
    this.presentStep((on) =>
      this.alerts.presentAlert({
        title: titleGeneric,
        message: accepted
          ? replaceCmsParams(literalFixedEmail || '$1', [address])
          : replaceCmsParams(literalVerifyEmailKoTime, [address, this.operation]),
        cssClass: 'custom-alert-two-factor',
        buttons: [
          closeCross(on(() => this.handlerCancel())),
          {
            text: accepted ? btnVerify : btnClose,
            cssClass: 'buttonTwoFactor',
            handler: on(() => (accepted ? this.sendNewCode() : this.handlerCancel())),
          },
        ],
      }),
    );
  }

  /** Whoever has just taken over an account could have put in an address of their own. */
  private checkLastUpdateEmail(changed: string): boolean {
    const date = readOptionalDate(changed);
    // Only full days count: with a limit of 7, a change 6 days and 23 hours ago gives 6 and is
    // refused. A date that can't be read gives NaN, which fails the comparison and is refused too,
    // whereas an empty date is accepted.
    const days = date ? Math.floor((Date.now() - date.getTime()) / DAY) : NaN;
    return !changed || days >= readNumber(this.cms.timeEmailFixed);
  }

  private showSelectedLine({ onlyTokenReceiver, multipleTokenReceivers }: TokenReceiversModel, sentTo?: string): void {
    const { value } = multipleTokenReceivers;
    // The single receiver counts only when the list is empty. Empty numbers are dropped, so an
    // empty list with an empty single receiver leaves nothing and throws.
    const numbers = (value.length ? value : [onlyTokenReceiver.value]).filter(Boolean);
    if (!numbers.length) throw new TokenServiceErrorModel(NO_RECEIVER);
    const options = numbers.map(formatLastNine);
    const { titleGeneric, literalMessageSelected, btnVerify } = this.cms;
    this.isEmail = false;
    // The options are formatted for display while the noted receiver is a bare number, so each
    // option is stripped before comparing. Without a match this becomes "", which also clears an
    // earlier choice.
    this.radioSelected = options.find((option) => this.getPhoneWitoutFormat(option) === sentTo) ?? '';
    if (this.radioSelected) return this.showCodeEntry();
    this.presentStep((on) =>
      this.alerts.presentAlertWhitListOptions(
        titleGeneric,
        literalMessageSelected,
        btnVerify,
        options,
        options[0],
        on(() => {
          // Must be stored before sending, because getIdSelected derives the number from it.
          this.radioSelected = this.alerts.getOptionSelected();
          this.sendNewCode();
        }),
        on(() => this.handlerCancel()),
      ),
    );
  }

  /**
   * Sending, noting and checking all take the receiver from here, so that a code is checked
   * against the same receiver it was sent to.
   */
  private getIdSelected(): string {
    return this.isEmail ? this.emailSelected : this.getPhoneWitoutFormat(this.radioSelected);
  }

  private sendNewCode(): void {
    void this.sendRequestToken();
  }

  private async sendRequestToken(): Promise<void> {
    this.checkPlugin();
    try {
      await this.busy(this.hub.postData(this.getIdSelected(), this.keyOperation));
      // Noted only once the hub has accepted the request; after a refusal the next attempt begins
      // with the choice of receiver again.
      this.sentCode.note(this.document, this.keyOperation, this.getIdSelected());
      this.showCodeEntry();
    } catch (failure) {
      // Without an answer the code may still be on its way, so the customer can type it, under a
      // text that says so.
      if (isUnanswered(failure)) return this.showCodeEntry(MAYBE_SENT);
      const { titleError, literalEmailError, literalError, btnRetry } = this.cms;
      const message = this.isEmail ? literalEmailError : literalError;
      this.presentMessage(titleError, message, btnRetry, () => this.sendNewCode());
    }
  }

  private showCodeEntry(message?: string): void {
    const { literalVerify, literalVerifyEmail } = this.cms;
    // No-break spaces keep the groups of a phone number together on one line.
    const receiver = this.isEmail ? this.emailSelected : this.radioSelected.replaceAll(' ', NO_BREAK_SPACE);
    const text = this.isEmail ? literalVerifyEmail : literalVerify;
    this.createPopUpValidation(
      () => void this.validateToken(this.getTypedCode()),
      () => this.sendNewCode(),
      message ?? replaceCmsParams(text || '$1', [receiver]),
    );
  }

  private async validateToken(code: string): Promise<void> {
    try {
      await this.busy(this.hub.validateToken(this.getIdSelected(), this.keyOperation, code));
    } catch (failure) {
      // Leaves before the success steps, so the flag below is set only for an accepted code.
      return this.showCheckError(failure);
    }
    // The code is used up; with the note kept, the next step for this operation would ask for it
    // again.
    this.sentCode.forget();
    // What is changed now may be one of the contacts.
    this.receivers.cleanAll();
    const { titleVerifyOk, literalVerifyCodeOk, btnClose } = this.cms;
    // Set before the message appears, since its button runs the same handlerCancel as giving up
    // does.
    this.successFlag = true;
    this.presentMessage(titleVerifyOk, literalVerifyCodeOk, btnClose, () => this.handlerCancel());
  }

  private showReceiversError(failure: unknown, retry: () => void): void {
    this.showError('getTokenReceivers', this.cms.titleError, codeOf(failure), retry);
  }

  /** A wrong code can be typed again; any other failure needs a new one. */
  private showCheckError(failure: unknown): void {
    const code = codeOf(failure);
    // A failure without any code, such as a lost connection, isn't "wrong" either: the note is
    // dropped and a retry sends a new code.
    const isWrong = code === VALIDATE_TOKEN_INVALID;
    if (!isWrong) this.sentCode.forget();
    const retry = () => (isWrong ? this.showCodeEntry() : this.sendNewCode());
    this.showError('validateToken', this.cms.titleGenericErrorProcessed, code, retry);
  }

  private showError(request: string, title: string, code: number | undefined, retry: () => void): void {
    const { btnClose, btnRetry } = this.cms;
    const message = this.getErrorText(request, code);
    // Trying again can't help a customer who has no receiver, so this message only closes the
    // step.
    if (code === NO_RECEIVER) this.presentMessage(title, message, btnClose, () => this.handlerCancel());
    else this.presentMessage(title, message, btnRetry, retry);
  }
}
