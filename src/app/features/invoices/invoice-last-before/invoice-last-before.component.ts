import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { BilledAccount } from '@app/domain/bills/billed-account';
import { FoldingCardComponent } from '@app/shell/folding-card/folding-card.component';
import { TabsComponent } from '@app/shell/tabs/tabs.component';
import { InvoicesListHistoricalComponent } from '../invoices-list-historical/invoices-list-historical.component';
import { InvoicesListTwelveComponent } from '../invoices-list-twelve/invoices-list-twelve.component';
import { InvoiceLastBeforeCmsModel } from './invoice-last-before.cms-model';

/** Folds out to the latest bills and to those of earlier years. Neither is asked for until it is looked at. */
@Component({
  selector: 'invoice-last-before',
  imports: [FoldingCardComponent, InvoicesListHistoricalComponent, InvoicesListTwelveComponent, TabsComponent],
  template: `
    <app-folding-card
      [heading]="cms.literalTextoInicial"
      [unfoldImage]="cms.urlIconArrowDown.url"
      [foldImage]="cms.urlIconArrowUp.url"
      [(open)]="unfolded"
    >
      @if (unfolded()) {
        <div class="stack">
          <app-tabs [attr.aria-label]="cms.literalTextoInicial" [tabs]="tabs" [(selected)]="tab" />
          @if (tab() === 'last') {
            <invoices-list-twelve [flat]="true" />
          } @else {
            <invoices-list-historical [flat]="true" />
          }
        </div>
      }
    </app-folding-card>
  `,
  styles: `
    .stack {
      --shadow: none;

      padding-top: 6px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvoiceLastBeforeComponent {
  private readonly account = inject(BilledAccount);
  protected readonly cms = injectCmsModule(new InvoiceLastBeforeCmsModel());
  protected readonly tabs = [
    { type: 'last', text: this.cms.literalDoceFacturas },
    { type: 'before', text: this.cms.literalFacturasAnteriores },
  ];
  protected readonly tab = signal('last');
  /** Another account folds it. */
  protected readonly unfolded = linkedSignal<string, boolean>({
    source: computed(() => this.account.id()),
    computation: (_accountId, before) => !before && this.cms.literalUnfolded,
  });
}
