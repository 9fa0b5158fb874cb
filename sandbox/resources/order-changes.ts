import { AddressField } from '../../src/app/domain/addresses/address-field';
import { addressTables } from '../../src/app/domain/addresses/autocomplete/address-tables';
import { SandboxContext } from '../http';
import { readDay } from '../world/dates';
import { closeOrder, Delivery, Device, Order, ordersOf } from '../world/orders';
import { towns } from '../world/streets';
import { onInteraction } from './interactions';
import { OrderItemBody, onOrderChange, refuseOrder } from './orders';

// What a customer changes in an order that is on its way. Nothing is copied blindly: the same member of a body means
// something else in the book.

const ordersIn = (c: SandboxContext): Order[] => ordersOf(c.get('session').customer);

/** "3" for the code 003, "BAJO" for BA, and nothing for a house. */
function floorOf(code = ''): string {
  const floor = addressTables[AddressField.FLOOR]?.find(({ id }) => id === code)?.value ?? code;
  return code === 'SP' ? '' : floor.replace('Planta ', '').toUpperCase();
}

function addressOf(place: Partial<Record<string, string>>): Delivery['address'] {
  const { streetType = '', streetName = '', streetNr = '', postCode = '', city = '', stateOrProvince = '' } = place;
  // The address of an order names its province by a code, which the ids of its towns begin with.
  const province = towns.find(({ id }) => id.slice(0, 2) === stateOrProvince)?.province ?? stateOrProvince;
  const floorNumber = floorOf(place['floorNumber']);
  return { streetType, streetName, streetNr, floorNumber, postCode, city, stateOrProvince: province.toUpperCase() };
}

/** The card shows one address and one contact, so those of a device become the order's. */
function changeDelivery(delivery: Delivery, { product }: OrderItemBody): void {
  const place = product?.place?.[0];
  if (place) delivery.address = addressOf(place);
  delivery.contactName = product?.relatedParty?.[0]?.['name'] ?? delivery.contactName;
  delivery.contactPhone =
    product?.productCharacteristic?.find(({ name }) => name === 'TELEFONO')?.value ?? delivery.contactPhone;
}

function changeDevice(device: Device, { expectedCompletionDate, appointment, type }: OrderItemBody): void {
  if (expectedCompletionDate) device.expected = readDay(expectedCompletionDate);
  if (appointment) device.timeSlot = appointment;
  if (type === 'Reclamacion') device.hasComplaint = true;
}

onOrderChange(
  ({ orderItem }) => !!orderItem?.length && orderItem.every(({ id, productOffering }) => id && !productOffering),
  (c, { id, orderItem = [] }) => {
    const order = ordersIn(c).find((each) => each.id === id);
    if (!order?.delivery || order.state !== 'EN CURSO') return refuseOrder(c, 404, 'El pedido no está en curso');
    for (const item of orderItem) {
      const device = order.devices.find((each) => each.id === item.id);
      if (device) changeDevice(device, item);
      changeDelivery(order.delivery, item);
    }
    return undefined;
  },
);

onInteraction('CANCEL_ORDER', (c, _interaction, orderId) => {
  const now = c.get('state').now();
  const order = ordersIn(c).find(({ id, portability }) => portability && id === orderId);
  if (!order) return { code: 4, message: 'No hay ninguna portabilidad en ese pedido' };
  if (order.state === 'CANCELADO') return { code: 1262, message: 'La portabilidad ya está cancelada' };
  const deadline = order.portability?.deadline;
  if (deadline && deadline < now) return { code: 1356, message: 'El plazo ha terminado' };
  closeOrder(order, now, 'CANCELADO');
  order.devices.forEach((device) => (device.state = 'EQCANC'));
  return undefined;
});
