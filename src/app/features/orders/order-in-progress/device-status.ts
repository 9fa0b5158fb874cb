import dayjs from 'dayjs';
import { ProductOrderItemModel } from '@app/domain/orders/product-order/product-order-item.model';
import { ProductOrderModel } from '@app/domain/orders/product-order/product-order.model';
import { readDayFirstDate } from '@app/shell/json/read-date';
import { OrderInProgressCmsModel, membersOf, tableOf } from './order-in-progress.cms-model';

export interface OrderDeviceStatusViewModel {
  id: string;
  productId: string;
  title: string;
  /** The name of its state's group. */
  data: string;
  orderStatusColor?: 'red' | 'green' | 'black';
  hasStatus: boolean;
  isChangeable: boolean;
}

/** The group of a device without state, as the colour lists may name it. */
const NO_STATE = '-1';

/** A whole member counts before a part of one, or "EQENV" would fall into the group of "EQENVINC". */
function groupOf({ state }: ProductOrderItemModel, cms: OrderInProgressCmsModel): string {
  if (!state) return NO_STATE;
  const groups = [...tableOf(cms.orderStatusCodes, '/')].reverse();
  const found =
    groups.find(([, states]) => membersOf(states).includes(state)) ??
    groups.find(([, states]) => states.includes(state));
  return found?.[0] ?? '';
}

function colorOf(group: string, cms: OrderInProgressCmsModel): OrderDeviceStatusViewModel['orderStatusColor'] {
  if (membersOf(cms.orderStatusColorBlack).includes(group)) return 'black';
  if (membersOf(cms.orderStatusColorGreen).includes(group)) return 'green';
  return membersOf(cms.orderStatusColorRed).includes(group) ? 'red' : undefined;
}

function isInTime(device: ProductOrderItemModel, hours: number): boolean {
  const appointment = readDayFirstDate(device.appointment);
  return !!appointment && dayjs().diff(appointment, 'second') < hours * 3600;
}

export function deviceStatusOf(
  device: ProductOrderItemModel,
  order: ProductOrderModel,
  cms: OrderInProgressCmsModel,
): OrderDeviceStatusViewModel {
  const group = groupOf(device, cms);
  const name = tableOf(cms.orderStatusGroups).get(group) ?? cms.orderStatusCodeEmpty;
  return {
    id: device.id,
    productId: device.product.id,
    title: device.product.name,
    // Most parcels that the carrier reports as lost turn up again.
    data: name === 'Equipamiento Perdido' ? 'Pedido en reparto' : name,
    orderStatusColor: colorOf(group, cms),
    hasStatus: name.toLowerCase() !== cms.orderStatusCodeEmpty.toLowerCase(),
    isChangeable:
      order.address.type === cms.typeAddress &&
      !order.hasEstafeta &&
      membersOf(cms.orderStatusTransEditables).includes(group) &&
      isInTime(device, cms.orderStatusTransTime),
  };
}

/** Whether the order may get another address and contact person. Its last device decides. */
export function isOrderEditable(order: ProductOrderModel, cms: OrderInProgressCmsModel): boolean {
  const device = order.devices.at(-1);
  if (!device || !order.hasPortability || !membersOf(cms.typeTypologyEditable).includes(order.address.type))
    return false;
  const names = tableOf(cms.orderStatusGroups);
  const name = names.get(groupOf(device, cms)) ?? cms.orderStatusCodeEmpty;
  return membersOf(cms.orderStatusLogEditables).some((group) => names.get(group) === name);
}
