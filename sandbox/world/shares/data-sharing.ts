/*
 * Sets up the lines on which sharing of data can be tried: one new customer with five mobiles,
 * plus sharing codes and past transfers for lines of other customers. `customers` creates the five
 * lines, and `amend` then looks lines up by number and writes on what `sharingOf` returns. It
 * therefore has to run once the lines of all the shares it names are in the world.
 */
import { account, customer, home, line, plans } from '../customers';
import { SharingCode, sharingOf, Transfer } from '../data-sharing';
import { addDays, addMonths } from '../dates';
import { WorldShare } from '../share';

const ACCOUNT = '72215001';

/**
 * Keyed by line number. The last two entries are the fourth and fifth mobiles of the customer
 * below; the first three have no entry, so `amend` leaves their code as it was.
 */
const codes: Record<string, number> = {
  '600100101': SharingCode.on,
  '600100102': SharingCode.on,
  '600200201': SharingCode.on,
  '600200202': SharingCode.on,
  '600200203': SharingCode.on,
  '600200206': SharingCode.incompatiblePlan,
  '600200207': SharingCode.suspended,
  '622150014': SharingCode.pending,
  '622150015': SharingCode.incompatibleService,
};

export const share: WorldShare = {
  // `place` gives both the last digit and the age of a line: 1 makes 622150011, begun 20 months
  // ago like the contact phone, and 5 makes 622150015, begun 16 months ago.
  customers: (today) => [
    customer({
      document: '22100001Z',
      about:
        'Cinco móviles que aún no comparten gigas: tres se pueden activar, uno está pendiente y otro no es compatible',
      firstName: 'Nuria',
      lastName: 'Beltrán Cano',
      phone: { value: '622150011', changed: addMonths(today, -20) },
      accounts: [account(ACCOUNT, 'Nuria Beltrán Cano', home)],
      lines: [1, 2, 3, 4, 5].map((place) =>
        line('mobile', `62215001${place}`, ACCOUNT, addMonths(today, place - 21), plans.mobile20, {
          usage: 'noDeposit',
        }),
      ),
    }),
  ],
  amend(world, today) {
    for (const [number, code] of Object.entries(codes)) sharingOf(world.line(number)).code = code;
    const past = (daysAgo: number, to: string, megabytes: number, type: Transfer['type']): Transfer => ({
      date: addDays(today, -daysAgo),
      to,
      megabytes,
      type,
    });
    const firstMonth = past(63, '600200203', 2048, 'PERIODICA');
    // `Object.assign` adds to the sharing state without dropping the code that the loop has just
    // set. The transfers run from oldest to newest, and the periodic entry repeats the first of
    // them with an origin added, so the two can't drift apart.
    Object.assign(sharingOf(world.line('600200201')), {
      accrued: 8192,
      transfers: [
        firstMonth,
        past(55, '600200202', 1536, 'PUNTUAL'),
        past(40, '600200203', 1024, 'PUNTUAL'),
        past(33, '600200203', 2048, 'PERIODICA'),
      ],
      periodic: [{ ...firstMonth, origin: 'CES-600200201-1' }],
    });
  },
};
