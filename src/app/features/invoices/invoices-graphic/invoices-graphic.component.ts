import { ChangeDetectionStrategy, Component, computed, input, linkedSignal, output, untracked } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { AmountPipe } from '@app/shell/format/amount.pipe';
import { IconButtonComponent } from '@app/shell/icon/icon-button.component';
import { accountBills } from '../account-bills';
import { ChartBar, NEWEST_WINDOW, VISIBLE_BARS, createChartBars, windowStartFor } from './chart-bars';
import { InvoicesGraphicCmsModel } from './invoices-graphic.cms-model';

export interface InvoiceChartClickModel {
  invoiceId: string;
  /** "Marzo_2024" */
  monthYear: string;
}

/**
 * The last twelve bills as bars, six at a time. Each bar is a real button, so keyboard and screen reader need nothing
 * of their own, and no drawing library has to be loaded.
 */
@Component({
  selector: 'invoices-graphic',
  imports: [AmountPipe, BlockFrameComponent, IconButtonComponent],
  templateUrl: './invoices-graphic.component.html',
  styleUrl: './invoices-graphic.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvoicesGraphicComponent {
  /** The bill to light; the newest without one. */
  readonly idInvoiceInput = input('');
  readonly invoiceIdOutput = output<InvoiceChartClickModel>();

  protected readonly cms = injectCmsModule(new InvoicesGraphicCmsModel());
  protected readonly bills = accountBills('never');
  private readonly bars = computed(() => createChartBars(this.bills.value()?.getLastTwelveBills() ?? []));
  /** Changes with the account, and not when the same bills are read again. */
  private readonly newestId = computed(() => this.bars().at(-1)?.invoiceId ?? '');

  protected readonly litId = linkedSignal(() => this.idInvoiceInput() || this.newestId());
  /** A tap doesn't move the window: the bar would slip from under the finger. */
  protected readonly start = linkedSignal({
    source: this.newestId,
    computation: () => untracked(() => windowStartFor(this.bars(), this.litId())),
  });
  protected readonly visibleBars = computed(() => this.bars().slice(this.start(), this.start() + VISIBLE_BARS));
  protected readonly hasLongAmounts = computed(() => this.bars().some(({ amount }) => Math.abs(amount) >= 1000));
  protected readonly newestWindow = NEWEST_WINDOW;

  protected move(step: number): void {
    this.start.update((start) => Math.min(Math.max(start + step, 0), NEWEST_WINDOW));
  }

  protected onInvoiceBarClick({ invoiceId, title }: ChartBar): void {
    this.litId.set(invoiceId);
    this.invoiceIdOutput.emit({ invoiceId, monthYear: title.replace(' ', '_') });
  }
}
