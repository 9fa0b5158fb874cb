import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IconComponent } from './icon.component';

/** A button that is only an icon. Say in `aria-label` what it does. */
@Component({
  selector: 'button[app-icon-button]',
  imports: [IconComponent],
  template: `<app-icon [src]="icon()" />`,
  styles: `
    :host {
      display: grid;
      width: var(--tap);
      height: var(--tap);
      flex: none;
      padding: 0;
      border: 0;
      border-radius: 50%;
      background: transparent;
      color: inherit;
      cursor: pointer;
      place-items: center;
    }

    @media (hover: hover) {
      :host(:hover) {
        background: color-mix(in srgb, currentcolor 10%, transparent);
      }
    }
  `,
  host: { type: 'button' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IconButtonComponent {
  /** Path of one of the app's own icons. */
  readonly icon = input.required<string>();
}
