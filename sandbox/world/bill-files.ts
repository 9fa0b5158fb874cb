import { PdfDocument } from '../pdf';
import { Bill } from './bills';
import { Account } from './customer';
import { spanishDay } from './dates';

const amounts = new Intl.NumberFormat('de-DE', { minimumFractionDigits: 2 });
/** 1.234,50: Spanish would leave four digits without the point. */
const amount = (cents: number) => amounts.format(cents / 100 || 0);
const euros = (cents: number) => `${amount(cents)} €`;
const dotted = (date: Date) => spanishDay(date).replaceAll('/', '.');

export function billCsv(bill: Bill): string {
  return [
    '1 Resumen',
    `  Número de factura;${bill.id}`,
    `  Periodo Facturado;${dotted(bill.start)}-${dotted(bill.end)}`,
    '2 Tus líneas',
    '  Número;Servicio;Importe;Moneda',
    ...bill.lines.map(({ number, plan, cents }) => `  ${number};${plan};${amount(cents)};EUR`),
    ...(bill.discount ? [`  Descuentos en Factura;${amount(bill.discount)}`] : []),
    '22 Otros conceptos',
    ...bill.charges.flatMap(({ title, detail, cents }) => [`  ${title};${amount(cents)}`, `  ${detail};`]),
    '5 Impuestos',
    `  IVA 21 %;;;;;${amount(bill.tax)}`,
    `  Total a pagar (impuestos incluidos);;;;;${amount(bill.total)}`,
    '',
  ].join('\r\n');
}

export function billPdf(bill: Bill, { name, address }: Account): PdfDocument {
  const charges = bill.charges.map(({ title, detail, cents }) => ({
    text: `${title}. ${detail}`,
    figure: euros(cents),
  }));
  return {
    title: `Factura de ${bill.end.toLocaleDateString('es-ES', { month: 'long', year: 'numeric' })}`,
    lines: [
      name,
      `${address.streetType} ${address.streetName}, ${address.streetNr}. ${address.postCode} ${address.city}`,
      '',
      `Factura ${bill.id} de la cuenta ${bill.accountId}, emitida el ${spanishDay(bill.end)}`,
      `Periodo del ${spanishDay(bill.start)} al ${spanishDay(bill.end)}`,
      { heading: 'Tus líneas' },
      ...bill.lines.map(({ number, plan, cents }) => ({ text: `${number}   ${plan}`, figure: euros(cents) })),
      ...(bill.discount ? [{ text: 'Descuentos', figure: euros(bill.discount) }] : []),
      { text: 'IVA 21 %', figure: euros(bill.tax) },
      ...(charges.length ? [{ heading: 'Otros cargos, con impuestos' }, ...charges] : []),
      { text: 'Total a pagar', figure: euros(bill.total), strong: true },
    ],
  };
}
