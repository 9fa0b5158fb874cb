import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';

/** Something to turn on or off, with its label beside it. */
@Component({
  selector: 'app-switch',
  template: `
    <label>
      <span>{{ label() }}<ng-content /></span>
      <input
        #control
        type="checkbox"
        role="switch"
        [disabled]="disabled()"
        [checked]="checked()"
        (change)="checked.set(control.checked)"
      />
    </label>
  `,
  styleUrl: './switch.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SwitchComponent {
  readonly label = input.required<string>();
  readonly checked = model(false);
  readonly disabled = input(false);
}
