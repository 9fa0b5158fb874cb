import { ChangeDetectionStrategy, Component, ElementRef, computed, input, model, viewChild } from '@angular/core';
import { findCode } from '../format/codes';
import { FormMessageComponent } from './form-message.component';

let count = 0;

/** For a code out of an SMS or an e-mail: one field that looks like a box for each character. */
@Component({
  selector: 'app-code-field',
  imports: [FormMessageComponent],
  template: `
    <label [for]="id">{{ label() }}</label>
    <div class="boxes" [class.invalid]="!!error()" [style.--boxes]="boxes().length">
      @for (box of boxes(); track box) {
        <span></span>
      }
      <input
        #control
        autocomplete="one-time-code"
        inputmode="numeric"
        spellcheck="false"
        [id]="id"
        [attr.aria-invalid]="!!error() || null"
        [attr.aria-describedby]="error() ? id + '-error' : null"
        [value]="value()"
        (compositionstart)="refused() && control.select()"
        (input)="take(control)"
      />
    </div>
    <app-form-message [id]="id + '-error'" [text]="error()" />
  `,
  styleUrl: './code-field.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CodeFieldComponent {
  readonly label = input.required<string>();
  readonly length = input.required<number>();
  readonly value = model('');
  readonly error = input('');

  protected readonly id = `code-${++count}`;
  /** More than usual when a longer text was filled in: nothing of it hides. */
  protected readonly boxes = computed(() => [...Array(Math.max(this.length(), this.value().length)).keys()]);
  private readonly isFull = computed(() => this.value().length >= this.length());
  /** A full field takes nothing more: what is typed behind a refused code begins another. */
  protected readonly refused = computed(() => (this.error() && this.isFull() ? this.value() : ''));
  private readonly control = viewChild.required<ElementRef<HTMLInputElement>>('control');

  focus(): void {
    const control = this.control().nativeElement;
    control.focus();
    if (this.isFull()) control.setSelectionRange(control.value.length, control.value.length);
  }

  /** Not by `maxlength`: it would cut a code that is pasted with blanks before they are taken out. */
  protected take(control: HTMLInputElement): void {
    const typed = this.withoutRefused(control.value);
    const code = findCode(typed, this.length()) ?? typed.replace(/\s/g, '').slice(0, this.length());
    if (code !== control.value) control.value = code;
    this.value.set(code);
  }

  private withoutRefused(typed: string): string {
    const refused = this.refused();
    return typed.length > refused.length && typed.startsWith(refused) ? typed.slice(refused.length) : typed;
  }
}
