/*
 * Feeds small CSV files, written as lists of lines, to mapCsvData and checks the resulting bill or
 * that it throws.
 */
import { mapCsvData } from './map-csv-data';

/**
 * The two spaces in front belong to it: they mark a line of data, and the reader compares the name
 * with them.
 */
const REMAINING = '  Resto conceptos asociados a la línea/s;3,00';
const read = (lines: string[], billDate = new Date(2024, 2, 1)) => mapCsvData(lines.join('\r\n'), billDate);

describe("a bill's CSV file", () => {
  it('gives period, lines, discounts, other concepts, taxes and the total that comes last', () => {
    const bill = read([
      '1 Resumen',
      '  Periodo Facturado;15.12.2023-14.01.2024',
      '  Total a pagar;1,00',
      '2',
      '  Número;Servicio;Importe;Moneda',
      '  600111222;Tarifa Vuela;12,40;EUR',
      '  ;Sin número;1,00;EUR',
      '  912345678;Fijo;2.000,00;EUR',
      '  Descuentos en Factura;-1.234,50',
      '  Subtotal;9,99',
      '  Descuentos en Factura;-2,50',
      '22',
      '  Móvil a plazos;15,00',
      '  plazo 9 de 24;',
      '  Nada;0',
      '  Regalo;0,00',
      '5',
      '  IVA 21%;;;;;7,99',
      '  IGIC;;;;;',
      '  Total a pagar (con impuestos);;;;;798,39',
      '',
      '  Total a pagar;;;;;5,00',
    ]);
    // The discounts add up to -1.234,50 - 2,50 = -1237. The total of 798,39 replaces the 1,00 of
    // the summary, while the 5,00 is ignored because the empty line has ended the section. "Nada"
    // is dropped for its "0", but "0,00" is another text and stays.
    expect(bill).toEqual({
      periodBill: 'del 15 de Dic al 14 de Ene',
      total: '798,39',
      discount: -1237,
      cancelInvoiceCost: '0',
      services: [
        { line: '600111222', plan: 'Tarifa Vuela', acount: '12,40', type: 'mobile' },
        { line: '912345678', plan: 'Fijo', acount: '2.000,00', type: 'fixed' },
      ],
      otherConcepts: [
        { title: 'Móvil a plazos', subtitle: ['plazo 9 de 24'], acount: '15,00' },
        { title: 'Regalo', subtitle: [], acount: '0,00' },
      ],
      tax: [{ tax: 'IVA 21%', amount: '7,99' }],
    });
  });

  // The limit is midnight at the start of 5 August, so the evening before still follows the old
  // way.
  it.each([
    ['4 August 2019', new Date(2019, 7, 4, 18), '3,00', 0],
    ['5 August 2019', new Date(2019, 7, 5), '0', 1],
  ])('of %s tells the remaining charges in its own way', (_, billDate, returnFee, concepts) => {
    const bill = read(['2', REMAINING, '  Descuentos en Factura;-5,00'], billDate);
    expect([bill.cancelInvoiceCost, bill.otherConcepts.length, bill.discount]).toEqual([returnFee, concepts, -5]);
    expect(bill.total).toBe('-');
  });

  it('takes the discounts from the summary where the lines have none', () => {
    const summary = ['1', '  Descuentos en Factura;-5,00', '2'];
    expect(read(summary).discount).toBe(-5);
    // The summary is only a fallback: the result is -2, not -7.
    expect(read([...summary, '  Descuentos en Factura;-2,00']).discount).toBe(-2);
  });

  // The first two hold no data at all. The second line of the error page even begins with a 5 and
  // passes for the header of a section, but nothing follows it.
  it.each([
    ['nothing', ['']],
    ['an error page', ['<html>', '500 Internal error</html>']],
    ['a description before any concept', ['1', '  Total a pagar;1,00', '22', '  suelta;']],
    ['a period without an end', ['1', '  Periodo Facturado;01.03.2019']],
  ])('is no bill when it holds %s', (_, lines) => {
    expect(() => read(lines)).toThrow();
  });
});
