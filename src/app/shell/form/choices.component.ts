import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';

export interface Choice {
  value: string;
  label: string;
}

let count = 0;

/** One thing to choose out of a few. */
@Component({
  selector: 'app-choices',
  template: `
    <fieldset>
      <legend class="visually-hidden">{{ legend() }}</legend>
      @for (choice of choices(); track choice.value) {
        <label>
          <input
            type="radio"
            [name]="name"
            [value]="choice.value"
            [checked]="choice.value === value()"
            (change)="value.set(choice.value)"
          />
          {{ choice.label }}
        </label>
      }
    </fieldset>
  `,
  styleUrl: './choices.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChoicesComponent {
  /** What there is to choose, for screen readers. */
  readonly legend = input.required<string>();
  readonly choices = input.required<readonly Choice[]>();
  readonly value = model('');

  protected readonly name = `choices-${++count}`;
}
