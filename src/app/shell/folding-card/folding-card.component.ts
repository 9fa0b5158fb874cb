import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import { IconComponent } from '../icon/icon.component';

/**
 * A card whose head shows and hides its body. Elements marked `slot="start"` and `slot="end"` stand in the head,
 * before and after its texts.
 */
@Component({
  selector: 'app-folding-card',
  imports: [IconComponent],
  template: `
    <details #details [open]="open()" (toggle)="open.set(details.open)">
      <summary>
        <ng-content select="[slot=start]" />
        <span class="texts">
          <span class="heading">{{ heading() }}</span>
          @if (detail()) {
            <span class="detail">{{ detail() }}</span>
          }
        </span>
        <ng-content select="[slot=end]" />
        @if (open() ? foldImage() : unfoldImage(); as image) {
          <img [src]="image" alt="" />
        } @else {
          <app-icon src="assets/icon/chevron-down.svg" />
        }
      </summary>
      <div class="body"><ng-content /></div>
    </details>
  `,
  styleUrl: './folding-card.component.css',
  host: { '[class.card]': '!flat()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FoldingCardComponent {
  readonly heading = input.required<string>();
  readonly detail = input('');
  readonly open = model(false);
  /** A row within a card, in place of a card of its own. */
  readonly flat = input(false);
  /** Addresses of the editors' signs, in place of the arrow. */
  readonly unfoldImage = input('');
  readonly foldImage = input('');
}
