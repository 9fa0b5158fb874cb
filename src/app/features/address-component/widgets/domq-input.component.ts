import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';

@Component({
  selector: 'domq-input',
  template: `
    <div class="frame" [class.invalid]="error()" [class.readonly]="disabled()">
      <div class="text">
        <input
          #control
          class="has-example"
          autocomplete="off"
          [id]="idInput()"
          [attr.maxlength]="maxlength()"
          [attr.aria-invalid]="!!error() || null"
          [attr.aria-describedby]="error() ? idInput() + '-error' : null"
          [disabled]="disabled()"
          [value]="value()"
          (input)="value.set(control.value)"
        />
        <label [for]="idInput()">{{ label() }}</label>
      </div>
    </div>
    @if (error()) {
      <p class="hint" role="alert" [id]="idInput() + '-error'">{{ error() }}</p>
    }
  `,
  styleUrl: '../../../shell/form/field.component.css',
  styles: `
    p.hint {
      color: var(--bad);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DomqInputComponent {
  readonly idInput = input.required<string>();
  readonly label = input.required<string>();
  readonly value = model('');
  readonly maxlength = input(5);
  readonly disabled = input(false);
  readonly error = input('');
}
