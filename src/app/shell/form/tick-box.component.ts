import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import { FormMessageComponent } from './form-message.component';

let count = 0;

/** A box to tick, named by what stands between its tags. */
@Component({
  selector: 'app-tick-box',
  imports: [FormMessageComponent],
  template: `
    <label>
      <input
        #control
        type="checkbox"
        [attr.aria-invalid]="!!error() || null"
        [attr.aria-describedby]="error() ? errorId : null"
        [disabled]="disabled()"
        [checked]="checked()"
        (change)="checked.set(control.checked)"
      />
      <span><ng-content /></span>
    </label>
    <app-form-message [id]="errorId" [text]="error()" />
  `,
  styles: `
    :host {
      display: block;
    }

    label {
      display: flex;
      gap: 12px;
      padding-block: 11px;
      font-size: var(--text-s);
      line-height: 1.375rem;
      cursor: pointer;
    }

    label:has(:disabled) {
      color: var(--ink-soft);
      cursor: default;
    }

    input {
      width: 22px;
      height: 22px;
      flex: none;
      margin: 0;
      accent-color: var(--brand);
      cursor: inherit;
    }

    span {
      min-width: 0;
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TickBoxComponent {
  readonly checked = model(false);
  readonly disabled = input(false);
  readonly error = input('');

  protected readonly errorId = `tick-box-${++count}-error`;
}
