/*
 * Adds two customers whose last two bills differ in opposite directions, one up and one down. A
 * single travel charge makes the difference, placed on a different bill for each. The second
 * customer also has an account still in preparation, whose only line starts today.
 */
import { account, beach, customer, home, line, plans } from '../customers';
import { addMonths } from '../dates';
import { WorldShare } from '../share';

/**
 * These fields join the shared `Account` type and are optional, so accounts made elsewhere stay
 * valid and behave as if none were set.
 */
declare module '../customer' {
  interface Account {
    /** "ACEPTADA" without one. */
    status?: 'EN_ELABORACION';
    /** Its paper bill is the short one. */
    summary?: boolean;
    /** The customer is told how its last bill differs from the one before. */
    isCompared?: boolean;
  }
}

/**
 * Shared by both customers. Under key 0 it goes with the bill that has risen, and under key 1 with
 * the one that has fallen, so swapping the keys would contradict what `about` says of them.
 */
const trip = { title: 'Datos en el extranjero', detail: 'Fuera de la Unión Europea', euros: 18.15 };

export const share: WorldShare = {
  customers(today) {
    // Takes a positive count and goes backwards: `months(20)` is twenty months before today.
    // Contact details and lines use it alike, so they age together.
    const months = (count: number) => addMonths(today, -count);
    return [
      customer({
        document: '16000001M',
        about: 'Su última factura ha subido; la recibe en papel, y puede cambiar de ciclo',
        firstName: 'Elena',
        lastName: 'Prieto Luna',
        email: { value: 'elena.prieto@correo.test', changed: months(20) },
        phone: { value: '601600161', changed: months(20) },
        address: beach,
        accounts: [
          account('70160001', 'Elena Prieto Luna', home, {
            paper: true,
            isCompared: true,
            specialCharges: { 0: trip },
          }),
        ],
        lines: [
          line('mobile', '601600161', '70160001', months(20), plans.mobile50),
          line('mobile', '601600162', '70160001', months(16), plans.mobile20),
        ],
        segments: ['factura-mayor', 'fidelizado'],
      }),
      customer({
        document: '16000002Y',
        about: 'Su última factura ha bajado; su segunda cuenta está en elaboración y le impide cambiar de ciclo',
        firstName: 'Andrés',
        lastName: 'Cano Rubio',
        email: { value: 'andres.cano@correo.test', changed: months(12) },
        phone: { value: '601600163', changed: months(12) },
        accounts: [
          account('70160002', 'Andrés Cano Rubio', home, { cycle: 15, isCompared: true, specialCharges: { 1: trip } }),
          account('70160003', 'Andrés Cano Rubio', beach, { status: 'EN_ELABORACION' }),
        ],
        lines: [
          line('mobile', '601600163', '70160002', months(12), plans.mobile50),
          line('mobile', '601600164', '70160003', today, plans.mobile20),
        ],
        segments: ['factura-menor'],
      }),
    ];
  },
};
