/*
 * Shows a CMS module as a card, or nothing at all if it has no title, text, picture or link. The
 * module is read into a generic model when the component is made, and the template goes by that
 * model and its list of links. The title and the text have conditions of their own, while the
 * picture's component is there in every card, even with an empty address.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleGenericModel } from '@app/cms/modules/module-generic/module-generic.cms-model';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';

/** A card of the editors on the TV's pages: title, text, picture and links, each if it is there. */
@Component({
  selector: 'manage-tamsel-tv',
  imports: [CmsPillComponent, ModuleBodyHtmlComponent, ModuleImageComponent, ModuleTitleComponent],
  template: `
    @if (cms.title || cms.htmlBody || cms.imageRelativeUrl || links.length) {
      <section class="card stack">
        @if (cms.title) {
          <module-title [title]="cms.title" />
        }
        @if (cms.htmlBody) {
          <module-body-html [htmlBody]="cms.htmlBody" />
        }
        <module-image [src]="cms.imageRelativeUrl" />
        @for (link of links; track $index) {
          <module-link [cmsModuleInput]="link" />
        }
      </section>
    }
  `,
  styles: `
    module-link {
      margin-block: calc(-1 * var(--space-s));
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ManageTamselTvComponent {
  protected readonly cms = injectCmsModule(new ModuleGenericModel());
  /**
   * Read once, and after cms, because field initialisers run in the order they are written.
   */
  protected readonly links = this.cms.links.getAll();
}
