import { Hono } from 'hono';
import { AGREEMENT_API } from '../../src/app/shell/http/resource-paths';
import { bases, SandboxContext, SandboxEnv } from '../http';
import { consentTree, firstConsentRecord, isConsent, singleConsent, WHATSAPP } from '../world/consents';
import { plainDocument } from '../world/customer';
import { spanishDay } from '../world/dates';

export const consents = new Hono<SandboxEnv>();

const base = `${bases.urlMicroServicesOpenapi}${AGREEMENT_API}:brand`;
const invalid = { error: { code: 103, message: 'Los parametros de entrada no son validos' } };

function recordOf(c: SandboxContext) {
  const [state, { customer }] = [c.get('state'), c.get('session')];
  return state.keep(`consents:${customer.document}`, () => firstConsentRecord(customer, state.now()));
}

consents.get(`${base}/agreementConsent/:type/:document`, (c) => {
  const record = recordOf(c);
  const { type, idConsent = '', idCliente } = c.req.query();
  const answer = (Agreement: object[]) => c.json({ Agreement, error: { code: 0 } });
  if (type === 'whatsapp') return answer(singleConsent(record, WHATSAPP));
  if (type === 'existConsent') return answer(record.answers.has(idConsent) ? singleConsent(record, idConsent) : []);
  const customerId = idCliente ?? new URL(c.req.url).search.slice(1);
  return customerId === c.get('session').customer.id ? answer(consentTree(record)) : c.json(invalid);
});

interface Modification {
  csn?: string;
  consents?: { name: string; value: string }[];
  marcaConsentimiento?: string;
  segment?: string;
}

consents.put(`${base}/modifyConsent`, async (c) => {
  const { csn = '', consents: values = [], marcaConsentimiento, segment } = await c.req.json<Modification>();
  const isOwn = plainDocument(csn) === c.get('session').customer.document;
  if (!isOwn || !values.length || !values.every(({ name }) => isConsent(name))) return c.json(invalid);
  const record = recordOf(c);
  const day = spanishDay(c.get('state').now());
  for (const { name, value } of values)
    record.answers.set(name, { status: value === 'true' ? 'accepted' : 'non accepted', day });
  // After the first review each change is another. The consent for WhatsApp has a page and a date of its own.
  if (marcaConsentimiento || (record.completed && segment !== 'WHATSAPP')) record.completed = day;
  return c.json({ error: { code: 0 } });
});
