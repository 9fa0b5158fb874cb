/*
 * Supplies one customer with two SIMs on the way: a card to activate and an eSIM to install, each
 * for its own line and account. The customer is built first and the two orders are then placed on
 * it, as `placeOrder` needs the finished customer.
 */
import { Customer } from '../customer';
import { account, beach, customer, home, line, plans } from '../customers';
import { addDays, addMonths } from '../dates';
import { placeOrder } from '../orders';
import { WorldShare } from '../share';
import { cardOrder, esimOrder, iccidOf } from '../sim';

/**
 * Worked out once and used in both the description and the order, so the ICCID a reader copies is
 * the one that was ordered.
 */
const WAITING_CARD = iccidOf('602000001', 2);

function withNewSims(today: Date): Customer {
  const since = addMonths(today, -22);
  // The lines are kept in constants so that the orders can point to the same objects that are
  // passed to the customer.
  const withCard = line('mobile', '602000001', '72000001', since, plans.mobile20);
  const withEsim = line('mobile', '602000002', '72000002', since, plans.mobile50);
  const holder = customer({
    document: '20000001Y',
    about: `Una SIM por activar (ICCID ${WAITING_CARD}) y una eSIM por instalar`,
    firstName: 'Irene',
    lastName: 'Salas Bravo',
    email: { value: 'irene.salas@correo.test', changed: since },
    phone: { value: '602000009', changed: since },
    accounts: [account('72000001', 'Irene Salas Bravo', home), account('72000002', 'Irene Salas Bravo', beach)],
    lines: [withCard, withEsim],
  });
  // `line` is added to what `cardOrder` returns, tying the order to its mobile. This order is two
  // days older than the eSIM's.
  placeOrder(holder, addDays(today, -3), { ...cardOrder(WAITING_CARD, today), line: withCard });
  placeOrder(holder, addDays(today, -1), { ...esimOrder(iccidOf(withEsim.number, 2)), line: withEsim });
  return holder;
}

export const share: WorldShare = { customers: (today) => [withNewSims(today)] };
