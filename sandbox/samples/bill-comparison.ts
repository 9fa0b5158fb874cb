/*
 * Builds two samples that tell of the same pair of bills: a notice of the price change, and a
 * comparison by line, tax and device. Amounts form a tree of charges in cents; groups add up their
 * parts, and compare turns a pair of fees into texts in euros, with their difference and its
 * colour. Both samples take their totals from one charge, so they agree.
 */
import * as id from '../../src/app/shell/http/resource-paths';
import { Samples, accountId, customer, lineOf, mobile, mobiles } from '../sample-ground';

const FALL = '#08a800';
const RISE = '#CD3C14';

/** In cents: what the previous bill charges, and what the last one does. Null where a bill lacks it. */
type Fees = readonly [number | null, number | null];

interface Charge {
  name: string;
  fees: Fees;
  parts: Charge[];
}

/**
 * Null prints as empty and 0 as 0,00, so a charge missing from a bill differs from a free one;
 * 1689 prints as 16,89.
 */
const euros = (cents: number | null) => (cents === null ? '' : (cents / 100).toFixed(2).replace('.', ','));

function sum(charges: Charge[]): Fees {
  // The total stays null until a part has a fee: [300, null] and [200, null] add up to [500,
  // null], not [500, 0].
  const ofBill = (bill: 0 | 1) =>
    charges.reduce<number | null>((total, { fees }) => (fees[bill] === null ? total : (total ?? 0) + fees[bill]), null);
  return [ofBill(0), ofBill(1)];
}

const charge = (name: string, ...fees: Fees): Charge => ({ name, fees, parts: [] });
const group = (name: string, ...parts: Charge[]): Charge => ({ name, fees: sum(parts), parts });

function compare([first, second]: Fees) {
  // A missing fee counts as 0: [null, 50] is a rise of 0,50, and [null, -413] a fall that prints
  // as -4,13.
  const difference = (second ?? 0) - (first ?? 0);
  const color = difference > 0 ? RISE : FALL;
  return [euros(first), euros(second), euros(difference), difference ? color : ''];
}

function subconcept({ name, fees }: Charge) {
  const [conceptFirstFee, conceptSecondFee, conceptFeeDifference, conceptColorDifference] = compare(fees);
  return { conceptDes: name, conceptFirstFee, conceptSecondFee, conceptFeeDifference, conceptColorDifference };
}

/**
 * Goes one level down; the parts of a subconcept are not shown.
 */
const concept = (each: Charge) => ({
  ...subconcept(each),
  startDate: '',
  endDate: '',
  subconcept: each.parts.map(subconcept),
});

function entry(type: string, { name, fees, parts }: Charge, msisdn?: string) {
  const [firstMonthFee, secondMonthFee, monthFeeDifference, colorDifference] = compare(fees);
  const concepts = parts.map(concept);
  return { type, msisdn, lineDes: name, firstMonthFee, secondMonthFee, monthFeeDifference, colorDifference, concepts };
}

const planOf = (number: string) => customer.lines.find((line) => line.number === number)?.plan.name ?? '';
const line = (number: string, ...charges: Charge[]) => entry('line', group(planOf(number), ...charges), number);

const twoDevices = (tablet: Fees, watch: Fees) =>
  group('Cuota dispositivo (x2)', charge('Tableta Nébula Tab', ...tablet), charge('Reloj Nébula Fit', ...watch));

/**
 * Typed in, not summed, so it must follow the sample's lines: they charge 826 + 413 + 157 = 1396
 * and 413 + 463 + 88 = 964, to which the 21% tax adds 293 and 202.
 */
const subtotal = charge('subtotal', 1689, 1166);
/**
 * The list contains the subtotal itself, so the summary entry takes its fees from the subtotal; a
 * group would count it twice.
 */
const taxes = [
  charge('exemptTaxableBase', 0, 0),
  charge('taxableBase IVA [21%]', 1396, 964),
  charge('IVA [21%]', 293, 202),
  subtotal,
];
const devices = group(
  'others',
  twoDevices([300, null], [200, null]),
  twoDevices([null, 300], [null, 200]),
  group('Cuota dispositivo', charge('Auriculares Nébula Air', 100, 100)),
);
/**
 * The devices come to 600 on each bill, so the totals are 2289 and 1766, a fall of 5,23.
 */
const total = charge('total', ...sum([subtotal, devices]));
const [previousMonthBillFee, lastMonthBillFee, billFeeDifference, colorDifference] = compare(total.fees);
const amountOf = (fee: string) => Number(fee.replace(',', '.'));

const CHANGE = 'Cambio de precio en factura';

export const samples: Samples = {
  [`${id.NBA_POMEL_ID}Get`]: [
    {
      idNba: 1100000,
      descriptionAction: CHANGE,
      descriptionNba: CHANGE,
      typeNba: 'Factura NBA',
      idOfferCode: '5d1e7b30a94c4f62b8073c1f9e2a6d45',
      priority: 1,
      validForIni: { startDateTime: '22/10/2023' },
      validForEnd: { endDateTime: '21/11/2023' },
      valueAmountCurrentBill: amountOf(lastMonthBillFee),
      valueAmountPreviousBill: amountOf(previousMonthBillFee),
      valueQuantityDifference: amountOf(billFeeDifference),
      idCodeAccount: accountId,
      idLastBill: 'J2311010001',
      idPreviousBill: 'J2310010001',
      relatedParty: [{ idClient: customer.id, idTrackId: '35000301' }],
    },
  ],
  [`${id.QMX_CUSTOMER_BILLS_ID}doMockGetRequest`]: {
    headboard: {
      lastMonthBillFee,
      previousMonthBillFee,
      billFeeDifference,
      lastBillDate: '27/11/2023',
      plannedDomiciliationDate: '30/11/2023',
      billingCycle: '22',
      linesIncrement: '0',
      firstMonthNumber: '10',
      secondMonthNumber: '11',
      colorDifference,
      colorIncrement: '',
    },
    concepts: [
      line(mobile, charge('Cuota mensual', 826, 826), charge('Descuento por tu fidelidad', null, -413)),
      line(mobiles[1], charge('Cuota mensual', 413, 413), group('Consumos', charge('Llamadas especiales', null, 50))),
      line(lineOf('landline').number, group('Consumos', charge('Llamadas a móviles', 157, 88))),
      entry('summary', { ...subtotal, name: 'summary', parts: taxes }),
      entry('others', devices),
      entry('total', total),
    ],
  },
};
