/*
 * Sells insurance for devices that are being paid in instalments on a line. Queries list what can
 * be insured and what already is, a catalogue question gives the prices, and an order attaches the
 * insurance to the sale of the device. The PDF conditions are served from a folder below the
 * common documents.
 */
import { Hono } from 'hono';
import { SandboxContext, SandboxEnv } from '../http';
import { lineByKey } from '../order-desk';
import { writePdf } from '../pdf';
import { priceOf } from '../world/catalogue';
import { Line } from '../world/customer';
import { codesFor, insurableOrders, insurances, insuredOrders } from '../world/insurances';
import { onCatalogueQuestion } from './catalogue';
import { documentsAddress } from './documents';
import { OrderBody, onOrder, onOrderQuery, refuseOrder } from './orders';

/**
 * Turns a function that lists orders of a line into a query handler. It looks at the first number
 * only, and a number that the customer does not have gives an empty list.
 */
const ordersOfLine =
  (list: (line: Line, now: Date) => object[]) =>
  (c: SandboxContext, [number = '']: string[]) => {
    const line = lineByKey(c.get('session').customer, number);
    return { productOrder: line ? list(line, c.get('state').now()) : [] };
  };

onOrderQuery('SEGURO_CONTRATABLE', ordersOfLine(insurableOrders));
onOrderQuery('SEGURO_CONTRATADO', ordersOfLine(insuredOrders));

onCatalogueQuestion('seguroMovil', () => ({
  productOffering: Object.entries(insurances).map(([id, { name, key, fee }]) => ({
    id,
    name,
    productOfferingPrice: [
      { name: key, price: [priceOf(fee)], productOfferingPriceAlteration: [{ name: 'Primer mes', price: priceOf(0) }] },
    ],
  })),
}));

/** The device and the insurance that a body names, if that device can have it. */
function offerIn({ orderItem }: OrderBody, line: Line) {
  const product = orderItem?.[0]?.product;
  const sale = line.instalments?.find(({ imei }) => imei === product?.productCharacteristic?.[0]?.value);
  const code = codesFor(line).find((each) => each === product?.id);
  // With no insurable days left, or with an insurance already on the sale, there is no offer.
  return sale?.insurableDays && !sale.insurance && code ? { sale, code } : undefined;
}

onOrder({
  when: ({ category }) => category === 'CONTRATAR_SEGURO',
  refuse: (c, body, line) => (offerIn(body, line) ? undefined : refuseOrder(c, 409, 'No se puede asegurar')),
  apply(c, body, line) {
    // The assertion relies on `refuse` having accepted the same body and line before this runs.
    const { sale, code } = offerIn(body, line)!;
    // Once this is set, `offerIn` finds nothing for the device, so a second order for it is
    // refused.
    sale.insurance = { code, since: c.get('state').now() };
    return { name: `${insurances[code].name} para ${sale.device}` };
  },
});

/**
 * The keys must cover each pairing of paper and language that the file pattern below accepts; a
 * missing one would make the destructuring throw.
 */
const papers: Record<string, [title: string, text: string]> = {
  'general castellano': ['Condiciones generales', 'El seguro se paga cada mes y puedes darlo de baja cuando quieras.'],
  'ipid castellano': ['Información del producto', 'Cubre los daños accidentales. No cubre el desgaste ni la pérdida.'],
  'general ingles': ['General conditions', 'The insurance is paid monthly, and you may cancel it at any time.'],
  'ipid ingles': ['Product information', 'It covers accidental damage. It covers neither wear nor loss.'],
};

export const insuranceDocuments = new Hono<SandboxEnv>();

insuranceDocuments.get(`${documentsAddress}/seguros/:file`, (c) => {
  // The middle part is the key of an insurance: "generalXcastellano.pdf" gives general, X and
  // castellano. A name that does not match leaves all three undefined and ends in not found.
  const [, paper, kind, language] =
    /^(general|ipid)(\w+)(castellano|ingles)\.pdf$/.exec(c.req.param('file') ?? '') ?? [];
  const insurance = Object.values(insurances).find(({ key }) => key === kind);
  if (!insurance) return c.notFound();
  const [title, text] = papers[`${paper} ${language}`];
  return c.body(writePdf({ title: `${insurance.name}: ${title}`, lines: [text] }), 200, {
    'Content-Type': 'application/pdf',
  });
});
