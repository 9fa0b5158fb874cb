import { Line } from './customer';
import { addMonths, isoTime } from './dates';
import { saleIdOf } from './instalments';

/** How long a new line stays, in months. */
const MINIMUM_STAY = 12;

/** What leaving costs for each month of that stay that is left. */
const PENALTY_A_MONTH = 7.5;
const MONTH = 30.5 * 24 * 3600 * 1000;

/** What binds a line: the time after its installation, and the devices that came with a discount. */
export function lineAgreements({ since, instalments = [], number }: Line, now: Date) {
  const stay = addMonths(since, MINIMUM_STAY);
  const penalty = Math.ceil((stay.getTime() - now.getTime()) / MONTH) * PENALTY_A_MONTH;
  const ofLine = { id: `ALTA-${number}`, name: 'Descuento en el alta', href: '', start: since, end: stay, penalty };
  const ofDevices = instalments.map((sale) => ({
    id: `VAP-${saleIdOf(sale)}`,
    name: 'Descuento en el dispositivo',
    href: saleIdOf(sale),
    start: addMonths(now, -sale.paid),
    end: addMonths(now, sale.quotas - sale.paid),
    penalty: sale.penalty ?? 0,
  }));
  return [...ofDevices, ofLine]
    .filter(({ penalty }) => penalty > 0)
    .map(({ id, name, href, start, end, penalty }) => ({
      id,
      name,
      href,
      characteristic: [{ name: 'IMPORTE REAL', value: penalty.toFixed(2) }],
      agreementPeriod: { startDateTime: isoTime(start), endDateTime: isoTime(end) },
    }));
}
