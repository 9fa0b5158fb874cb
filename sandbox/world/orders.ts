import { Address, Customer, Line } from './customer';
import { addDays } from './dates';

declare module './customer' {
  interface Customer {
    /** Newest first; see `ordersOf`. */
    orders?: Order[];
  }
}

export interface Device {
  /** Of its order item: "2" and up. */
  id: string;
  name: string;
  /** "ROUTER", "TERMINAL", "SIM" and the like. */
  kind: string;
  /** The carrier's code: "EQPREP", "EQENV", "EQREP", "EQRECLI" once delivered; "" while it has said nothing. */
  state: string;
  expected: Date;
  trackingNumber: string;
  timeSlot?: string;
  hasComplaint?: boolean;
}

export interface Delivery {
  address: Pick<
    Address,
    'streetType' | 'streetName' | 'streetNr' | 'floorNumber' | 'postCode' | 'city' | 'stateOrProvince'
  >;
  toPostOffice?: boolean;
  contactName: string;
  contactPhone: string;
}

/** The steps until a new line works. */
export interface Timeline {
  /** The landline or broadband line that it is about; without one it is about `mobile`. */
  main?: { number: string; days: number };
  mobile?: { number: string; days: number };
  steps: string[];
  /** The steps that follow for `mobile` and each of `moreMobiles`, as name and text. */
  mobileSteps?: [name: string, text: string][];
  moreMobiles?: string[];
  /** How many are done. Without it the timeline only explains them. */
  done?: number;
  deliveryDays?: number;
}

export interface Order {
  id: string;
  account: string;
  number: string;
  /** What was ordered, as the card names it. */
  name: string;
  placed: Date;
  state: 'EN CURSO' | 'FINALIZADO' | 'CANCELADO';
  completed?: Date;
  devices: Device[];
  delivery?: Delivery;
  portability?: { date: Date; deadline?: Date; penalty?: number };
  timeline?: Timeline;
  /** Makes it the order of an eSIM, which "Mis pedidos" leaves out. */
  esimIccid?: string;
}

export interface NewOrder extends Partial<Omit<Order, 'id' | 'devices' | 'delivery'>> {
  name: string;
  /** Gives number and account. */
  line?: Line;
  /** What is shipped; by default still in the warehouse, and due in four days. */
  devices?: (Pick<Device, 'name' | 'kind'> & Partial<Device>)[];
  /** By default to the holder, at home. */
  delivery?: Partial<Delivery>;
}

export const ordersOf = (customer: Customer): Order[] => (customer.orders ??= []);

const deliveryTo = (customer: Customer): Delivery => ({
  address: customer.address,
  contactName: customer.company ?? `${customer.lastName}, ${customer.firstName}`,
  contactPhone: customer.phone?.value ?? '',
});

/** Enters an order in the book. What has nothing to ship or to wait for is finished at once. */
export function placeOrder(customer: Customer, now: Date, { line, devices = [], delivery, ...own }: NewOrder): Order {
  const orders = ordersOf(customer);
  const id = `${customer.id.slice(-5)}${String(orders.length + 1).padStart(3, '0')}`;
  const state = own.state ?? (devices.length || own.timeline || own.esimIccid ? 'EN CURSO' : 'FINALIZADO');
  const order: Order = {
    id,
    account: line?.account ?? customer.accounts[0]?.id ?? '',
    number: line?.number ?? '',
    placed: now,
    completed: state === 'EN CURSO' ? undefined : now,
    devices: devices.map((device, index) => ({
      id: String(index + 2),
      state: 'EQPREP',
      expected: addDays(now, 4),
      trackingNumber: `BV${id}ES`,
      ...device,
    })),
    delivery: devices.length || delivery ? { ...deliveryTo(customer), ...delivery } : undefined,
    ...own,
    state,
  };
  orders.unshift(order);
  return order;
}

export function closeOrder(order: Order, now: Date, state: 'FINALIZADO' | 'CANCELADO' = 'FINALIZADO'): void {
  Object.assign(order, { state, completed: now, timeline: undefined });
}
