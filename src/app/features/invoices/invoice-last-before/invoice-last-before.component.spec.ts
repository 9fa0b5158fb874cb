import { TestBed } from '@angular/core/testing';
import { billJson, replyWithBills } from '@testing/bills';
import { renderBlock } from '@testing/render-block';
import { BilledAccount } from '@app/domain/bills/billed-account';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { InvoiceLastBeforeComponent } from './invoice-last-before.component';

const module = {
  literalTextoInicial: 'Todas',
  literalUnfolded: 'true',
  literalDoceFacturas: 'Últimas',
  literalFacturasAnteriores: 'Anteriores',
  literalPagada: 'Pagada',
  literalProcesoPago: 'En curso',
  literalSelectorYear: 'Año',
  literalSelectorAccount: 'Cuenta',
  literalMicroError: 'Sin datos',
  cidCmsLinkToVerFactura: '7',
  Enlaces: [{ cid: '7', url: '/factura.json', Event: { category: 'Facturas', action: 'ver', label: 'fija' } }],
};
const lines = ['A1', 'A2'].map((account, index) => ({ kind: 'mobile' as const, number: `60000000${index}`, account }));
const reply = replyWithBills({
  A1: [billJson('2024-02', -12.5, { state: 'paid' }), billJson('2024-03', 45.9, { state: 'onHold' })],
  A2: [billJson('2023-06', 7)],
});

describe('the fold-out of bills', () => {
  it('lists the latest with their state, and folds for another account', async () => {
    const { answer, text, tap, page, fixture } = await renderBlock(InvoiceLastBeforeComponent, {
      module,
      customer: { lines },
    });
    await answer(reply);
    expect(text()).toContain(
      'Febrero 2024 Pagada (01/02 al 29/02) -12,50 € Marzo 2024 En curso (01/03 al 31/03) 45,90 €',
    );
    await tap('Marzo 2024');
    expect(page.followLink.mock.calls[0][0].eventAnalytic).toMatchObject({ action: 'ver', label: 'Marzo 2024' });

    await TestBed.inject(BilledAccount).choose('A2');
    await fixture.whenStable();
    expect(text()).toBe('Todas');
  });

  it("starts the older ones at last year, and offers the other account's after a failure", async () => {
    const { answer, text, tap } = await renderBlock(InvoiceLastBeforeComponent, { module, customer: { lines } });
    const lastYear = new Date().getFullYear() - 1;
    await answer(reply);
    await tap('Anteriores');
    await answer(500);
    expect(text()).toContain(`Año ${lastYear} Cuenta A1 Sin datos`);

    const alerts = TestBed.inject(AlertProvider);
    const list = vi.spyOn(alerts, 'presentAlertWhitListOptions').mockReturnValue(undefined as never);
    vi.spyOn(alerts, 'getOptionSelected').mockReturnValue('A2');
    await tap('Cuenta');
    list.mock.calls[0][5]?.();
    await answer((request) => {
      expect(request.request.url).toContain(`billingAccount.id=A2&type=Facturas_Historico&year=${lastYear}`);
      reply(request);
    });
    expect(text()).toContain('Cuenta A2 Junio 2023 (01/06 al 30/06) 7,00 €');
  });
});
