import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

@Component({
  selector: 'domq-check',
  template: `
    <label>
      <input
        #box
        type="checkbox"
        [id]="idCheck()"
        [checked]="checked()"
        [disabled]="disabled()"
        (change)="evento.emit(box.checked)"
      />
      {{ label() }}
    </label>
  `,
  styleUrl: './tickable.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DomqCheckComponent {
  readonly idCheck = input.required<string>();
  readonly label = input.required<string>();
  readonly checked = input(false);
  readonly disabled = input(false);
  readonly evento = output<boolean>();
}
