import { TestRequest } from '@angular/common/http/testing';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { billJson, replyWithBills } from '@testing/bills';
import { renderBlock } from '@testing/render-block';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { DocumentViewer } from '@app/domain/documents/document-viewer';
import { Analytics } from '@app/shell/analytics/analytics';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { InvoiceAmountLinksComponent } from './invoice-amount-links/invoice-amount-links.component';
import { InvoiceHistogramComponent } from './invoice-histogram/invoice-histogram.component';
import { InvoiceViewComponent } from './invoice-view/invoice-view.component';

@Component({
  selector: 'app-bill-page',
  imports: [InvoiceAmountLinksComponent, InvoiceHistogramComponent, InvoiceViewComponent],
  template: '<invoice-view /><invoice-histogram /><invoice-amount-links />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class BillPageComponent {}

const module = {
  graphic: 'true',
  fromInvoiceChartClick: 'true',
  currencyCodeLiteral: 'EUR',
  literalTitleError: 'Sin detalle',
  literalDownload: 'PDF',
  literalSendEmail: 'Enviar',
  cidImageDownload: '1',
  cidImageSendEmail: '1',
  eventCategory: 'Facturas',
  eventAction: 'ver',
  Imagenes: [{ cid: '1', Imagen: '/icono.svg' }],
};
const bills = replyWithBills({ A1: [billJson('2024-03', 33), billJson('2024-02', 22), billJson('2024-01', 11)] });
const totals: Record<string, string> = { '2024-03': '33,00', '2024-02': '22,00', '2024-01': 'pendiente' };

function backend(request: TestRequest): void {
  const billId = /document\/(.+)\?category.name=Facturas_CSV/.exec(request.request.url)?.[1];
  if (billId) request.flush(`1\n  Total a pagar;${totals[billId] ?? '5,00'}`);
  else bills(request);
}

async function openBill(billId: string) {
  const showInvoice = vi.fn();
  const block = await renderBlock(BillPageComponent, {
    module,
    customer: { lines: [{ kind: 'mobile', number: '600111222' }] },
    params: [give(SharedNavParamKey.invoice, billId)],
    providers: [{ provide: DocumentViewer, useValue: { showInvoice } }],
  });
  await block.answer(backend);
  const litBar = () => block.element.querySelector('[aria-pressed=true]')?.getAttribute('aria-label');
  return { ...block, showInvoice, litBar };
}

describe("a bill's page", () => {
  it('opens on the bill that it was given, and turns with the chart', async () => {
    const { text, tap, answer, litBar, showInvoice } = await openBill('2024-02');
    const { sendEventTrack } = TestBed.inject(Analytics);
    expect(text()).toMatch(/^Febrero 2024 22,00 €/);
    expect(litBar()).toBe('Febrero 2024: 22,00 €');
    expect(sendEventTrack).not.toHaveBeenCalled();

    await tap('Meses siguientes');
    await tap('Marzo 2024');
    await tap('Enero 2024');
    await answer(backend);
    expect(text()).toMatch(/^Enero 2024 pendiente/);
    expect(sendEventTrack).toHaveBeenCalledExactlyOnceWith('Facturas', 'ver', 'Enero 2024');

    await tap('PDF');
    expect(showInvoice.mock.calls[0][0]).toBe('2024-01');
    await tap('Enviar');
    const given = ['invoice', 'invoiceTitle'].map((key) => TestBed.inject(NavigationProvider).readSharedNavParams(key));
    expect(given).toEqual(['2024-01', 'Enero 2024']);
  });

  it("doesn't keep the bill before when the next one fails", async () => {
    const { text, tap, answer } = await openBill('2024-02');
    await tap('Meses siguientes');
    await tap('Marzo 2024');
    await answer(500);
    expect(text()).toMatch(/^Sin detalle Reintentar/);
  });

  it('acts on a bill that is too old for the chart, and lights no other', async () => {
    const { tap, litBar, showInvoice } = await openBill('2019-05');
    await tap('PDF');
    expect([litBar(), showInvoice.mock.calls[0][0]]).toEqual([undefined, '2019-05']);
  });
});
