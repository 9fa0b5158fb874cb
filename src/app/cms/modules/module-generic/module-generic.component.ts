import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { LinkNavigationProvider } from '../../navigation/link-navigation.provider';
import { CmsLinkModel } from '../../models/cms-link.model';
import { injectCmsModule, injectPage } from '../../block/block';
import { ModuleBodyHtmlComponent } from '../module-body-html/module-body-html.component';
import { ModuleImageComponent } from '../module-image/module-image.component';
import { CmsPillComponent } from '../module-link/cms-pill.component';
import { ModuleTitleComponent } from '../module-title/module-title.component';
import { ModuleGenericModel } from './module-generic.cms-model';

/** Title, text, pictures and links, in the older or the newer layout. */
@Component({
  selector: 'module-generic',
  imports: [ModuleTitleComponent, ModuleBodyHtmlComponent, ModuleImageComponent, CmsPillComponent],
  templateUrl: './module-generic.component.html',
  styleUrl: './module-generic.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleGenericComponent {
  protected readonly module = injectCmsModule(new ModuleGenericModel());
  private readonly page = injectPage();
  private readonly links = inject(LinkNavigationProvider);

  protected goTo(link: CmsLinkModel): void {
    void this.links.navigateToLinkUrl(link, this.page.stack).catch(() => undefined);
  }
}
