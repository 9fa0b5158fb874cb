import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { IconComponent } from '@app/shell/icon/icon.component';

/** The picture of a link in a menu: the editor's own, else one of the app's icons. */
@Component({
  selector: 'link-icon',
  imports: [IconComponent],
  template: `
    @if (link().urlCmsImage) {
      <img [src]="link().urlCmsImage" alt="" />
    } @else {
      <app-icon [src]="link().localImagePath" />
    }
  `,
  styles: `
    :host {
      display: block;
      width: 24px;
      height: 24px;
    }

    img {
      display: block;
      width: 100%;
      height: 100%;
      object-fit: contain;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LinkIconComponent {
  readonly link = input.required<CmsLinkModel>();
}
