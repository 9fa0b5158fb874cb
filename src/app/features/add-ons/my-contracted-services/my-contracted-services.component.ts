import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { MissingPartComponent } from '@app/cms/block/missing-part.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { BlockLine, injectLine } from '@app/customer/active-line/block-line';
import { CustomerViewDataProvider } from '@app/customer/customer-view/customer-view.data-provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { LineDevicesProvider } from '@app/domain/insurance/line-devices.provider';
import { ProductCatalogProvider } from '@app/domain/products/catalogue/product-catalog.provider';
import { MyContractedServicesItemComponent } from './my-contracted-services-item.component';
import {
  MyContractedServicesItemViewModel,
  itemOfInsurance,
  itemOfProduct,
} from './my-contracted-services-item.view-model';
import { MyContractedServicesCmsModel } from './my-contracted-services.cms-model';

/** What the line has beyond its plan: insured devices and add-ons. */
@Component({
  selector: 'my-contracted-services',
  imports: [BlockFrameComponent, MissingPartComponent, ModuleTitleComponent, MyContractedServicesItemComponent],
  template: `
    @if (line) {
      <app-block-frame [data]="items" errorText="No hemos podido cargar tus servicios contratados.">
        <section class="card list">
          <module-title [title]="cms.title" />
          <ul class="rows">
            @for (item of items.value(); track $index) {
              <li><my-contracted-services-item [item]="item" [icon]="cms.urlIconInfo.url" /></li>
            } @empty {
              @if (!lacksInsurances()) {
                <li class="soft">{{ cms.unavailable }}</li>
              }
            }
          </ul>
          @if (lacksInsurances()) {
            <app-missing-part [data]="items">No hemos podido cargar tus seguros.</app-missing-part>
          }
        </section>
      </app-block-frame>
    }
  `,
  styles: `
    :host {
      --waiting-height: 104px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyContractedServicesComponent {
  protected readonly cms = injectCmsModule(new MyContractedServicesCmsModel());
  protected readonly line = injectLine();
  private readonly customer = inject(CustomerViewProvider);
  private readonly customerView = inject(CustomerViewDataProvider);
  private readonly catalogue = inject(ProductCatalogProvider);
  private readonly devices = inject(LineDevicesProvider);

  /** Few lines have an insured device: the add-ons don't wait for that answer, and the page keeps still. */
  private readonly known = this.line && this.addOnsOf(this.line);
  protected readonly items = blockData(async () => this.line && this.getContractService(this.line), {
    onEntry: true,
    known: this.known?.length ? this.known : undefined,
  });

  protected readonly lacksInsurances = signal(false);

  private async getContractService(line: BlockLine): Promise<MyContractedServicesItemViewModel[]> {
    const [insurances] = await Promise.all([
      this.devices.getInsurances(line.phoneNumber).catch(() => undefined),
      this.customer.getData(),
      this.catalogue.getData(),
    ]);
    this.lacksInsurances.set(!insurances);
    const isSuspended = this.customerView
      .getRootSessionModel()
      .customer.customerCharacteristic.getAllCharacteristics()
      .some(({ value }) => this.cms.blocksPayments(value));
    return [
      ...(insurances ?? []).flatMap((each) => itemOfInsurance(each, isSuspended, this.cms) ?? []),
      ...this.addOnsOf(line),
    ];
  }

  private addOnsOf({ service }: BlockLine): MyContractedServicesItemViewModel[] {
    const { catalogue } = this;
    const components = this.customer.getComponentsByService(service);
    const startDates = new Map(components.map(({ productOffering, startDate }) => [productOffering.id, startDate]));
    const visibleIds = catalogue.getIdProductVisibles([...startDates.keys()]);
    return [...startDates]
      .filter(([id]) => visibleIds.includes(id))
      .map(([id, since]) =>
        itemOfProduct(
          catalogue.getProductByProductSpecificationId(id),
          since,
          catalogue.isDisableProduct(id),
          this.cms,
        ),
      )
      .filter(({ title }) => title);
  }
}
