import { ChangeDetectionStrategy, Component, computed, input, model, numberAttribute } from '@angular/core';
import { FormMessageComponent } from './form-message.component';

let count = 0;

/** A field of several lines. With a `maxlength` it counts what was typed: "12/200 caracteres". */
@Component({
  selector: 'app-text-area',
  imports: [FormMessageComponent],
  template: `
    <div class="frame" [class.invalid]="error()" [class.readonly]="disabled()">
      <div class="text">
        <textarea
          #control
          [id]="id"
          [rows]="rows()"
          [placeholder]="placeholder()"
          [attr.maxlength]="maxlength() || null"
          [attr.aria-invalid]="!!error() || null"
          [attr.aria-describedby]="describedBy()"
          [disabled]="disabled()"
          [value]="value()"
          (input)="value.set(control.value)"
        ></textarea>
        <label [for]="id">{{ label() }}</label>
      </div>
    </div>
    @if (maxlength()) {
      <p class="hint" [id]="id + '-counter'">{{ value().length }}/{{ maxlength() }} {{ counterUnit() }}</p>
    }
    <app-form-message [id]="id + '-error'" [text]="error()" />
  `,
  styleUrl: './field.component.css',
  styles: `
    /* A margin, not a padding: the text must not scroll beneath the label. */
    .text textarea {
      display: block;
      height: auto;
      margin-top: 1.625rem;
      padding-block: 0 12px;
      border-radius: 0;
      font-weight: 400;
      resize: none;
    }

    .hint {
      text-align: end;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TextAreaComponent {
  readonly label = input.required<string>();
  readonly value = model('');
  readonly placeholder = input('');
  /** Also as the text that editors give. Empty or 0 for no limit. */
  readonly maxlength = input(0, { transform: (limit: unknown) => numberAttribute(limit, 0) });
  readonly counterUnit = input('caracteres');
  readonly rows = input(4);
  readonly disabled = input(false);
  readonly error = input('');

  protected readonly id = `text-area-${++count}`;
  protected readonly describedBy = computed(() => {
    const ids = [this.error() && `${this.id}-error`, this.maxlength() && `${this.id}-counter`];
    return ids.filter(Boolean).join(' ') || null;
  });
}
