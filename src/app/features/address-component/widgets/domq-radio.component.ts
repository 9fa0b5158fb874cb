import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

@Component({
  selector: 'domq-radio',
  template: `
    <label>
      <input
        type="radio"
        [id]="name() + value()"
        [name]="name()"
        [value]="value()"
        [checked]="check()"
        (change)="evento.emit(value())"
      />
      {{ label() }}
    </label>
  `,
  styleUrl: './tickable.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DomqRadioComponent {
  readonly name = input.required<string>();
  readonly value = input.required<string>();
  readonly label = input.required<string>();
  readonly check = input(false);
  /** Its value, when it is chosen. */
  readonly evento = output<string>();
}
