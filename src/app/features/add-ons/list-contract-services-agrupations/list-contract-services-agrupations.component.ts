import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockDataAbout } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { BlockLine, injectLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { ProductCatalogProvider } from '@app/domain/products/catalogue/product-catalog.provider';
import { FoldingCardComponent } from '@app/shell/folding-card/folding-card.component';
import { numberedProfiles } from '@app/shell/session/line-profile';
import { groupKeyOf } from '../lists/add-on-groups.cms-model';
import {
  AddOnRow,
  groupNameOf,
  groupOf,
  offeredAddOnsParam,
  productsOfGroups,
  rowOfAddOn,
  withoutContracted,
} from '../lists/offered-add-ons';
import { ListContractServicesAgrupationsCmsModel } from './list-contract-services-agrupations.cms-model';

interface ContractServiceAgrupationModel {
  agrupation: string;
  title: string;
  /** Open at first. */
  unfolded: boolean;
  listServices: AddOnRow[];
}

/** The add-ons that the line can still contract, group by group. */
@Component({
  selector: 'list-contract-services-agrupations',
  imports: [BlockFrameComponent, CmsPillComponent, FoldingCardComponent, StepLostComponent],
  template: `
    @if (sections) {
      <app-block-frame
        [data]="sections"
        [errorText]="cms.literalMicroError"
        emptyText="Aquí no queda nada que añadir a esta línea."
      >
        <div class="stack">
          @for (section of sections.value(); track section.agrupation) {
            <app-folding-card
              [heading]="section.title"
              [open]="section.unfolded"
              [foldImage]="cms.urlIconMinus.url"
              [unfoldImage]="cms.urlIconPlus.url"
            >
              <div class="rows">
                @for (row of section.listServices; track $index) {
                  <module-link
                    [cmsModuleInput]="row.link"
                    [params]="row.params"
                    (click)="latestGroup = section.agrupation"
                  />
                }
              </div>
            </app-folding-card>
          }
        </div>
      </app-block-frame>
    } @else {
      <app-step-lost text="Elige una línea para ver qué puedes añadirle." />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListContractServicesAgrupations {
  protected readonly cms = injectCmsModule(new ListContractServicesAgrupationsCmsModel());
  private readonly line = injectLine(...numberedProfiles);
  private readonly handedOver = injectPageParam(offeredAddOnsParam);
  private readonly customer = inject(CustomerViewProvider);
  private readonly catalogue = inject(ProductCatalogProvider);
  /** The group of the add-on that was tapped last. */
  protected latestGroup = '';
  private openGroup = '';

  protected readonly sections = blockDataAbout(this.line, (line) => this.getListServices(line), {
    onEntry: true,
    isEmpty: (sections) => !sections.length,
  });

  private async getListServices({ service, profile }: BlockLine): Promise<ContractServiceAgrupationModel[]> {
    const { cms } = this;
    const offered = this.handedOver?.serviceId === service.id ? this.handedOver : undefined;
    await Promise.all([this.customer.getData(), offered ?? this.catalogue.getData()]);
    const products = withoutContracted(
      offered?.lista ?? productsOfGroups(this.catalogue, cms, profile),
      this.customer.getComponentsProductOfferingIdsByService(service),
      offered?.alternatives ?? [],
    );
    // What is on screen stays as the customer has folded it.
    if (!this.sections?.value()) {
      this.openGroup = this.latestGroup || (offered?.select ?? groupKeyOf(cms.groupNamesFor(profile)[0] ?? ''));
    }
    const names = new Map(products.map((product) => [groupOf(product), groupNameOf(product)]));
    names.delete('');
    return [...names].map(([agrupation, name]) => ({
      agrupation,
      title: cms.findGroup(agrupation)?.title || name,
      unfolded: agrupation === this.openGroup,
      listServices: products.filter((product) => groupOf(product) === agrupation).map((each) => rowOfAddOn(each, cms)),
    }));
  }
}
