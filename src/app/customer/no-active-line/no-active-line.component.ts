/*
 * Shows a card with title, text and picture from the CMS, but only if the customer view lists no
 * services; otherwise it renders nothing. It loads no customer data itself and has no waiting or
 * error state, so it relies on the customer view being filled before it is made. The picture is
 * left out when the CMS gives it no address.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { CustomerViewProvider } from '../customer-view/customer-view.provider';
import { NoActiveLineCmsModel } from './no-active-line.cms-model';

/** Says to a customer without lines why a page has nothing to show. */
@Component({
  selector: 'no-active-line',
  imports: [ModuleBodyHtmlComponent, ModuleTitleComponent],
  template: `
    @if (!hasServices) {
      <section class="card">
        <module-title [title]="cms.literalTitleNoServices" cssClass="title-divider-no-background" />
        <module-body-html [htmlBody]="cms.literalText" />
        @if (cms.imagenSinServicios.url) {
          <img [src]="cms.imagenSinServicios.url" [alt]="cms.imagenSinServicios.alternativeText" />
        }
      </section>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    .card {
      display: grid;
      gap: var(--space-m);
      text-align: center;
    }

    /* Keeps its place while it loads. */
    img {
      width: 100%;
      height: 180px;
      object-fit: contain;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoActiveLineComponent {
  protected readonly cms = injectCmsModule(new NoActiveLineCmsModel());
  /**
   * Counted once and not a signal: lines that arrive later do not hide a card that already stands.
   */
  protected readonly hasServices = inject(CustomerViewProvider).getAppServices().length > 0;
}
