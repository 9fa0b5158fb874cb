/*
 * Samples of the notification inbox, its settings and the record of the invitation to switch
 * notifications on. The inbox has twenty messages, one a day going back from the sample day, with
 * wording chosen by position.
 */
import * as id from '../../src/app/shell/http/resource-paths';
import { startChannels } from '../resources/notifications';
import { Samples, customer, daysAgo, sent } from '../sample-ground';

const COUNT = 20;
const GREETING = '¡RuRavorav te saluda!';
const [UNREAD, READ] = [1, 6];

const linkTo = (page: string) => ({ key: 'URL', value: page });
const trial = { key: 'Prueba', value: 'Es una prueba' };

/**
 * The result is spread last over the common fields, so it can replace them. Messages 0 to 3 have
 * only a title, 4 is the agent's reply with its own type and link, 5 and 6 have a "2" after the
 * greeting, 7 to 18 the plain greeting, and 19 welcomes the customer by name.
 */
function contentOf(index: number): object {
  if (index < 4) return { title: GREETING };
  if (index === 4) {
    const body = 'Ya tienes respuesta sobre tu consulta. Ver ahora';
    return { type: '1', title: 'Agente Brivona', body, attributes: [linkTo('watson')] };
  }
  if (index === COUNT - 1) return { body: `¡Hola, ${customer.firstName}!`, attributes: [linkTo('milinea'), trial] };
  return { body: index < 7 ? `${GREETING}2` : GREETING };
}

/**
 * Only the newest message is unread, which the fixed unread count of 1 below relies on.
 */
const messages = Array.from({ length: COUNT }, (_, index) => ({
  idMessage: index,
  idShipment: String(900_000_100 + index),
  date: daysAgo(index).toISOString(),
  category: 'AA',
  type: '2',
  state: index ? READ : UNREAD,
  attributes: [linkTo('myInvoices'), trial],
  ...contentOf(index),
}));

export const samples: Samples = {
  [`${id.NOTIFICATIONS_ID}Get`]: { numMessages: COUNT, numUnreadMessages: 1, messages },
  [`${id.NOTIFICATIONS_ID}Read`]: { numUpdates: 0 },
  [`${id.CONFIG_NOTIFICATIONS_ID}get`]: startChannels(),
  [`${id.CONFIG_NOTIFICATIONS_ID}post`]: sent,
  // Recording that the customer was invited to switch notifications on.
  [id.INTERACTION_SERVICE_ID]: {
    interactions: [{ wzqModifyDate: '25-02-2024' }],
    error: { code: 6, message: 'El cliente ya se encuentra en la base de datos de fomento de notificaciones' },
  },
};
