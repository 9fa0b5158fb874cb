/*
 * Answers for the discounts that customers get by inviting friends: the list by year, the state of
 * the customer's own invitation, and its acceptance. Accepting changes two customers at once, the
 * guest's status and the inviter's list of friends, and the two reads show those changes from then
 * on.
 */
import { Hono } from 'hono';
import { FRIEND_PLAN } from '../../src/app/shell/http/resource-paths';
import { bases, SandboxEnv } from '../http';
import { success } from '../world/answers';
import { plainDocument } from '../world/customer';
import { addMonths } from '../world/dates';
import type { Friend } from '../world/shares/offers';

export const friendPlan = new Hono<SandboxEnv>();

const path = `${bases.urlMicroServicesOpenapi}${FRIEND_PLAN}`;
const DISCOUNT = 10;
const GUEST_PERIOD = 'Descuento no asociado';

const individualOf = ({ name, status, pending }: Omit<Friend, 'monthsAgo'>) => ({
  name,
  status,
  amountDiscount: DISCOUNT.toFixed(2),
  amountPending: pending.toFixed(2),
});

friendPlan.get(`${path}/individual/:document`, (c) => {
  const { friends = [], guest, firstName } = c.get('session').customer;
  // The year is that of the month counted back from now: four months before March 2025 is November
  // 2024, so "Año 2024".
  const periodOf = ({ monthsAgo }: Friend) => `Año ${addMonths(c.get('state').now(), -monthsAgo).getFullYear()}`;
  // The Set keeps the order of first appearance, so the years follow the order of the friends
  // list, where new friends go first.
  const periods = [...new Set(friends.map(periodOf))].map((promocionalPeriod) => ({
    promocionalPeriod,
    individuals: friends.filter((friend) => periodOf(friend) === promocionalPeriod).map(individualOf),
  }));
  // A guest's own discount is listed only once it is active; EN_CURSO, set on acceptance, does not
  // show here.
  if (guest === 'ACTIVO') {
    const own = individualOf({ name: firstName, status: 'Activo', pending: DISCOUNT });
    periods.push({ promocionalPeriod: GUEST_PERIOD, individuals: [own] });
  }
  return c.json({
    ListIndividuals: periods,
    error: periods.length ? success : { code: 5, message: 'Sin descuentos' },
  });
});

friendPlan.get(`${path}/checkIndividual/:document`, (c) => {
  const status = c.get('session').customer.guest;
  return c.json({ individual: status ? { status, amountDiscount: DISCOUNT.toFixed(2) } : null, error: success });
});

friendPlan.post(`${path}/individual`, async (c) => {
  const { customer } = c.get('session');
  const { relatedParty = [] } = await c.req.json<{ relatedParty?: Partial<Record<string, string>>[] }>();
  const { id: number, name = '' } = relatedParty.find(({ role }) => role === 'INVITANTE') ?? {};
  // The inviter's `name` carries a document, which is brought to its plain form before the
  // comparison.
  const inviter = c.get('state').customers.find(({ document }) => document === plainDocument(name));
  const refuse = (code: number, message: string) => c.json({ error: { code, message } });

  // All refusals come before the first change, so a refused request leaves both customers as they
  // were.
  if (customer.guest !== 'PDTE_CONTRATACION') return refuse(23, 'No hay ninguna invitación pendiente');
  if (inviter === customer) return refuse(7, 'Invitante e invitado son el mismo cliente');
  // An unknown document and a number that is not the inviter's get the same answer.
  if (!inviter?.lines.some((line) => line.number === number)) return refuse(3, 'El invitante no existe');
  // Leaving PDTE_CONTRATACION makes a second acceptance fail with code 23, so the friend is not
  // added twice.
  customer.guest = 'EN_CURSO';
  (inviter.friends ??= []).unshift({ name: customer.firstName, monthsAgo: 0, status: 'Activo', pending: DISCOUNT });
  return c.json({ error: success });
});
