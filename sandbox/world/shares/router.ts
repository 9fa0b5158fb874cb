/*
 * Supplies customers for the diagnosis of a router: one with a different trouble on each line, one
 * who is compensated for a general fault, and one with unpaid bills. A trouble is described by the
 * `router` object of its line, so the lines are otherwise ordinary. `amend` also gives a router
 * model to two lines of other shares, which must already be in the world.
 */
import { addMonths } from '../dates';
import { Customer, Line } from '../customer';
import { account, beach, customer, home, line, plans } from '../customers';
import { WorldShare } from '../share';

/**
 * `more` comes after the default technology and can replace it, as two of the lines in
 * `withTroubles` do.
 */
const landline = (number: string, accountId: string, since: Date, more: Partial<Line>) =>
  line('landline', number, accountId, since, plans.landline, { technology: 'FTTH', ...more });

/**
 * All five lines hang from one account and share a start, so only the technology and the `router`
 * object tell the cases apart. The last is a broadband line, which the `landline` helper can't
 * make, so it states its own technology.
 */
function withTroubles(today: Date): Customer {
  const [id, since] = ['72100001', addMonths(today, -22)];
  return customer({
    document: '21000001N',
    about:
      'Un router por avería: firmware antiguo, consejos, avería general, sin respuesta, y la fibra que abre incidencia',
    firstName: 'Nuria',
    lastName: 'Pardo Salas',
    accounts: [account(id, 'Nuria Pardo Salas', home)],
    lines: [
      landline('912100001', id, since, { technology: 'VEN2-Ull', router: { firmware: 'v0.9.12-ES' } }),
      landline('912100002', id, since, { technology: 'NEBA FTTH', router: { trouble: 'noisy' } }),
      landline('912100003', id, since, { router: { incidence: '3' } }),
      landline('912100004', id, since, { router: { trouble: 'silent' } }),
      line('broadband', '612100005', id, since, plans.fibre600, { technology: 'FTTH', router: { trouble: 'cut' } }),
    ],
  });
}

/**
 * The fault is on the landline of the first account, but the mobiles are split between both
 * accounts, two in each. They cover a plain line in either account, one that already has the bonus
 * and one with unlimited data; moving a line to the other account would lose one of these cases.
 */
function compensated(today: Date): Customer {
  const [first, second, since] = ['72100002', '72100003', addMonths(today, -34)];
  // Put on one mobile from the start, so that the case of a bonus already held exists.
  const bonus = { offering: 'C_3011', name: 'Bono 10 GB Siempre Conectado' };
  return customer({
    document: '21000002J',
    about: 'Su fijo sufre una avería general: le regalamos 10 GB en los móviles de sus dos cuentas',
    firstName: 'Andrés',
    lastName: 'Ibarra Cano',
    phone: { value: '602100011', changed: since },
    accounts: [account(first, 'Andrés Ibarra Cano', home), account(second, 'Andrés Ibarra Cano', beach)],
    lines: [
      landline('912100011', first, since, { router: { model: 'Nodrevo 6', incidence: '1' } }),
      line('mobile', '602100011', first, since, plans.mobile20),
      line('mobile', '602100012', second, since, plans.mobile20),
      line('mobile', '602100013', first, since, plans.mobile50, { extras: [bonus] }),
      line('mobile', '602100014', second, since, plans.mobileUnlimited, { usage: 'unlimitedData' }),
    ],
  });
}

/**
 * The debt sits on the account, and the empty object leaves the landline with the helper's
 * defaults and no trouble of its own.
 */
function unpaid(today: Date): Customer {
  return customer({
    document: '21000003Z',
    about: 'Un fijo con una factura sin pagar y otra a medias: no se le ofrece el diagnóstico del router',
    firstName: 'Sonia',
    lastName: 'Beltrán Roca',
    accounts: [
      account('72100004', 'Sonia Beltrán Roca', home, { unpaid: 'Factura pendiente de pago', isPartlyPaid: true }),
    ],
    lines: [landline('912100021', '72100004', addMonths(today, -11), {})],
  });
}

export const share: WorldShare = {
  customers: (today) => [withTroubles(today), compensated(today), unpaid(today)],
  // Assigns a whole new object, so anything these lines had in `router` is lost and only the model
  // remains.
  amend(world) {
    world.line('610100103').router = { model: 'Zentra 200' };
    world.line('910300301').router = { model: 'Zentra 100' };
  },
};
