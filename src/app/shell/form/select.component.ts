import { ChangeDetectionStrategy, Component, computed, input, model } from '@angular/core';
import { IconComponent } from '../icon/icon.component';
import { FormMessageComponent } from './form-message.component';

export interface SelectOption {
  value: string;
  label: string;
  disabled?: boolean;
}

let count = 0;

/** One thing to choose out of many, in the system's own list. */
@Component({
  selector: 'app-select',
  imports: [FormMessageComponent, IconComponent],
  template: `
    <div class="frame" [class.invalid]="error()" [class.readonly]="disabled()">
      <div class="text">
        <select
          #control
          [id]="id"
          [class.empty]="!hasChoice()"
          [attr.aria-invalid]="!!error() || null"
          [attr.aria-describedby]="error() ? id + '-error' : null"
          [disabled]="disabled()"
          (change)="value.set(control.value)"
        >
          <!-- Without it the browser would show the first option as chosen. -->
          @if (!hasChoice()) {
            <option value="" disabled [selected]="true">{{ placeholder() }}</option>
          }
          @for (option of options(); track option.value) {
            <option [value]="option.value" [disabled]="option.disabled" [selected]="option.value === value()">
              {{ option.label }}
            </option>
          }
        </select>
        <label [for]="id">{{ label() }}</label>
        <app-icon src="assets/icon/chevron-down.svg" />
      </div>
    </div>
    <app-form-message [id]="id + '-error'" [text]="error()" />
  `,
  styleUrl: './field.component.css',
  styles: `
    .text select {
      padding-right: 40px;
      appearance: none;
      cursor: pointer;
      text-overflow: ellipsis;
    }

    .text select.empty {
      color: var(--ink-soft);
      font-weight: 400;
    }

    app-icon {
      position: absolute;
      top: calc(50% - 12px);
      right: 8px;
      pointer-events: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectComponent {
  readonly label = input.required<string>();
  readonly options = input.required<readonly SelectOption[]>();
  readonly value = model('');
  /** Shown while the value is none of the options. */
  readonly placeholder = input('Elige una opción');
  readonly disabled = input(false);
  readonly error = input('');

  protected readonly id = `select-${++count}`;
  protected readonly hasChoice = computed(() => this.options().some(({ value }) => value === this.value()));
}
