import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output, signal } from '@angular/core';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { SplitDashPipe } from '@app/shell/format/split-dash.pipe';
import { IconButtonComponent } from '@app/shell/icon/icon-button.component';
import { IconComponent } from '@app/shell/icon/icon.component';
import { BillComparisonLineModel } from '../comparison/customer-bills-comparison.model';
import { ComparedAmountComponent } from './compared-amount.component';
import { InvoiceExcessDetailCmsModel } from './invoice-excess-detail.cms-model';
import { ComparedBill, InvoiceExcessDetailViewModel } from './invoice-excess-detail.view-model';

/** Both bills side by side: lines and charges that open into their concepts, the taxes, the total, the PDFs. */
@Component({
  selector: 'app-comparison-table',
  imports: [
    ComparedAmountComponent,
    IconButtonComponent,
    IconComponent,
    NgTemplateOutlet,
    PhoneNumberPipe,
    SplitDashPipe,
  ],
  templateUrl: './comparison-table.component.html',
  styleUrl: './comparison-table.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ComparisonTableComponent {
  readonly cms = input.required<InvoiceExcessDetailCmsModel>();
  readonly view = input.required<InvoiceExcessDetailViewModel>();
  readonly downloadPdf = output<ComparedBill>();

  protected readonly rows = computed(() => {
    const { comparison } = this.view();
    const entryRow = (entry: BillComparisonLineModel) => this.rowOf(entry);
    const summary = comparison.filterType('summary').at(0)?.concepts ?? [];
    return [
      ...comparison.filterType('line', 'restConcepts', 'discounts').map(entryRow),
      ...summary.map((fees) => ({ fees, msisdn: '', name: this.cms().getLiteralBy(fees.conceptDes), concepts: [] })),
      ...comparison.filterType('others').map(entryRow),
    ];
  });
  protected readonly total = computed(() => this.view().comparison.filterType('total').at(0));
  protected readonly openRows = signal<readonly number[]>([]);

  protected changeState(row: number): void {
    this.openRows.update((open) => (open.includes(row) ? open.filter((other) => other !== row) : [...open, row]));
  }

  private rowOf(entry: BillComparisonLineModel) {
    return {
      fees: entry,
      msisdn: entry.msisdn,
      name: entry.type.toLowerCase() === 'line' ? entry.lineDes : this.cms().getLiteralBy(entry.type),
      concepts: entry.concepts.flatMap((concept) => [
        { concept, isPart: false },
        ...concept.subconcepts.map((part) => ({ concept: part, isPart: true })),
      ]),
    };
  }
}
