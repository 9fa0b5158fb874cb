import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IconComponent } from '@app/shell/icon/icon.component';

export type RouterTone = 'good' | 'warn' | 'bad' | 'soft';

/**
 * A network, a device or a test: its picture, its name and how it is. As `<button router-row>` the whole row can be
 * tapped; with the attribute `large` it heads a card. What stands between the tags comes at the end.
 */
@Component({
  selector: 'router-row, button[router-row]',
  imports: [IconComponent],
  template: `
    <span class="picture">
      @if (image()) {
        <img [src]="image()" alt="" />
      } @else {
        <app-icon [src]="icon()" />
      }
    </span>
    <span class="texts">
      <b>{{ name() }}</b>
      @if (status() || statusImage()) {
        &ngsp;
        <span class="status" [class]="tone()">
          @if (statusImage()) {
            <img [src]="statusImage()" alt="" />
          } @else if (statusIcon()) {
            <app-icon [src]="statusIcon()" />
          }
          {{ status() }}
        </span>
      }
    </span>
    <ng-content />
    <app-icon class="onward" src="assets/icon/siguiente.svg" />
  `,
  styleUrl: './router-row.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RouterRowComponent {
  readonly name = input.required<string>();
  /** The editors' picture; without one, the app's own icon. */
  readonly image = input('');
  readonly icon = input('assets/icon/ico_device_default.svg');
  readonly status = input('');
  readonly tone = input<RouterTone>('good');
  readonly statusImage = input('');
  readonly statusIcon = input('');
}
