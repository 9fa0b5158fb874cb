/*
 * Loads the plans of the chosen TV line and shows their catalogue names in a card. The line's
 * service leads to the customer's offering ids, and those lead to the plans in the catalogue. The
 * loading runs through blockData, whose state the block frame gets together with the texts for
 * waiting and errors. An event on the bus starts the loading again.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { ProductCatalogProvider } from '@app/domain/products/catalogue/product-catalog.provider';
import { MyPlanDescriptionsComponent } from '@app/domain/products/my-plan-descriptions/my-plan-descriptions.component';
import {
  PlanDescriptionFontStyle,
  PlanDescriptionModel,
  PlanDescriptionTypes,
} from '@app/domain/products/my-plan-descriptions/plan-description.model';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { injectTvLine, requireLine } from '../tv-line';
import { PackContractTamselTvCmsModel } from './pack-contract-tamsel-tv.cms-model';

/** The plans of a TV, by their names in the catalogue. */
@Component({
  selector: 'pack-contract-tamsel-tv',
  imports: [BlockFrameComponent, ModuleImageComponent, ModuleTitleComponent, MyPlanDescriptionsComponent],
  template: `
    <app-block-frame [data]="plans" [loadingText]="cms.literalSpinner" [errorText]="cms.literalMicroError">
      @if (plans.value(); as list) {
        <section class="card stack">
          <module-image [src]="cms.cmsImgGenerica.url" />
          <module-title [title]="cms.getTitle(list.length)" />
          @if (list.length) {
            <my-plan-descriptions [planDescriptions]="list" [fontStyle]="fontStyle.MEDIUM" />
          } @else {
            <p>{{ cms.literalNoData }}</p>
          }
        </section>
      }
    </app-block-frame>
  `,
  styles: `
    :host {
      --waiting-height: 166px;
    }

    .card > my-plan-descriptions {
      font-size: var(--text-m);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PackContractTamselTvComponent {
  protected readonly cms = injectCmsModule(new PackContractTamselTvCmsModel());
  private readonly line = injectTvLine();
  private readonly customer = inject(CustomerViewProvider);
  private readonly catalogue = inject(ProductCatalogProvider);
  /**
   * A template sees only the members of its component, so the enum has to be one.
   */
  protected readonly fontStyle = PlanDescriptionFontStyle;
  /**
   * An empty list is still truthy, so a line without plans gets the card with literalNoData. The
   * fields that the loading uses stand above this one, so they are set whenever it starts.
   */
  protected readonly plans = blockData(() => this.getTvPlanDescriptions());

  constructor() {
    onBusEvent(AppEvents.refreshTamselTv, () => void this.plans.reload());
  }

  private async getTvPlanDescriptions(): Promise<PlanDescriptionModel[]> {
    // Whatever requireLine throws here rejects this method's promise and doesn't break the making
    // of the component.
    const { service } = requireLine(this.line);
    // The next call reads both providers without waiting, so both must have their data by then.
    // They load side by side, and if either fails, the whole list does.
    await Promise.all([this.customer.getData(), this.catalogue.getData()]);
    return this.catalogue
      .getTvPlanDescriptions(this.customer.getComponentsProductOfferingIdsByService(service))
      .map(({ planValue, planUnit }) => new PlanDescriptionModel(planValue, planUnit, PlanDescriptionTypes.PLAN_TV));
  }
}
