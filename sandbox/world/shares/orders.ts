/*
 * Places orders for customers who come from other shares: a newcomer who has nothing else, one
 * with a history, and one with a line under revision. Everything happens in `amend`, because
 * `placeOrder` needs a customer who is already in the world. Dates are counted from `today`, so a
 * deadline stays past or open whenever the world is built. An order names its line by passing the
 * line itself, or by a bare number when the customer doesn't have that line yet.
 */
import { Customer } from '../customer';
import { account, home, plans } from '../customers';
import { addDays } from '../dates';
import { postOffices } from '../delivery-sites';
import { placeOrder } from '../orders';
import { World, WorldShare } from '../share';

/** Nothing but orders: one that can be changed in every way, and one past its deadline. */
function welcomeNewCustomer(customer: Customer, today: Date): void {
  const day = (days: number) => addDays(today, days);
  // `setHours` returns a number of milliseconds, hence the new `Date` around it. The hour is local
  // time.
  const twoOClock = (days: number) => new Date(day(days).setHours(14, 0, 0, 0));
  // Adds an account only if there is none, so one that exists is kept and not doubled.
  if (!customer.accounts.length) customer.accounts.push(account('70070001', 'Hugo Campos Rey', home));
  // The order past its deadline: the number moves tomorrow, but changes closed at 14:00 yesterday.
  placeOrder(customer, day(-10), {
    name: plans.mobile20.name,
    number: '600700703',
    state: 'EN CURSO',
    portability: { date: day(1), deadline: twoOClock(-1) },
  });
  // The order that can still be changed: the number moves in eight days and the deadline is 14:00
  // in six days. `done` counts the finished steps, here two of three, so it must not exceed the
  // length of `steps`. The landline number stands both in the order and in `timeline.main`; keep
  // them equal.
  placeOrder(customer, day(-9), {
    name: `${plans.fibre600.name} y ${plans.landline.name}`,
    number: '910700700',
    portability: { date: day(8), deadline: twoOClock(6), penalty: 35.5 },
    devices: [
      { name: 'Router Wi-Fi 6', kind: 'ROUTER', state: 'EQENV', expected: day(5) },
      { name: 'Teléfono inalámbrico', kind: 'TERMINAL', state: 'EQREP', expected: day(-4) },
    ],
    timeline: {
      main: { number: '910700700', days: 15 },
      mobile: { number: '600700701', days: 2 },
      moreMobiles: ['600700702'],
      steps: ['Hemos recibido tu pedido', 'Tu router está en camino', 'Instalamos la fibra en tu casa'],
      mobileSteps: [
        ['Portabilidad', 'Pedimos tu número a tu operador actual'],
        ['Activación', 'Pon tu SIM nueva y listo'],
      ],
      done: 2,
      deliveryDays: 5,
    },
  });
}

/**
 * Goes from the oldest order, 40 days ago, to yesterday's. The customer and the lines are looked
 * up separately, and nothing here checks that they belong together.
 */
function fillHistory(world: World, today: Date): void {
  const customer = world.customer('12345678Z');
  const day = (days: number) => addDays(today, days);
  const mobile = world.line('600100101');
  placeOrder(customer, day(-40), { name: 'Hucha de datos', line: mobile });
  placeOrder(customer, day(-5), { name: 'Bono 100 MB', line: mobile });
  // The `!` asserts that some post office has VALENCIA as its city, in capitals. If the list loses
  // it, reading `address` throws and the world can't be built.
  placeOrder(customer, day(-2), {
    name: 'Renove Nébula X6',
    line: world.line('600100102'),
    devices: [{ name: 'Nébula X6 256 GB', kind: 'TERMINAL', state: 'EQENV' }],
    delivery: { toPostOffice: true, address: postOffices.find(({ address }) => address.city === 'VALENCIA')!.address },
  });
  placeOrder(customer, day(-1), {
    name: 'Amplificador Wi-Fi',
    line: world.line('910100100'),
    devices: [{ name: 'Amplificador Wi-Fi', kind: 'ROUTER', state: '' }],
    timeline: {
      main: { number: '910100100', days: 5 },
      steps: ['Recibimos tu pedido', 'Lo preparamos en el almacén', 'Te lo llevamos a casa'],
      deliveryDays: 3,
    },
  });
}

export const share: WorldShare = {
  // All the numbers and documents used here come from other shares, so this can't run before their
  // customers are in place.
  amend(world, today) {
    welcomeNewCustomer(world.customer('22222222J'), today);
    fillHistory(world, today);
    placeOrder(world.customer('01234567L'), addDays(today, -1), {
      name: 'Revisión de la línea',
      line: world.line('600200205'),
      state: 'EN CURSO',
    });
  },
};
