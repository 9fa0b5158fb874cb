import { ChangeDetectionStrategy, Component, input, linkedSignal, output } from '@angular/core';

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
        [checked]="position()"
        (change)="move(control.checked)"
      />
    </label>
  `,
  styleUrl: './switch.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SwitchComponent {
  readonly label = input.required<string>();
  readonly checked = input(false);
  readonly disabled = input(false);
  readonly checkedChange = output<boolean>();
  protected readonly position = linkedSignal(() => this.checked());

  /** For what the backend must confirm: until then it stands where the customer has moved it, and then at `checked`. */
  async stayDuring(change: Promise<unknown>): Promise<void> {
    await change;
    this.position.set(this.checked());
  }

  protected move(isOn: boolean): void {
    this.position.set(isOn);
    this.checkedChange.emit(isOn);
  }
}
