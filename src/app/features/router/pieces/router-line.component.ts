import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { LineRowComponent } from '@app/customer/contacts/line-row/line-row.component';
import { injectHomeLine } from './home-line';

/** Says whose router a screen is about: the line that it was opened for. */
@Component({
  selector: 'router-line',
  imports: [LineRowComponent],
  template: `
    @if (line) {
      <line-row
        class="card"
        [number]="line.phoneNumber"
        [profile]="line.profile"
        [heading]="label()"
        [image]="image()"
      />
    }
  `,
  styles: `
    .card {
      padding: var(--space-s) var(--space-l);
      border-radius: var(--radius-l);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RouterLineComponent {
  readonly label = input('');
  readonly image = input('');
  protected readonly line = injectHomeLine();
}
