import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { IconComponent } from '@app/shell/icon/icon.component';

/** The editors' icon for a control, or the app's own where they chose none. */
@Component({
  selector: 'editor-icon',
  imports: [IconComponent],
  template: `
    @if (image().url; as address) {
      <img [src]="address" alt="" width="24" height="24" />
    } @else {
      <app-icon [src]="'assets/icon/' + fallback() + '.svg'" />
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      flex: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EditorIconComponent {
  readonly image = input.required<CmsImageModel>();
  readonly fallback = input.required<string>();
}
