import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { BlockLine } from '@app/customer/active-line/block-line';
import { LineRowComponent } from '@app/customer/contacts/line-row/line-row.component';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { ProductOrderStateQuery } from '@app/domain/orders/product-order/product-order-get.data-provider';
import { ProductOrderProvider } from '@app/domain/orders/product-order/product-order.provider';
import { injectChange } from '@app/shell/change/change';
import { fewAtATime } from '@app/shell/few-at-a-time';
import { LoadingProvider } from '@app/shell/overlays/loading.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { within } from '@app/shell/within';
import { ContractCancelSingleProductComponent } from '../contract-cancel-single-product/contract-cancel-single-product.component';
import { AddOnCardComponent } from '../contracting/add-on-card.component';
import { AddOnContract, ContractProductInfo, OrderedLine } from '../contracting/add-on-contract';
import { WithdrawalTickComponent } from '../contracting/withdrawal-tick.component';
import { compatibleIdsOf } from '../lists/offered-add-ons';
import { ContractProductAllLinesCmsModel } from './contract-product-all-lines.cms-model';
import { LineOutcome, summaryOf } from './order-summary';

/** A line that takes longer to answer is left out, so that it doesn't cost the customer the others. */
const COMPATIBILITY_TIMEOUT = 30000;

/** Contracts an add-on for as many of the customer's mobiles, or landlines, as they tick. */
@Component({
  selector: 'contract-product-all-lines',
  imports: [
    AddOnCardComponent,
    BlockFrameComponent,
    ContractCancelSingleProductComponent,
    LineRowComponent,
    ModuleTitleComponent,
    WithdrawalTickComponent,
  ],
  providers: [AddOnContract],
  templateUrl: './contract-product-all-lines.component.html',
  styleUrl: './contract-product-all-lines.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContractProductAllLinesComponent {
  protected readonly cms = injectCmsModule(new ContractProductAllLinesCmsModel());
  protected readonly addOn = inject(AddOnContract);
  protected readonly change = injectChange({ once: true });
  private readonly customer = inject(CustomerViewProvider);
  private readonly orders = inject(ProductOrderProvider);
  private readonly loading = inject(LoadingProvider);
  private readonly close = injectClosePage();

  /** Only mobiles and landlines have others of their kind to order for. */
  protected readonly line = [CmsProfile.MOBILE, CmsProfile.LANDLINE].some((kind) => kind === this.addOn.line?.profile)
    ? this.addOn.line
    : undefined;
  protected readonly progress = signal('');
  protected readonly lines = blockData(async () => (this.line ? this.findLines(this.line) : []), { isLong: true });
  protected readonly ticked = linkedSignal<ReadonlySet<OrderedLine>>(() => {
    const lines = this.lines.value();
    return new Set(lines?.length === 1 ? lines : []);
  });
  protected readonly checked = signal(false);
  protected readonly isDisabled = computed(() => !this.checked() || !this.ticked().size || this.change.locked());

  protected toggle(line: OrderedLine): void {
    const ticked = new Set(this.ticked());
    if (!ticked.delete(line)) ticked.add(line);
    this.ticked.set(ticked);
  }

  protected onSelectedAll(): void {
    this.ticked.set(new Set(this.lines.value()));
  }

  protected async contract(product: ContractProductInfo): Promise<void> {
    const lines = (this.lines.value() ?? []).filter((line) => this.ticked().has(line));
    const orderFor = (line: OrderedLine): Promise<LineOutcome> =>
      this.addOn.order('ALTA', product, line).then(
        () => ({ phoneNumber: line.phoneNumber, isDone: true }),
        (failure: unknown) => ({ phoneNumber: line.phoneNumber, isDone: false, failure }),
      );
    const { literalSpinnerContract: waitText } = this.cms;
    const showProgress = (done: number) => this.loading.say(`${waitText}: ${done} de ${lines.length}`);
    const wasSent = await this.change.run({
      send: () => fewAtATime(lines, orderFor, lines.length > 1 ? showProgress : undefined),
      waitText,
      done: (outcomes) => summaryOf(outcomes, this.cms),
    });
    if (wasSent) await this.close();
  }

  /** The page's own line, and those of its kind that may have the add-on and don't yet. */
  private async findLines(own: BlockLine): Promise<OrderedLine[]> {
    const { customer } = this;
    const { idProduct } = this.addOn;
    await customer.getData();
    if (customer.isServiceContracted(idProduct, own.service)) return [];
    const isMobile = own.profile === CmsProfile.MOBILE;
    const others = (isMobile ? customer.getAppMobileLineServices() : customer.getAppLandLineServices())
      .filter((service) => !customer.isServiceContracted(idProduct, service))
      .map((service) => ({
        phoneNumber: customer.getServiceRelatedPhoneNumber(service, own.profile),
        accountId: customer.getBillingAccountId(service),
      }))
      .filter(({ phoneNumber }) => phoneNumber !== own.phoneNumber);
    const showProgress = (done: number) =>
      this.progress.set(`Mirando en qué líneas puedes: ${done} de ${others.length}`);
    const mayHaveIt = await fewAtATime(others, ({ phoneNumber }) => this.isCompatible(phoneNumber), showProgress);
    return [own, ...others.filter((_line, index) => mayHaveIt[index])];
  }

  private async isCompatible(phoneNumber: string): Promise<boolean> {
    const answer = this.orders.getData(ProductOrderStateQuery.BONOS_COMPATIBLES, [phoneNumber]);
    const ids = await within(COMPATIBILITY_TIMEOUT, answer).then(compatibleIdsOf, (): string[] => []);
    return ids.includes(this.addOn.idProduct);
  }
}
