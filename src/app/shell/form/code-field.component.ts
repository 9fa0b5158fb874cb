import { ChangeDetectionStrategy, Component, ElementRef, computed, input, model, viewChild } from '@angular/core';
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
  private readonly control = viewChild.required<ElementRef<HTMLInputElement>>('control');

  /** A full field takes nothing more: a refused code is typed anew. */
  focus(): void {
    this.control().nativeElement.focus();
    if (this.value().length >= this.length()) this.control().nativeElement.select();
  }

  /** Not by `maxlength`: it would cut a code that is pasted with blanks before they are taken out. */
  protected take(control: HTMLInputElement): void {
    const code = control.value.replace(/\s/g, '').slice(0, this.length());
    if (code !== control.value) control.value = code;
    this.value.set(code);
  }
}
