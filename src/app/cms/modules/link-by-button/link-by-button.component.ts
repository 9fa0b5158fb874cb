import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule, injectPage } from '../../block/block';
import { LinkNavigationProvider } from '../../navigation/link-navigation.provider';
import { LinkByButtonCmsModel } from './link-by-button.cms-model';

/** A link as a button. One that the editor forgot to choose shows nothing. */
@Component({
  selector: 'link-by-button',
  template: `
    @if (link.title) {
      <button class="button" type="button" (click)="redirectTo()">{{ link.title }}</button>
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
  private readonly page = injectPage();
  private readonly links = inject(LinkNavigationProvider);

  protected redirectTo(): void {
    void this.links.navigateToLinkUrl(this.link, this.page.stack).catch(() => undefined);
  }
}
