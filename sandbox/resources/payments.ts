import { randomBytes } from 'node:crypto';
import { Hono } from 'hono';
import { MICROSERVICES_BRAND, PSP_API } from '../../src/app/shell/http/resource-paths';
import { bases, failure, SandboxEnv } from '../http';
import { CARD_FORM, cardPayments, UNREGISTERED_CARD } from './card-form';
import { billsOf } from './invoices';

interface Recobro {
  importe?: string;
  hash?: string;
  billingAccount?: { id?: string };
  customerBill?: string[];
}

/** The backend's side of a card payment; the provider's is `card-form.ts`. */
export const payments = new Hono<SandboxEnv>();

const base = `${bases.urlMicroServices}${PSP_API}${MICROSERVICES_BRAND}`;

payments.get(`${base}/getUrlRecobro`, (c) => {
  const { importe: amount = '', msisdn = '', billingAccount: accountId = '', target = '' } = c.req.query();
  const isOwn = c.get('session').customer.accounts.some(({ id }) => id === accountId);
  if (!isOwn || !(Number(amount) > 0)) return failure(c, 400, 400, 'Faltan la cuenta o el importe');
  const id = randomBytes(9).toString('hex');
  cardPayments(c.get('state')).push({ id, accountId, msisdn, amount, target });
  return c.json({ url: `${CARD_FORM}/${id}?urlCss=&idioma=es`, error: { code: 0 } });
});

payments.post(`${base}/recobro`, async (c) => {
  const [state, { customer }] = [c.get('state'), c.get('session')];
  const { importe, hash, billingAccount, customerBill = [] } = await c.req.json<Recobro>();
  const refuse = (code: number, message: string) => c.json({ result: 'KO', error: { code, message } });
  const account = customer.accounts.find(({ id }) => id === billingAccount?.id);
  const payment = cardPayments(state).find((one) => hash && one.hash === hash && one.accountId === account?.id);
  if (!account || !payment) return refuse(1, 'No consta ese pago');
  if (payment.isRegistered) return refuse(2, 'Ese pago ya está registrado');
  if (payment.lastDigits === UNREGISTERED_CARD) return failure(c, 503, 503, 'El registro de cobros no responde');
  const unpaid = billsOf(state, customer, account.id).filter((bill) => bill.state === 'unpaid');
  const bills = unpaid.filter(({ id }) => customerBill.includes(id.slice(1)));
  const owed = bills.reduce((sum, { remaining }) => sum + remaining, 0);
  if (importe !== payment.amount || Math.round(Number(importe) * 100) !== owed) {
    return refuse(3, 'El importe no es el de esas facturas');
  }
  payment.isRegistered = true;
  for (const bill of bills) Object.assign(bill, { state: 'paid', remaining: 0 });
  if (bills.length === unpaid.length) account.unpaid = undefined;
  return c.json({ result: 'OK', error: { code: 0 } });
});
