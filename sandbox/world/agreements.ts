import { Line } from './customer';
import { addMonths, isoTime } from './dates';

/** How long a new line stays, in months. */
const MINIMUM_STAY = 12;

/** What binds a line: the time after its installation, and the phone that is being paid with it. */
export function lineAgreements({ since, instalment, number }: Line, now: Date) {
  const stay = addMonths(since, MINIMUM_STAY);
  const agreements = stay > now ? [{ id: `ALTA-${number}`, name: 'Alta de la línea', start: since, end: stay }] : [];
  if (instalment) {
    const { device, quotas, paid } = instalment;
    const [start, end] = [addMonths(now, -paid), addMonths(now, quotas - paid)];
    agreements.push({ id: `VAP-${number}`, name: device, start, end });
  }
  return agreements.map(({ id, name, start, end }) => ({
    id,
    name,
    agreementPeriod: { startDateTime: isoTime(start), endDateTime: isoTime(end) },
  }));
}

/** Customers have agreed to hear of the brand's offers. */
export const consents = [{ id: '11', name: 'Comunicaciones comerciales', status: 'accepted' }];
