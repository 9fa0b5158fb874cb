/*
 * Sets the TV's PIN in two ways: a card sends the default one, and a form sends one that is typed
 * twice. Both end in sendPin and share one change, so a running request locks both buttons. The
 * form's rules supply messages for what is typed, and validateAndResetPin checks again on sending,
 * because Enter can send a form that isn't valid.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { isEqualsPasswordsOrPins, isValidPins } from '@app/domain/line-service/tv-operations';
import { injectChange } from '@app/shell/change/change';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { environment } from '@env';
import { NoTvLineComponent } from '../no-tv-line.component';
import { ResetPinCardComponent } from '../reset-pin-parental-tamsel-tv/reset-pin-card.component';
import { SecretTwice } from '../secret-twice/secret-twice';
import { SecretTwiceComponent, SecretTwiceTexts } from '../secret-twice/secret-twice.component';
import { TvAccountProvider } from '../tv-account.provider';
import { injectTvLine } from '../tv-line';
import { ResetPinTamselTvCmsModel } from './reset-pin-tamsel-tv.cms-model';

/** The TV's PIN: back to the default one, or one of the customer's choice. */
@Component({
  selector: 'reset-pin-tamsel-tv',
  imports: [
    ModuleBodyHtmlComponent,
    ModuleTitleComponent,
    ResetPinCardComponent,
    SecretTwiceComponent,
    NoTvLineComponent,
  ],
  template: `
    @if (line) {
      <reset-pin-card [cms]="cms" [locked]="change.locked()" (resetPin)="sendPin(line.phoneNumber, defaultPin)" />
      <section class="card stack">
        <module-title [title]="cms.literalTitleResetManual" />
        <module-body-html [htmlBody]="cms.textoBody" />
        <app-secret-twice
          [form]="form"
          [texts]="texts"
          [digits]="digits"
          [locked]="change.locked()"
          (send)="validateAndResetPin(line.phoneNumber)"
        />
      </section>
    } @else {
      <no-tv-line />
    }
  `,
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResetPinTamselTvComponent {
  protected readonly cms = injectCmsModule(new ResetPinTamselTvCmsModel());
  protected readonly line = injectTvLine();
  private readonly account = inject(TvAccountProvider);
  private readonly alerts = inject(AlertProvider);
  protected readonly change = injectChange();

  protected readonly defaultPin = environment.defaultTvPin;
  /**
   * It is the fields' maximum length and the rule's minimum, so a valid PIN has exactly four
   * characters.
   */
  protected readonly digits = 4;
  /**
   * Each broken rule gives its own message: 123 breaks both, 7391 only the first. The messages are
   * copied from cms here, so cms has to be filled by then.
   */
  protected readonly form = new SecretTwice([
    { message: this.cms.literalMsjInvalidPin, isBroken: (pin) => !isValidPins(pin) },
    { message: this.cms.literalNoLength, isBroken: (pin) => pin.length < this.digits },
  ]);
  protected readonly texts: SecretTwiceTexts = {
    label: this.cms.literalPin,
    placeholder: this.cms.pinPlaceHolder,
    confirmLabel: this.cms.literarConfirmacionPin,
    confirmPlaceholder: this.cms.pinConfirmPlaceHolder,
    noMatch: this.cms.literalNoMatch,
    button: this.cms.literalBotonResetPinManual,
  };

  protected validateAndResetPin(phoneNumber: string): void {
    const { cms, form } = this;
    // Validity comes before equality: 7391 typed twice is refused as invalid although both entries
    // match.
    if (!isValidPins(form.secret())) {
      form.clear();
      void this.alerts.tell({ kind: 'warning', title: cms.literalTitleCambioKo, message: cms.literalMsjInvalidPin });
    } else if (!isEqualsPasswordsOrPins(form.secret(), form.confirmation())) {
      // Only the repetition is emptied. After 1234 and 1235 the first field keeps 1234, and the
      // customer repeats just that.
      form.confirmation.set('');
      void this.alerts.tell({ kind: 'warning', title: cms.literalTitleRepitePin, message: cms.literalMsjRepitePin });
    } else {
      this.sendPin(phoneNumber, form.secret());
    }
  }

  /**
   * The default PIN comes here straight from the card, without the checks that a typed one goes
   * through.
   */
  protected sendPin(phoneNumber: string, pin: string): void {
    void this.change.run({ ...this.cms.changeTexts, send: () => this.account.setPin(phoneNumber, pin) });
  }
}
