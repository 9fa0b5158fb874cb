import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { Analytics } from '@app/shell/analytics/analytics';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { InvoiceChartClickModel, InvoicesGraphicComponent } from '../invoices-graphic/invoices-graphic.component';
import { InvoicesGraphicClickCmsModel } from './invoice-graphic-click.cms-model';

/** The chart whose bars lead to their bills. */
@Component({
  selector: 'invoice-graphic-click',
  imports: [InvoicesGraphicComponent],
  template: `
    @if (cms.graphic) {
      <invoices-graphic (invoiceIdOutput)="onInvoiceChartClick($event)" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvoiceGraphicClickComponent {
  protected readonly cms = injectCmsModule(new InvoicesGraphicClickCmsModel());
  private readonly analytics = inject(Analytics);
  private readonly openLink = injectOpenLink();

  protected async onInvoiceChartClick({ invoiceId, monthYear }: InvoiceChartClickModel): Promise<void> {
    const { cmsLinkToVerFactura, eventCategory, eventAction } = this.cms;
    if (!cmsLinkToVerFactura.url) return;
    if (await this.openLink(cmsLinkToVerFactura, give(SharedNavParamKey.invoice, invoiceId)))
      this.analytics.sendEventTrack(eventCategory, eventAction, monthYear);
  }
}
