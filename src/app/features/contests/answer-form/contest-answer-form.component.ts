import { ChangeDetectionStrategy, Component, computed, input, output, signal } from '@angular/core';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { FieldComponent } from '@app/shell/form/field.component';
import { TextAreaComponent } from '@app/shell/form/text-area.component';
import { isValidEmail } from '@app/shell/format/emails';
import { isValidPhoneNumber } from '@app/shell/format/phones';
import { ContestEntry } from './contest-answer';

interface FieldTexts {
  label: string;
  placeholder?: string;
  hint?: string;
  error?: string;
}

export interface AnswerFormTexts {
  phone: FieldTexts;
  /** Without them the form asks for no address. */
  email?: FieldTexts;
  answer: FieldTexts;
  button: string;
  legalText: string;
  legalLink: CmsLinkModel;
}

type FieldName = keyof ContestEntry;

/** The form of every contest. What stands between its tags comes first. A field complains once it has been left. */
@Component({
  selector: 'contest-answer-form',
  imports: [FieldComponent, TextAreaComponent],
  templateUrl: './contest-answer-form.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContestAnswerFormComponent {
  readonly texts = input.required<AnswerFormTexts>();
  readonly locked = input(false);
  readonly send = output<ContestEntry>();

  protected readonly openLink = injectOpenLink();
  protected readonly phoneNumber = signal('');
  protected readonly email = signal('');
  protected readonly answer = signal('');
  private readonly left = signal<FieldName[]>([]);
  private readonly validity = computed<Record<FieldName, boolean>>(() => ({
    phoneNumber: isValidPhoneNumber(this.phoneNumber()),
    email: !this.texts().email || isValidEmail(this.email()),
    answer: this.answer() !== '',
  }));
  protected readonly isComplete = computed(() => Object.values(this.validity()).every(Boolean));

  protected leave(field: FieldName): void {
    this.left.update((fields) => (fields.includes(field) ? fields : [...fields, field]));
  }

  protected isWrong(field: FieldName): boolean {
    return this.left().includes(field) && !this.validity()[field];
  }

  protected sendData(event: Event): void {
    event.preventDefault();
    this.send.emit({ phoneNumber: this.phoneNumber(), email: this.email(), answer: this.answer() });
  }
}
