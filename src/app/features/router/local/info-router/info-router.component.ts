/*
 * Shows a picture and, where it is known, a name for the customer's router. The customer's data is
 * loaded first, and then the page parameter, the line's technology and the router session decide
 * between an incompatible, an ADSL and a fibre router. Apart from that, each entry to the page
 * runs the function that removes the gate.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule, onPageEntered } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { injectLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { RouterLineComponent } from '../../pieces/router-line.component';
import { NodrevoSession } from '../plugin/nodrevo-session';
import { injectRemoveGate, nodrevoAvailableParam } from '../router-pages';
import { InfoRouterCmsModel } from './info-router.cms-model';

/**
 * Compared with the technology of the line's service. Whatever else comes back is shown as fibre.
 */
const ADSL = 'FU';

/** Heads the page of a router that can't be managed at home, and keeps "back" from leading to it again. */
@Component({
  selector: 'info-router',
  imports: [BlockFrameComponent, CmsPillComponent, ModuleImageComponent, ModuleTitleComponent, RouterLineComponent],
  template: `
    <router-line [label]="cms.literalLinea" />
    <app-block-frame [data]="router">
      <section class="card stack list">
        <module-title [title]="cms.title" />
        <module-image [src]="router.value()?.image?.url" />
        @if (router.value()?.name; as name) {
          <p class="soft name">{{ name }}</p>
        }
        <module-link [cmsModuleInput]="cms.linkGenericAdvices" />
      </section>
    </app-block-frame>
    @if (cms.literalHelp) {
      <module-title [title]="cms.literalHelp" />
    }
  `,
  styleUrl: '../../pieces/router-cards.css',
  styles: `
    .name {
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InfoRouter {
  protected readonly cms = injectCmsModule(new InfoRouterCmsModel());
  private readonly nodrevoAvailable = injectPageParam(nodrevoAvailableParam);
  private readonly line = injectLine();
  private readonly customer = inject(CustomerViewProvider);
  private readonly session = inject(NodrevoSession);

  /**
   * The technology is looked up in the customer's data, so that has to be there first. When it
   * fails to load, the page still has a value: the fibre image without a name. That second
   * callback covers the loading alone, not an error thrown while describing the router.
   */
  protected readonly router = blockData(() =>
    this.customer.getData().then(
      () => this.describeRouter(),
      () => ({ name: '', image: this.cms.imgRouteFibra }),
    ),
  );

  constructor() {
    // Obtained here because injection works while the component is being constructed; the function
    // it returns can run later, at each entry.
    const removeGate = injectRemoveGate();
    onPageEntered(() => void removeGate());
  }

  private describeRouter(): { name: string; image?: CmsImageModel } {
    const { cms, line, session } = this;
    // Comes before the look at the line: without this parameter the technology doesn't matter.
    if (!this.nodrevoAvailable) return { name: '', image: session.iconRouterIncompatible };
    // Both a missing line and a technology other than ADSL end in the fibre branch, whose image
    // comes from the session and not from this module.
    return line && this.customer.getPacketTechnologyByService(line.service) === ADSL
      ? { name: cms.literalRouterADSL, image: cms.imgRouteADSL }
      : { name: cms.literalRouterFibra, image: session.switchImage() };
  }
}
