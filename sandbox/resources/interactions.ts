import { Hono } from 'hono';
import { INTERACTION_API } from '../../src/app/shell/http/resource-paths';
import { bases, SandboxContext, SandboxEnv } from '../http';
import { State } from '../state';
import { success } from '../world/answers';
import { Customer } from '../world/customer';
import { addDays, dashedDay, spanishDay } from '../world/dates';

/** The record of what was talked about with the customer. */
export const interactions = new Hono<SandboxEnv>();

/** An interaction as it was posted, under the id that it was given. */
interface Interaction {
  id: string;
  name: string;
  reason?: string;
  reasonDetail?: string;
  wzqModifyDate?: string;
  relatedPublicKey?: { id: string };
  relatedEntity?: { id: string }[];
  [field: string]: unknown;
}

interface ErrorPart {
  code: number;
  message: string;
}

type Query = (c: SandboxContext, publicKey: string) => { interactions?: object[]; error?: ErrorPart };
/** Refuses the interaction by returning an error part. What it was posted with as its id names what it is about. */
type Effect = (c: SandboxContext, interaction: Interaction, subject?: string) => ErrorPart | void;

const queries = new Map<string, Query>();
const effects = new Map<string, Effect>();

/** Says what a query type answers. Without it the answer is an empty list. */
export function onInteractionQuery(queryType: string, query: Query): void {
  queries.set(queryType, query);
}

/** Says what a new interaction of that name brings about. Without it the interaction is only kept. */
export function onInteraction(name: string, effect: Effect): void {
  effects.set(name, effect);
}

/** What the customer has posted under that name, oldest first. */
export function postedInteractions(state: State, customer: Customer, name: string): Interaction[] {
  return state.keep<Interaction[]>(`interactions ${customer.id} ${name}`, () => []);
}

const path = `${bases.urlMicroServices}${INTERACTION_API}interaction/:type`;

/** Here a posted `id` names the interaction to complete; elsewhere it is the customer's document. */
const completable = ['FEEDBACK', 'BAJA_ANTICIPADA'];

interactions.get(`${path}/:document`, (c) => {
  const { queryType = '', publicKey = '' } = c.req.query();
  return c.json({ result: 'OK', interactions: [], error: success, ...queries.get(queryType)?.(c, publicKey) });
});

interactions.post(path, async (c) => {
  const body = await c.req.json<Partial<Interaction>>();
  const { name = '' } = body;
  const posted = postedInteractions(c.get('state'), c.get('session').customer, name);
  const accept = (id: string) => c.json({ result: 'OK', interactions: [], error: { ...success, description: id } });
  const refuse = (error: ErrorPart) => c.json({ result: 'KO', interactions: [], error });

  if (body.id && completable.includes(name)) {
    const earlier = posted.find(({ id }) => id === body.id);
    return earlier ? accept(Object.assign(earlier, body).id) : refuse({ code: 4, message: 'La interacción no existe' });
  }
  const counter = c.get('state').keep('interaction ids', () => ({ last: 8100000 }));
  const interaction = { ...body, name, id: `INT-${++counter.last}` };
  const refusal = effects.get(name)?.(c, interaction, body.id);
  if (refusal) {
    return refuse(refusal);
  }
  posted.push(interaction);
  return accept(interaction.id);
});

// The invitation to switch notifications on

onInteractionQuery('fomentoNotificaciones', (c) => {
  const { customer } = c.get('session');
  // Those with only mobile lines were asked weeks ago, everybody else never.
  const asked = customer.segments.includes('solo-movil') ? spanishDay(addDays(c.get('state').now(), -45)) : undefined;
  const day = postedInteractions(c.get('state'), customer, 'FOMENTO_NOTIFICACIONES').at(-1)?.wzqModifyDate ?? asked;
  return day === undefined
    ? { error: { code: 7, message: 'El cliente no está en la base de datos' } }
    : {
        interactions: [{ wzqModifyDate: day.replaceAll('/', '-') }],
        error: { code: 6, message: 'El cliente ya se encuentra en la base de datos' },
      };
});

// Planned leaves

/** In how many days each of these lines ends. */
const leaving: Record<string, number> = { '600200204': 12, '910300301': 20 };

function plannedLeaves(c: SandboxContext) {
  const state = c.get('state');
  const { customer } = c.get('session');
  return state.keep(`planned leaves ${customer.id}`, () =>
    Object.entries(leaving)
      .filter(([number]) => customer.lines.some((line) => line.number === number))
      .map(([number, days]) => ({
        id: `BAJA-${number}`,
        endDate: dashedDay(addDays(state.now(), days)),
        telephoneNumber: [{ number }],
      })),
  );
}

onInteractionQuery('fechaPlanificadaBaja', (c) => ({ interactions: plannedLeaves(c) }));

onInteraction('CANCELACION_BAJA', (c, { relatedEntity }) => {
  const leaves = plannedLeaves(c);
  const index = leaves.findIndex(({ id }) => id === relatedEntity?.[0]?.id);
  if (index < 0) {
    return { code: 4, message: 'No hay ninguna baja planificada' };
  }
  leaves.splice(index, 1);
  return undefined;
});
