import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '../../block/block';
import { injectOpenLink } from '../../navigation/open-link';
import { LinkByButtonCmsModel } from './link-by-button.cms-model';

/** A link as a button. One that the editor forgot to choose shows nothing. */
@Component({
  selector: 'link-by-button',
  template: `
    @if (link.title) {
      <button class="button" type="button" (click)="openLink(link)">{{ link.title }}</button>
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class linkByButtonComponent {
  protected readonly link = injectCmsModule(new LinkByButtonCmsModel()).urlLinkButton;
  protected readonly openLink = injectOpenLink();
}
