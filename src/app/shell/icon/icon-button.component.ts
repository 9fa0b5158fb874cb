import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IconComponent } from './icon.component';

/** A button that is only an icon. Say in `aria-label` what it does. */
@Component({
  selector: 'button[app-icon-button]',
  imports: [IconComponent],
  template: `<app-icon [src]="icon()" />`,
  host: { class: 'icon-button', type: 'button' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IconButtonComponent {
  /** Path of one of the app's own icons. */
  readonly icon = input.required<string>();
}
