import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '../../block/block';
import { injectOpenLink } from '../../navigation/open-link';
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
  protected readonly openLink = injectOpenLink();
}
