import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { ActiveUserProvider } from '@app/customer/active-line/active-user.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { ProductCatalogProvider } from '@app/domain/products/catalogue/product-catalog.provider';
import { MyPlanDescriptionsComponent } from '@app/domain/products/my-plan-descriptions/my-plan-descriptions.component';
import {
  PlanDescriptionFontStyle,
  PlanDescriptionModel,
  PlanDescriptionTypes,
} from '@app/domain/products/my-plan-descriptions/plan-description.model';
import { WeRecommendYouCmsModel } from './we-recommend-you.cms-model';

/** The editors' posters above the TV that the active line includes, if any. All of it leads to that line's page. */
@Component({
  selector: 'we-recommend-you',
  imports: [BlockFrameComponent, ModuleTitleComponent, MyPlanDescriptionsComponent],
  template: `
    <app-block-frame [data]="plansDescription">
      <section class="card stack">
        <module-title [title]="cms.literalTitle" />
        <button class="stack" type="button" (click)="openLink(cms.myLineUrl)">
          <span class="visually-hidden">{{ cms.myLineUrl.title }}</span>
          <span class="posters">
            @for (poster of cms.urlsMoviesImages; track $index) {
              <img alt="" [src]="poster" />
            }
          </span>
          <my-plan-descriptions
            [planDescriptions]="plansDescription.value()"
            [image]="cms.urlIcoCheck.url"
            [fontStyle]="bold"
          />
        </button>
      </section>
    </app-block-frame>
  `,
  styles: `
    button {
      align-items: stretch;
      text-align: start;
    }

    .posters {
      display: grid;
      gap: var(--space-s);
      grid-auto-columns: minmax(0, 1fr);
      grid-auto-flow: column;
    }

    img {
      width: 100%;
      border-radius: var(--radius-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WeRecommendYouComponent {
  protected readonly cms = injectCmsModule(new WeRecommendYouCmsModel());
  protected readonly openLink = injectOpenLink();
  protected readonly bold = PlanDescriptionFontStyle.BOLD;
  private readonly service = inject(ActiveUserProvider).getCustomerService();
  private readonly customer = inject(CustomerViewProvider);
  private readonly catalogue = inject(ProductCatalogProvider);

  /** The posters are worth showing without them. */
  protected readonly plansDescription = blockData(() => this.describePlan().catch(() => []));

  private async describePlan(): Promise<PlanDescriptionModel[]> {
    if (!this.service.id) return [];
    await Promise.all([this.customer.getData(), this.catalogue.getData()]);
    return this.catalogue
      .getTvPlanDescriptions(this.customer.getComponentsProductOfferingIdsByService(this.service))
      .map(({ planValue, planUnit }) => new PlanDescriptionModel(planValue, planUnit, PlanDescriptionTypes.PLAN_TV));
  }
}
