/*
 * Changes how a customer's account is billed: its cycle, or the medium and detail of its bills.
 * One route serves both and hands a new cycle to `changeCycle`, which opens a ticket and leaves
 * the account as it is. That ticket is also the mark that blocks a second change while the first
 * is under way.
 */
import { Hono } from 'hono';
import { BILLING_ACCOUNT_API } from '../../src/app/shell/http/resource-paths';
import { bases, failure, SandboxContext, SandboxEnv } from '../http';
import { periodEnd, periodStart } from '../world/billing-cycle';
import { Account } from '../world/customer';
import { addDays, isoDay } from '../world/dates';
import { openTicket, ticketsOf } from './tickets';

interface BillStructure {
  presentationMedia?: { name?: string }[];
  format?: { name?: string };
  cycleSpecification?: { id?: string };
}

const cycles: Record<string, Account['cycle']> = { CICLO_1: 1, CICLO_8: 8, CICLO_15: 15, CICLO_22: 22 };
/**
 * Both written and looked for: `changeCycle` puts these values into the ticket and compares them
 * to find a change under way.
 */
const expedient = { status: 'En trámite', ticketCategory: 'Factura', ticketSubCategory: 'Cambio Ciclo Facturación' };

const period = (planType: string, start: Date, end: Date) => ({
  planType,
  validFor: { startDateTime: isoDay(start), endDateTime: isoDay(end) },
});

/** The running period ends as usual, and a shorter one bridges to the new cycle. Until then the account keeps its own. */
function changeCycle(c: SandboxContext, account: Account, cycle: Account['cycle']) {
  const [state, { customer }] = [c.get('state'), c.get('session')];
  const isUnderWay = ticketsOf(state, customer).some(
    ({ status, ticketSubCategory }) => status === expedient.status && ticketSubCategory === expedient.ticketSubCategory,
  );
  // The 409 stands in the body; the HTTP status is 200.
  if (isUnderWay) return c.json({ code: 409, description: 'Ya tienes un cambio de ciclo en curso.' });
  openTicket(state, customer, { '@type': 'expedient', ...expedient });
  const start = periodStart(account.cycle, state.now());
  // With periods that start on the cycle's day, a change from 1 to 15 asked for on 10 March keeps
  // 1 to 31 March, and the bridge runs from 1 to 14 April.
  const bridge = addDays(periodEnd(start), 1);
  const paymentPlan = [
    period('OriginBillingCyclePayment', start, periodEnd(start)),
    period('AdjustmentBillingCyclePayment', bridge, periodEnd(periodStart(cycle, bridge))),
  ];
  return c.json({ id: account.id, paymentPlan });
}

export const billingAccounts = new Hono<SandboxEnv>();

billingAccounts.patch(`${bases.urlMicroServicesOpenapi}${BILLING_ACCOUNT_API}/:id`, async (c) => {
  const account = c.get('session').customer.accounts.find(({ id }) => id === c.req.param('id'));
  if (!account) return failure(c, 404, 404, 'Esa cuenta no es del cliente');
  const { billStructure = {} } = await c.req.json<{ billStructure?: BillStructure }>();
  const cycle = cycles[billStructure.cycleSpecification?.id ?? ''];
  // A new cycle ends the request here, so a medium or format sent with it isn't applied. The cycle
  // that the account already has counts as no change and goes on to the checks below.
  if (cycle && cycle !== account.cycle) return changeCycle(c, account, cycle);
  const medium = billStructure.presentationMedia?.[0]?.name;
  if (medium !== 'Papel' && medium !== 'Electrónica') return failure(c, 400, 400, 'Falta el dato que cambia');
  // Medium and detail are set together: a patch that names the medium but no format turns the
  // summary off.
  account.paper = medium === 'Papel';
  account.summary = billStructure.format?.name === 'Resumida';
  return c.json({ id: account.id });
});
