import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

let count = 0;

/** Two answers side by side that weigh the same, so that neither is the suggested one. */
@Component({
  selector: 'app-yes-no',
  template: `
    @for (option of [true, false]; track option) {
      <label>
        <input type="radio" [name]="name" [checked]="answer() === option" (change)="answered.emit(option)" />
        {{ option ? yes() : no() }}
      </label>
    }
  `,
  styles: `
    :host {
      display: grid;
      max-width: 420px;
      gap: var(--space-s);
      grid-template-columns: 1fr 1fr;
    }

    label {
      display: flex;
      min-height: 48px;
      align-items: center;
      gap: 10px;
      padding-inline: var(--space-m);
      border-radius: var(--radius-m);
      box-shadow: inset 0 0 0 1.5px var(--line);
      font-weight: 600;
      cursor: pointer;
    }

    label:has(:checked) {
      box-shadow: inset 0 0 0 1.5px var(--ink);
    }

    input {
      width: 20px;
      height: 20px;
      flex: none;
      margin: 0;
      accent-color: var(--brand);
    }
  `,
  host: { role: 'radiogroup' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class YesNoComponent {
  readonly yes = input.required<string>();
  readonly no = input.required<string>();
  readonly answer = input<boolean>();
  readonly answered = output<boolean>();
  protected readonly name = `yes-no-${++count}`;
}
