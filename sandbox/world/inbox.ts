/*
 * Builds a customer's inbox from fixed texts, dated backwards from the given moment. The texts are
 * first filtered by whether the customer has lines, then a reminder may go in front for one who
 * has chatted. The place in that final list decides id, minute and read state. Nothing is stored,
 * so each call makes the messages anew.
 */
import { Customer } from './customer';
import { addDays } from './dates';

interface InboxMessage {
  idMessage: string;
  idShipment: string;
  date: string;
  category: string;
  type: string;
  title: string;
  body: string;
  /** 1 unread, 6 read. */
  state: number;
  attributes: { key: string; value: string }[];
}

/**
 * Keep these in order of rising age: nothing sorts them later, and the first three places of the
 * finished inbox are the unread ones. An entry without a url becomes a message with no attributes.
 */
const texts: [daysAgo: number, title: string, body: string, url?: string][] = [
  [0, 'Tu consumo de este mes', 'Mira cuánto llevas usado.', 'myConsumptions'],
  [0, 'Tu gasto extra de este mes', 'Mira en qué se ha ido.', 'extraAmount'],
  [2, 'Te esperan 20 GB extra', 'Pídelos gratis hasta final de mes.', 'novedades/1'],
  [6, 'Trae a un amigo', 'Os llevaréis 10 € de descuento cada uno.', 'https://www.brivona.example/amigos'],
  [15, 'Gracias por seguir con nosotros', 'Cumples otro año en Brivona.'],
  [20, 'Tu factura está lista', 'Mira su importe y cuándo se cobra.', 'myInvoices'],
  [30, 'Un año de facturas', 'Tienes las doce últimas a mano.', 'twelveLastInvoices'],
  [40, 'Hemos mejorado tu cobertura', 'Ahora llegamos mejor a tu barrio.', 'app'],
  [75, 'Cuida tu contraseña', 'Nunca te la pediremos por teléfono.', 'privacyStatement'],
  [160, '¡Te damos la bienvenida!', 'Desde aquí puedes consultarlo todo.'],
];

const backToTheChat: (typeof texts)[number] = [
  0,
  '¿Resolvimos tu duda?',
  'Sigue la conversación donde la dejaste.',
  'watson',
];

/** What was sent to the customer, newest first; the oldest lies outside the months that the inbox shows. */
export function createInbox(customer: Customer, now: Date): InboxMessage[] {
  // Without lines, the two texts whose url ends in "Invoices" drop out. A text without a url
  // stays, because the optional call then gives undefined.
  const fitting = texts.filter(([, , , url]) => customer.lines.length || !url?.endsWith('Invoices'));
  const sent = customer.hasChatted ? [backToTheChat, ...fitting] : fitting;
  // Place 0 is dated one minute before now and place 1 two minutes before, and only then do the
  // days come off, so texts of the same day keep distinct times in list order.
  return sent.map(([daysAgo, title, body, url], index) => ({
    idMessage: String(index + 1),
    idShipment: String(900000100 + index),
    date: addDays(new Date(now.getTime() - (index + 1) * 60_000), -daysAgo).toISOString(),
    category: 'AA',
    type: '2',
    title: customer.firstName && daysAgo > 100 ? `${customer.firstName}, ${title}` : title,
    body,
    state: index < 3 ? 1 : 6,
    attributes: url ? [{ key: 'URL', value: url }] : [],
  }));
}
