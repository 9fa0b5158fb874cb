import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  computed,
  input,
  linkedSignal,
  model,
  signal,
  viewChild,
} from '@angular/core';
import { readPhoneNumber } from '../format/phones';
import { FormMessageComponent } from './form-message.component';
import { IconButtonComponent } from '../icon/icon-button.component';

let count = 0;

const UNSEEN_SIGNS = /[\u200b\u200e\u200f\u202a-\u202e\u2060\u2066-\u2069\ufeff]/g;

/**
 * The text field of all forms: its label inside, its error text below, and for passwords a button that shows
 * what was typed. Buttons between the tags stand at the end of the field.
 *
 * With the type "tel" its value is a phone number, with "email" an address, and with the inputmode "numeric" just digits:
 * blanks and signs that are typed or pasted with them neither stay nor count.
 *
 * ```html
 * <app-field label="Contraseña" type="password" autocomplete="new-password" [error]="error()" [(value)]="password" />
 * ```
 */
@Component({
  selector: 'app-field',
  imports: [FormMessageComponent, IconButtonComponent],
  templateUrl: './field.component.html',
  styleUrl: './field.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FieldComponent {
  readonly label = input.required<string>();
  readonly value = model('');
  readonly type = input<'text' | 'password' | 'email' | 'tel' | 'date'>('text');
  /** The first day that a date field offers, as YYYY-MM-DD. */
  readonly min = input('');
  /** Password managers and autofill go by this and by the name. */
  readonly autocomplete = input('off');
  readonly name = input('');
  readonly inputmode = input('');
  readonly autocapitalize = input('none');
  readonly maxlength = input<number>();
  readonly readonly = input(false);
  readonly disabled = input(false);
  /** An example of what to type, shown while the field is empty. */
  readonly placeholder = input('');
  /** Help that is there from the start. */
  readonly hint = input('');
  readonly error = input('');
  /** Marks the field as wrong where the text about it stands elsewhere, in the element of this id. */
  readonly errorId = input('');
  /** Nobody has typed the password that stands here: the button empties the field in place of showing it. */
  readonly isStored = model(false);

  /** A date lacks its year, say. Its value is then empty, as if nothing had been typed. */
  readonly isUnfinished = signal(false);

  protected readonly id = `field-${++count}`;
  protected readonly isPasswordShown = linkedSignal({ source: this.isStored, computation: () => false });
  /** Browsers hide the blanks around an e-mail address from us, and lose the caret over them: it is a text to them. */
  protected readonly shownType = computed(() =>
    this.isPasswordShown() || this.type() === 'email' ? 'text' : this.type(),
  );
  protected readonly isInvalid = computed(() => !!(this.error() || this.errorId()));
  protected readonly describedBy = computed(() => {
    const ids = [this.error() && `${this.id}-error`, this.errorId(), this.hint() && `${this.id}-hint`];
    return ids.filter(Boolean).join(' ') || null;
  });
  /** Nobody would see that a hidden PIN isn't what they typed: it stays as it is. */
  private readonly takesDigits = computed(() => this.inputmode() === 'numeric' && this.type() !== 'password');
  /** The browser would count the blanks and signs too, and cut the digits behind them. */
  protected readonly ownMaxlength = computed(() => (this.takesDigits() ? null : this.maxlength()));
  private readonly control = viewChild.required<ElementRef<HTMLInputElement>>('control');

  /** What nobody can read can't be corrected: it is typed anew, and not added to. */
  focus(): void {
    this.control().nativeElement.focus();
    if (this.shownType() === 'password') this.control().nativeElement.select();
  }

  /** One that is typed into the middle of a whole number would push out the last, and make it another number. */
  protected refuseExtraDigit({ selectionStart, selectionEnd }: HTMLInputElement, event: InputEvent): void {
    const isWhole = this.tidy(`${this.value()}0`) === this.value();
    if (isWhole && selectionStart === selectionEnd && /^\d$/.test(event.data ?? '')) event.preventDefault();
  }

  protected take(control: HTMLInputElement, { isComposing }: Partial<InputEvent> = {}): void {
    const text = this.tidy(control.value);
    if (text !== control.value) {
      // The keyboard would write the word that it is still composing a second time.
      if (isComposing) return;
      const caret = this.tidy(control.value.slice(0, control.selectionStart ?? undefined)).length;
      control.value = text;
      control.setSelectionRange(caret, caret);
    }
    // Part of a stored one is still no typed one.
    if (!this.value()) this.isStored.set(false);
    this.value.set(text);
  }

  protected togglePassword(): void {
    if (this.isStored()) this.value.set('');
    this.isStored.set(false);
    this.isPasswordShown.update((shown) => !shown);
    const control = this.control().nativeElement;
    control.focus();
    // A refused one is still selected, to be typed anew. What can be read is corrected.
    control.setSelectionRange(control.selectionEnd, control.selectionEnd);
  }

  private tidy(entry: string): string {
    // What is copied from a message may begin with a sign that nobody sees.
    const typed = this.type() === 'password' ? entry : entry.replace(UNSEEN_SIGNS, '');
    if (this.type() === 'tel') return readPhoneNumber(typed);
    if (this.type() === 'email') return typed.replace(/\s/g, '');
    return this.takesDigits() ? typed.replace(/\D/g, '').slice(0, this.maxlength()) : typed;
  }
}
