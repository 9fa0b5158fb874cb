import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  computed,
  input,
  model,
  signal,
  viewChild,
} from '@angular/core';
import { FormMessageComponent } from './form-message.component';
import { IconButtonComponent } from '../icon/icon-button.component';

let count = 0;

/**
 * The text field of all forms: its label inside, its error text below, and for passwords a button that shows
 * what was typed. Buttons between the tags stand at the end of the field.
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

  protected readonly id = `field-${++count}`;
  protected readonly isPasswordShown = signal(false);
  protected readonly shownType = computed(() => (this.isPasswordShown() ? 'text' : this.type()));
  protected readonly isInvalid = computed(() => !!(this.error() || this.errorId()));
  protected readonly describedBy = computed(() => {
    const ids = [this.error() && `${this.id}-error`, this.errorId(), this.hint() && `${this.id}-hint`];
    return ids.filter(Boolean).join(' ') || null;
  });
  private readonly control = viewChild.required<ElementRef<HTMLInputElement>>('control');

  focus(): void {
    this.control().nativeElement.focus();
  }

  protected togglePassword(): void {
    this.isPasswordShown.update((shown) => !shown);
    this.focus();
  }
}
