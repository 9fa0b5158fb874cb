import { ChangeDetectionStrategy, Component, computed, input, model, signal } from '@angular/core';
import { FieldComponent } from '@app/shell/form/field.component';
import { isValidEmailOtherValidation } from '@app/shell/format/emails';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { isLandLine, isValidPhoneNumber } from '@app/shell/format/phones';
import { SmSelectedEsimFormatCmsModel } from './sm-selected-esim-format.cms-model';

const kinds = {
  email: {
    name: 'email',
    icon: 'assets/icon/mail.svg',
    accepts: isValidEmailOtherValidation,
    textsOf: (cms: SmSelectedEsimFormatCmsModel) => ({
      label: cms.literalMail,
      placeholder: cms.literalMailPlaceholder,
      heading: cms.literalModifyEmail,
      invalid: cms.literalInvalidMail,
    }),
  },
  tel: {
    name: 'phoneNumber',
    icon: 'assets/icon/chat.svg',
    accepts: (text: string) => isValidPhoneNumber(text) && !isLandLine(text),
    textsOf: (cms: SmSelectedEsimFormatCmsModel) => ({
      label: cms.literalPhonenumber,
      placeholder: cms.literalPhonePlaceholder,
      heading: cms.literalModifyPhoneNumber,
      invalid: cms.literalInvalidPhoneNumber,
    }),
  },
};

/** A contact that receives the data of the eSIM, and the box in which the customer replaces it. */
@Component({
  selector: 'sm-contact-editor',
  imports: [FieldComponent, PhoneNumberPipe],
  templateUrl: './contact-editor.component.html',
  styleUrl: '../sim.css',
  styles: `
    .missing {
      color: var(--brand-deep);
    }

    .pencil {
      margin-right: -10px;
    }
    /* An e-mail address needs the picture's room. */
    @media (width < 420px) {
      .lead > img {
        display: none;
      }
    }
    form {
      margin-top: var(--space-m);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactEditorComponent {
  readonly cms = input.required<SmSelectedEsimFormatCmsModel>();
  readonly type = input.required<keyof typeof kinds>();
  /** Changes only when the customer accepts a valid one, or goes on with one in the open box. */
  readonly value = model.required<string>();

  protected readonly kind = computed(() => kinds[this.type()]);
  protected readonly texts = computed(() => this.kind().textsOf(this.cms()));
  protected readonly isOpen = signal(false);
  protected readonly draft = signal('');
  protected readonly isValid = computed(() => this.kind().accepts(this.draft()));
  protected readonly hasError = signal(false);

  /** Takes what stands in the open box. False when that is no contact, which the customer then reads. */
  settle(): boolean {
    if (!this.isOpen() || !this.draft()) this.close();
    else if (this.isValid()) this.accept();
    else this.hasError.set(true);
    return !this.hasError();
  }

  /** Drops what was typed and not accepted. */
  protected close(): void {
    this.isOpen.set(false);
    this.draft.set('');
    this.hasError.set(false);
  }

  protected toggle(): void {
    this.isOpen.update((isOpen) => !isOpen);
    this.hasError.set(false);
  }

  protected validate(): void {
    this.hasError.set(!this.isValid() && (!!this.draft() || this.type() === 'tel'));
  }

  protected accept(): void {
    this.value.set(this.draft());
    this.close();
  }
}
