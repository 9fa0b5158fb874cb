import { Bill } from './bills';
import { spanishDay } from './dates';

/** Both keep their contrast on white and on the paper's grey. */
const RISE = '#b3261e';
const FALL = '#027769';

/** The id of the next-best action that tells of a changed bill. */
const BILL_CHANGE = 1100000;

/** The previous bill and the last one. */
type BillPair = readonly [Bill, Bill];
type Cents = (bill: Bill) => number;

const sum = (items: { cents: number }[]) => items.reduce((total, { cents }) => total + cents, 0);
const euros = (cents: number) => (cents / 100).toFixed(2).replace('.', ',');
const distinct = (names: string[]) => [...new Set(names)];

function compare([first, second]: BillPair, centsOf: Cents) {
  const difference = centsOf(second) - centsOf(first);
  const color = difference > 0 ? RISE : FALL;
  return [euros(centsOf(first)), euros(centsOf(second)), euros(difference), difference ? color : ''];
}

function concept(bills: BillPair, conceptDes: string, centsOf: Cents, subconcept: object[] = []) {
  const [conceptFirstFee, conceptSecondFee, conceptFeeDifference, conceptColorDifference] = compare(bills, centsOf);
  return { conceptDes, conceptFirstFee, conceptSecondFee, conceptFeeDifference, conceptColorDifference, subconcept };
}

function entry(bills: BillPair, type: string, centsOf: Cents, concepts: object[] = []) {
  const [firstMonthFee, secondMonthFee, monthFeeDifference, colorDifference] = compare(bills, centsOf);
  return { type, firstMonthFee, secondMonthFee, monthFeeDifference, colorDifference, concepts };
}

function lineEntries(bills: BillPair) {
  const lines = bills.flatMap((bill) => bill.lines);
  return [...new Map(lines.map((line) => [line.number + line.plan, line])).values()].map(({ number, plan }) => {
    const fee: Cents = (bill) => sum(bill.lines.filter((line) => line.number === number && line.plan === plan));
    const concepts = [concept(bills, `Cuota mensual - ${plan}`, fee)];
    return { ...entry(bills, 'line', fee, concepts), msisdn: number, lineDes: plan };
  });
}

function otherCharges(bills: BillPair) {
  const all: Cents = (bill) => sum(bill.charges);
  const nameOf = ({ title, detail }: Bill['charges'][number]) => `${title} - ${detail}`;
  const parts = distinct(bills.flatMap((bill) => bill.charges.map(nameOf))).map((name) =>
    concept(bills, name, (bill) => sum(bill.charges.filter((charge) => nameOf(charge) === name))),
  );
  return parts.length
    ? [entry(bills, 'others', all, [concept(bills, 'Cargos del mes - Con impuestos', all, parts)])]
    : [];
}

export function billComparison(bills: BillPair) {
  const [previous, last] = bills;
  const total: Cents = (bill) => bill.total;
  const discount: Cents = (bill) => bill.discount;
  const base: Cents = (bill) => sum(bill.lines) + bill.discount;
  const [previousMonthBillFee, lastMonthBillFee, billFeeDifference, colorDifference] = compare(bills, total);
  const discounts = entry(bills, 'discounts', discount, [concept(bills, 'Descuento - Por tu fidelidad', discount)]);
  const taxes = [
    concept(bills, 'taxableBase21', base),
    concept(bills, 'IVA (21 %)', (bill) => bill.tax),
    concept(bills, 'subtotal', (bill) => base(bill) + bill.tax),
  ];
  return {
    headboard: {
      previousMonthBillFee,
      lastMonthBillFee,
      billFeeDifference,
      colorDifference,
      lastBillDate: spanishDay(last.end),
      firstMonthNumber: String(previous.end.getMonth() + 1),
      secondMonthNumber: String(last.end.getMonth() + 1),
    },
    concepts: [
      ...lineEntries(bills),
      ...(bills.some(discount) ? [discounts] : []),
      { type: 'summary', concepts: taxes },
      ...otherCharges(bills),
      entry(bills, 'total', total),
    ],
  };
}

/** A bill goes by the month and year of its last day, so both of its dates here are that day. */
const dated = ({ end }: Bill) => ({ startDateTime: spanishDay(end), endDateTime: spanishDay(end) });

export const billChangeAction = ([previous, last]: BillPair) => ({
  idNba: BILL_CHANGE,
  descriptionNba: 'Cambio en el importe de la factura',
  idCodeAccount: last.accountId,
  idPreviousBill: previous.id,
  idLastBill: last.id,
  valueAmountPreviousBill: previous.total / 100,
  valueAmountCurrentBill: last.total / 100,
  valueQuantityDifference: (last.total - previous.total) / 100,
  validForIni: dated(previous),
  validForEnd: dated(last),
});
