import { TestBed } from '@angular/core/testing';
import { describe, expect, it, vi } from 'vitest';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { DocumentViewer } from '@app/domain/documents/document-viewer';
import { Analytics } from '@app/shell/analytics/analytics';
import { give } from '@app/shell/navigation/nav-param';
import { readText, renderBlock } from '@testing/render-block';
import { NbaModel, nbaInvoiceParam } from '../next-best-actions/nba.model';
import { EuroAmountPipe } from './euro-amount.pipe';
import { InvoiceExcessDetailComponent } from './invoice-excess-detail.component';

const record = new NbaModel({
  idCodeAccount: 'A1',
  idPreviousBill: 'P1',
  idLastBill: 'L2',
  validForIni: { startDateTime: '01/01/2024' },
  validForEnd: { endDateTime: '31/01/2024' },
});

async function render(account = 'A1') {
  const showInvoice = vi.fn();
  const block = await renderBlock(InvoiceExcessDetailComponent, {
    module: { literalHasRisen: 'Sube', literalHasGoneDown: 'Baja', literalMicroError: 'Fallo' },
    customer: { lines: [{ kind: 'mobile', number: '600111222', account }] },
    params: [give(nbaInvoiceParam, record)],
    providers: [{ provide: DocumentViewer, useValue: { showInvoice } }],
  });
  return { ...block, showInvoice };
}

async function open(billFeeDifference: string, concepts: object[] = []) {
  const block = await render();
  await block.answer({ headboard: { billFeeDifference, firstMonthNumber: '12', secondMonthNumber: '01' }, concepts });
  return { ...block, rows: () => [...block.element.querySelectorAll('tbody tr')].map(readText) };
}

describe('invoice-excess-detail', () => {
  it.each([
    ['0,40', '0,40€ Sube'],
    ['-4.10', '-4,10€ Baja'],
    ['0', '0,00€'],
    ['abc', 'abc'],
  ])('reads the difference %s', async (difference, shown) => {
    const { text } = await open(difference);
    expect(text()).toContain(`${shown} | Enero 2024: | Diciembre 2023:`);
  });

  it('orders the rows, and opens one into its concepts', async () => {
    const concepts = [{ conceptDes: 'Cuota - Móvil', subconcept: [{ conceptDes: 'Bono', conceptSecondFee: '2,00' }] }];
    const { rows, tap } = await open('1', [
      { type: 'others', firstMonthFee: '1,00' },
      { type: 'summary', concepts: [{ conceptDes: 'taxableBase10' }, { conceptDes: 'exemptTaxableBase' }] },
      { type: 'LINE', msisdn: '600111222', lineDes: 'Vuela', concepts },
      { type: 'unknown' },
    ]);
    expect(rows()).toEqual(['600 111 222 Vuela', 'Base imponible', 'Base imponible exenta', 'Otros 1,00€']);
    await tap('Vuela');
    expect(rows().slice(1, 3)).toEqual(['Cuota: Móvil', 'Bono: 2,00€']);
  });

  it.each([
    ['without any detail', { headboard: { billFeeDifference: '1,00' } }, /^1,00€.*No tenemos el detalle/],
    ['that is empty', {}, /^No tenemos el detalle/],
  ])('says so of a comparison %s', async (_case, comparison, shown) => {
    const { text, answer } = await render();
    await answer(comparison);
    expect(text()).toMatch(shown);
  });

  it('compares no bills of another account than that of the line, and keeps them for theirs', async () => {
    const { text, server } = await render('A2');
    server.expectNone(() => true);
    expect(text()).toBe('Fallo');
    expect(TestBed.inject(NavigationProvider).readSharedNavParams(nbaInvoiceParam)).toBe(record);
  });

  it('downloads the bill of the column', async () => {
    const { tap, showInvoice } = await open('1');
    await tap('Descargar Diciembre');
    expect(showInvoice).toHaveBeenCalledWith('P1', expect.anything());
    expect(TestBed.inject(Analytics).sendEventTrack).toHaveBeenCalledWith('', '', '12');
  });

  it('writes amounts without rounding them', () => {
    const written = ['12.349', '1.234,56', '15', ''].map((amount) => new EuroAmountPipe().transform(amount));
    expect(written).toEqual(['12,34€', '1.234,56€', '15', '']);
  });
});
