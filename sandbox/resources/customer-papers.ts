import { Hono } from 'hono';
import { DOCUMENTATION_API } from '../../src/app/shell/http/resource-paths';
import { bases, failure, SandboxContext, SandboxEnv } from '../http';
import { PdfDocument } from '../pdf';
import { Customer, dashedDocument, Line } from '../world/customer';
import { spanishDay } from '../world/dates';
import { offerDocuments } from './documents';

interface Paper {
  id: string;
  name: string;
  creationDate: string;
  pdf?: PdfDocument;
}

/** The company with 200 lines bought them in a few goes. */
const MOST_RECEIPTS = 4;

const holderOf = (customer: Customer) => ({
  text: 'Titular',
  figure: `${customer.company ?? `${customer.firstName} ${customer.lastName}`}, ${dashedDocument(customer)}`,
});

function receipt(customer: Customer, { number, plan, since }: Line): Paper {
  const id = `CV-${since.getFullYear()}-${number.slice(-4)}`;
  const creationDate = spanishDay(since);
  const lines = [
    holderOf(customer),
    { text: 'Fecha', figure: creationDate },
    { heading: 'Lo que has contratado' },
    { text: `Línea ${number}`, figure: plan.name, strong: true },
  ];
  return { id, name: 'Comprobante de venta', creationDate, pdf: { title: `Comprobante ${id}`, lines } };
}

function bulletin(customer: Customer, { number, since, technology }: Line): Paper {
  const { streetType, streetName, streetNr, city } = customer.address;
  const creationDate = spanishDay(since);
  const lines = [
    holderOf(customer),
    { text: 'Fecha', figure: creationDate },
    { text: 'Dirección', figure: `${streetType} ${streetName} ${streetNr}, ${city}` },
    { text: 'Conexión', figure: technology === 'ADSL' ? 'ADSL' : 'Fibra' },
    'El técnico certifica que la instalación queda terminada y en funcionamiento.',
  ];
  return { id: `BI-${number}`, name: 'Boletin digital', creationDate, pdf: { title: 'Boletín de instalación', lines } };
}

/** A receipt for each phone line and a bulletin for each connection; whoever has no line has no papers. */
function papersOf(c: SandboxContext): Paper[] {
  const { customer } = c.get('session');
  return c.get('state').keep(`papers ${customer.id}`, () => {
    const phones = customer.lines.filter(({ kind }) => kind === 'mobile' || kind === 'landline');
    phones.sort((one, other) => other.since.getTime() - one.since.getTime());
    const connections = customer.lines.filter(({ kind }) => kind === 'broadband');
    return [
      ...phones.slice(0, MOST_RECEIPTS).map((line) => receipt(customer, line)),
      ...connections.map((line) => bulletin(customer, line)),
    ];
  });
}

for (const category of ['Comprobante_Venta_PDF', 'Boletin_Digital_PDF']) {
  offerDocuments(category, (c, id) => papersOf(c).find((paper) => paper.id === id)?.pdf);
}

export const customerPapers = new Hono<SandboxEnv>();

customerPapers.get(`${bases.urlMicroServicesOpenapi}${DOCUMENTATION_API}`, (c) => {
  const document = papersOf(c).map(({ id, name, creationDate }) => ({ id, name, creationDate }));
  return c.json({ result: 'OK', document, error: { code: 0 } });
});

customerPapers.post(`${bases.urlMicroServiceApifile}${DOCUMENTATION_API}`, async (c) => {
  const sent = await c.req.json<{ name: string }[]>();
  if (c.req.header('document') !== c.get('session').customer.document || !sent.length) {
    return failure(c, 400, 400, 'Faltan el titular o los documentos');
  }
  const papers = papersOf(c);
  const creationDate = spanishDay(c.get('state').now());
  for (const { name } of sent) {
    papers.push({ id: `DC-${papers.length + 1}`, name, creationDate });
  }
  return c.json({ id: 'OK' });
});
