import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { BlockLine, injectLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { ProductOrderProvider } from '@app/domain/orders/product-order/product-order.provider';
import { ProductCatalogProvider } from '@app/domain/products/catalogue/product-catalog.provider';
import { ProductSpecificationModel } from '@app/domain/products/catalogue/product-specification.model';
import { Analytics } from '@app/shell/analytics/analytics';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { CmsProfile, literalNameOf } from '@app/shell/session/line-profile';
import { AddOnGroup } from '../lists/add-on-groups.cms-model';
import {
  AddOnRow,
  groupOf,
  offeredAddOnsParam,
  productsOfGroups,
  readCompatibleIds,
  rowOfAddOn,
  withoutContracted,
} from '../lists/offered-add-ons';
import { ListContractServicesCmsModel } from './list-contract-services.cms-model';

/** What the line can still contract: a row for each group of add-ons, and for each add-on outside the groups. */
@Component({
  selector: 'list-contract-services',
  imports: [BlockFrameComponent, CmsPillComponent],
  template: `
    <app-block-frame keepsRoom [data]="rows" [errorText]="cms.literalMicroError">
      @if (shownRows().length) {
        <section class="card rows">
          @for (row of shownRows(); track $index) {
            <module-link [cmsModuleInput]="row.link" [params]="row.params" (click)="reportTap(row)" />
          }
        </section>
      }
    </app-block-frame>
  `,
  styles: 'section { padding-block: var(--space-s); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListProductContractComponent {
  protected readonly cms = injectCmsModule(new ListContractServicesCmsModel());
  private readonly line = injectLine();
  private readonly customer = inject(CustomerViewProvider);
  private readonly catalogue = inject(ProductCatalogProvider);
  private readonly orders = inject(ProductOrderProvider);
  private readonly analytics = inject(Analytics);

  protected readonly rows = blockData(async () => (this.line ? this.getListService(this.line) : []), {
    onEntry: true,
  });
  /** While the backend is asked, all that the catalogue has for the line keeps the room. */
  private readonly expectedRows = this.line ? this.rowsOf(this.getCandidates(this.line.profile), this.line) : [];
  protected readonly shownRows = computed(() => this.rows.value() ?? this.expectedRows);

  protected reportTap({ title }: AddOnRow): void {
    const label = `${literalNameOf(this.line?.profile ?? CmsProfile.DEFAULT)}:${title}`;
    this.analytics.sendEventTrack('contrata', 'contratarMasServicios', label);
  }

  private async getListService(line: BlockLine): Promise<AddOnRow[]> {
    const [compatibleIds] = await Promise.all([
      readCompatibleIds(this.orders, line.phoneNumber),
      this.customer.getData(),
      this.catalogue.getData(),
    ]);
    const ids = [...compatibleIds, ...this.cms.alwaysCompatibleIds];
    const compatible = this.getCandidates(line.profile).filter(({ id }) => ids.includes(id));
    return this.rowsOf(compatible, line);
  }

  private rowsOf(products: ProductSpecificationModel[], line: BlockLine): AddOnRow[] {
    const offered = withoutContracted(
      products,
      this.customer.getComponentsProductOfferingIdsByService(line.service),
      this.cms.alternatives,
    );
    const entries = new Set(offered.map((product) => this.cms.findGroup(groupOf(product)) ?? product));
    return [...entries].map((entry) =>
      'agrupation' in entry ? this.rowOfGroup(entry, offered, line) : rowOfAddOn(entry, this.cms),
    );
  }

  /** The passes for the United Kingdom come first, while the catalogue sells them. */
  private getCandidates(profile: CmsProfile): ProductSpecificationModel[] {
    const { cms, catalogue } = this;
    const listed = cms.productIdsFor(profile).map((id) => catalogue.getProductByProductSpecificationId(id));
    return [
      ...listed.filter(({ id, wzqContractible }) => cms.ukIds.includes(id) && wzqContractible === 'SI'),
      ...listed.filter(({ id }) => id && !cms.ukIds.includes(id)),
      ...productsOfGroups(catalogue, cms, profile),
    ];
  }

  private rowOfGroup(group: AddOnGroup, lista: ProductSpecificationModel[], { service }: BlockLine): AddOnRow {
    const { agrupation: select, title, subtitle } = group;
    const link = this.cms.cmsLinkAgrupacion;
    return {
      title,
      link: link.with(link.title ? {} : { title, subtitle }),
      params: [
        give(offeredAddOnsParam, { serviceId: service.id, lista, alternatives: this.cms.alternatives, select }),
        give(SharedNavParamKey.nameComercialContractedProduct, title),
      ],
    };
  }
}
