import { ChangeDetectionStrategy, Component, DestroyRef, computed, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { MissingPartComponent } from '@app/cms/block/missing-part.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { BlockLine, injectLine } from '@app/customer/active-line/block-line';
import { LineRowComponent } from '@app/customer/contacts/line-row/line-row.component';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { ProductOrderProvider } from '@app/domain/orders/product-order/product-order.provider';
import { injectChange } from '@app/shell/change/change';
import { answerOf, tryFewAtATime } from '@app/shell/few-at-a-time';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { LoadingProvider } from '@app/shell/overlays/loading.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { within } from '@app/shell/within';
import { ContractCancelSingleProductComponent } from '../contract-cancel-single-product/contract-cancel-single-product.component';
import { AddOnCardComponent } from '../contracting/add-on-card.component';
import { AddOnContract, ContractProductInfo, OrderedLine } from '../contracting/add-on-contract';
import { WithdrawalTickComponent } from '../contracting/withdrawal-tick.component';
import { readCompatibleIds } from '../lists/offered-add-ons';
import { ContractProductAllLinesCmsModel } from './contract-product-all-lines.cms-model';
import { summaryOf } from './order-summary';

/** A line that takes longer to answer is left out, so that it doesn't cost the customer the others. */
const COMPATIBILITY_TIMEOUT = 30000;

interface OfferedLines {
  /** The page's own line, and those of its kind that may have the add-on and don't yet. */
  readonly offered: OrderedLine[];
  /** The numbers of those that may or may not. */
  readonly unknown: string[];
}

/** Contracts an add-on for as many of the customer's mobiles, or landlines, as they tick. */
@Component({
  selector: 'contract-product-all-lines',
  imports: [
    AddOnCardComponent,
    BlockFrameComponent,
    ContractCancelSingleProductComponent,
    LineRowComponent,
    MissingPartComponent,
    ModuleTitleComponent,
    PhoneNumberPipe,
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
  private readonly life = inject(DestroyRef);

  /** Only mobiles and landlines have others of their kind to order for. */
  protected readonly line = this.addOn.line && injectLine(CmsProfile.MOBILE, CmsProfile.LANDLINE);
  protected readonly progress = signal('');
  protected readonly lines = blockData(async () => this.line && this.findLines(this.line), { isLong: true });
  protected readonly offered = computed(() => this.lines.value()?.offered ?? []);
  private readonly tickedNumbers = signal<ReadonlySet<string>>(new Set());
  /** A single line is no choice. */
  protected readonly ticked = computed(() =>
    this.offered().length === 1
      ? this.offered()
      : this.offered().filter(({ phoneNumber }) => this.tickedNumbers().has(phoneNumber)),
  );
  protected readonly checked = signal(false);
  protected readonly isDisabled = computed(() => !this.checked() || !this.ticked().length || this.change.locked());

  protected toggle({ phoneNumber }: OrderedLine): void {
    const ticked = new Set(this.tickedNumbers());
    if (!ticked.delete(phoneNumber)) ticked.add(phoneNumber);
    this.tickedNumbers.set(ticked);
  }

  protected onSelectedAll(): void {
    this.tickedNumbers.set(new Set(this.offered().map(({ phoneNumber }) => phoneNumber)));
  }

  protected async contract(product: ContractProductInfo): Promise<void> {
    const lines = this.ticked();
    const orderFor = (line: OrderedLine) => this.addOn.contract(product, line);
    const { literalSpinnerContract: waitText } = this.cms;
    const showProgress = (done: number) => this.loading.say(`${waitText}: ${done} de ${lines.length}`);
    const wasSent = await this.change.run({
      send: async (isCutOff) => {
        await this.addOn.hearWhoHasIt(isCutOff);
        return tryFewAtATime(lines, orderFor, lines.length > 1 ? showProgress : undefined, isCutOff);
      },
      waitText,
      sentBefore: this.addOn.isInDoubt('ALTA', ...lines),
      done: (attempts) => summaryOf(lines, attempts, this.cms),
    });
    if (wasSent) await this.close();
  }

  private async findLines(own: BlockLine): Promise<OfferedLines> {
    const { customer, addOn } = this;
    await customer.getData();
    // The page goes by what was read first, when its lines are asked again.
    if (addOn.product.value()?.status ?? addOn.isHeldBy(own.service)) return { offered: [], unknown: [] };
    const isMobile = own.profile === CmsProfile.MOBILE;
    const others = (isMobile ? customer.getAppMobileLineServices() : customer.getAppLandLineServices())
      .filter((service) => !addOn.isHeldBy(service))
      .map((service) => ({
        phoneNumber: customer.getServiceRelatedPhoneNumber(service, own.profile),
        accountId: customer.getBillingAccountId(service),
        service,
      }))
      .filter(({ phoneNumber }) => phoneNumber !== own.phoneNumber);
    const showProgress = (done: number) =>
      this.progress.set(`Mirando en qué líneas puedes: ${done} de ${others.length}`);
    const attempts = await tryFewAtATime(others, (line) => this.mayHaveIt(line), showProgress);
    const outcomes = attempts.map(answerOf);
    return {
      offered: [own, ...others.filter((_line, index) => outcomes[index])],
      unknown: others.filter((_line, index) => outcomes[index] === undefined).map(({ phoneNumber }) => phoneNumber),
    };
  }

  private async mayHaveIt({ phoneNumber }: OrderedLine): Promise<boolean> {
    // The customer has gone on to a page that needs the connections.
    if (this.life.destroyed) throw new Error('nobody waits for it');
    const ids = await within(COMPATIBILITY_TIMEOUT, readCompatibleIds(this.orders, phoneNumber));
    return ids.includes(this.addOn.idProduct);
  }
}
