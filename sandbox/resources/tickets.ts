/*
 * Lists a customer's trouble tickets and enters new ones. The tickets of a customer are created on
 * first use and kept in the state, and both routes reach them through ticketsOf, so a posted
 * ticket shows in the next list.
 */
import { Hono } from 'hono';
import { TROUBLE_TICKET_API } from '../../src/app/shell/http/resource-paths';
import { bases, failure, SandboxEnv } from '../http';
import { State } from '../state';
import { Customer } from '../world/customer';
import { isoTime } from '../world/dates';
import { createTickets, Ticket } from '../world/tickets';

/** The technical issues of a line and the expedients of a customer. */
export const tickets = new Hono<SandboxEnv>();

export function ticketsOf(state: State, customer: Customer): Ticket[] {
  return state.keep(`tickets ${customer.id}`, () => createTickets(customer, state.now()));
}

/** Enters a ticket, which the next read shows. */
export function openTicket(state: State, customer: Customer, facts: Omit<Ticket, 'id' | 'creationDate'>): Ticket {
  const counter = state.keep('ticket ids', () => ({ last: 5200100 }));
  // The id comes last so that the facts cannot replace it, while a creationDate among them wins
  // over the clock. The counter is shared by all customers; the first id is INC5200101.
  const ticket = { creationDate: isoTime(state.now()), ...facts, id: `INC${++counter.last}` };
  ticketsOf(state, customer).push(ticket);
  return ticket;
}

const lineOf = ({ relatedEntity }: Pick<Ticket, 'relatedEntity'>) => relatedEntity?.[0]?.characteristic?.[0]?.value;

const path = `${bases.urlMicroServicesOpenapi}${TROUBLE_TICKET_API}`;

tickets.get(path, (c) => {
  const { type, 'relatedEntity.characteristic.value': number } = c.req.query();
  const all = ticketsOf(c.get('state'), c.get('session').customer);
  return c.json(all.filter((ticket) => ticket['@type'] === type && (!number || lineOf(ticket) === number)));
});

tickets.post(path, async (c) => {
  const { customer } = c.get('session');
  const facts = await c.req.json<Ticket>();
  // Facts that name no line give undefined here, match nothing and are refused before a ticket is
  // entered.
  if (!customer.lines.some(({ number }) => number === lineOf(facts))) {
    return failure(c, 404, 404, 'Esa línea no es del cliente');
  }
  return c.json(openTicket(c.get('state'), customer, { ...facts, ticketCategory: 'individual' }), 201);
});
