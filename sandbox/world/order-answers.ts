/*
 * Turns an order into two different answers without changing it. The first describes the order in
 * progress: a main item for the service and where it goes, followed by one item for each device.
 * The second describes the steps until the ordered lines work, with its counts of days and steps
 * written as strings.
 */
import { Customer } from './customer';
import { isoTime, spanishDay } from './dates';
import { Delivery, Device, Order, Timeline } from './orders';

// The order book as the backend tells it.

const orderTime = (date: Date) => `${isoTime(date).replace('T', ' ')}:000`;

/**
 * The type tells the places apart: "2" is a post office and "1" a delivery address, while
 * `mainItem` uses "0" for the customer's own address when nothing is delivered.
 */
const place = ({ address, toPostOffice }: Delivery) => ({
  ...address,
  ...(toPostOffice ? { name: 'DIRECCION ENVIO ESTAFETA', type: '2' } : { name: 'DIRECCION ENVIO', type: '1' }),
});

/**
 * Cutting eleven characters from the ISO time removes the day and the "T", so the appointment
 * shows the day once, in Spanish form. The product id joins order and device: device "2" of order
 * "12345001" becomes "EQ123450012".
 */
const deviceItem = (order: Order, device: Device) => ({
  id: device.id,
  state: device.state,
  type: device.hasComplaint ? 'Reclamacion' : '',
  // Nothing to track before the shipment begins, or once it is cancelled.
  wzqExternalId: device.state && device.state !== 'EQCANC' ? device.trackingNumber : '',
  appointment: `${spanishDay(device.expected)} ${isoTime(device.expected).slice(11)}`,
  expectedCompletionDate: orderTime(device.expected),
  product: { id: `EQ${order.id}${device.id}`, name: device.name, href: device.kind, wzqProductType: 'COMPONENTE' },
});

/**
 * Takes id "1", which is why device ids start at "2". For an eSIM, `quantity` carries the ICCID
 * rather than an amount; without one, spreading undefined adds neither key.
 */
const mainItem = ({ number, name, delivery, esimIccid }: Order, { address }: Customer) => ({
  id: '1',
  ...(esimIccid && { type: 'ESIM', quantity: esimIccid }),
  product: {
    wzqProductType: 'SERVICIO',
    productCharacteristic: number ? [{ name: 'TELEFONO', value: number }] : [],
    productRelationship: [{ type: 'isContainedIn', product: { name } }],
    relatedParty: delivery ? [{ role: 'CONTACTO', name: delivery.contactName }] : [],
    place: [delivery ? place(delivery) : { ...address, name: 'DIRECCION CLIENTE', type: '0' }],
  },
});

/**
 * The deadline note is there even when no deadline is known, whereas a penalty that is absent or
 * zero gives no note. A penalty of 45 reads "45.00 €".
 */
const portabilityNotes = ({ deadline, penalty }: NonNullable<Order['portability']>) => [
  {
    author: 'Fecha límite de cancelación',
    date: deadline ? isoTime(deadline) : 'Sin confirmar',
    text: 'Pasada la fecha límite, el cambio de operador ya no se puede detener.',
  },
  ...(penalty ? [{ author: 'Importe de penalización', text: `${penalty.toFixed(2)} €` }] : []),
];

/**
 * The expected completion date here is the day of the portability; when the devices should arrive
 * is told in their own items.
 */
export const orderInProgress = (order: Order, customer: Customer) => ({
  id: order.id,
  state: order.state,
  orderDate: orderTime(order.placed),
  completionDate: order.completed ? spanishDay(order.completed) : 'No aplica',
  expectedCompletionDate: order.portability ? spanishDay(order.portability.date) : 'Sin portabilidad',
  notificationContact: order.delivery?.contactPhone ?? '',
  billingAccount: { id: order.account },
  note: order.portability ? portabilityNotes(order.portability) : [],
  orderItem: [mainItem(order, customer), ...order.devices.map((device) => deviceItem(order, device))],
});

/** A timeline borrows the members of an order for its own figures. */
export function activationDeadlines({ id, placed }: Order, timeline: Timeline) {
  // A `done` of 0 and a missing one both give `baseType` "0"; only `priority` tells a timeline
  // that has not advanced from one that merely explains the steps.
  const { main, mobile, steps, mobileSteps = [], moreMobiles = [], done, deliveryDays = 0 } = timeline;
  const note = [...steps.map((text) => ({ text })), ...mobileSteps.map(([name, text]) => ({ name, text }))];
  // The two counts tell where the joined notes divide: three steps and two mobile steps give five
  // notes, state "3" and type "2". Without mobile steps both are "0", though the notes still hold
  // the main steps. Further mobiles are numbered from "2" and repeat the whole list.
  return {
    id,
    orderDate: spanishDay(placed),
    description: main?.number ?? '',
    expectedCompletionDate: String(main?.days ?? 0),
    category: mobile?.number ?? '',
    requestedCompletionDate: String(mobile?.days ?? 0),
    completionDate: String(deliveryDays),
    priority: done === undefined ? 'Estático' : 'Dinámico',
    baseType: String(done ?? 0),
    state: String(mobileSteps.length ? steps.length : 0),
    type: String(mobileSteps.length),
    note,
    orderItem: moreMobiles.map((number, index) => ({ id: String(index + 2), wzqExternalId: number, note })),
  };
}
