/*
 * Provides devices that are being paid in instalments. One new customer has four of them, spread
 * over a mobile and a landline, with different mixes of penalty, insurance and days left to
 * insure. `amend` also changes the devices of a line that belongs to another customer, which must
 * be in the world by then.
 */
import { Customer, Instalment } from '../customer';
import { account, customer, home, line, plans } from '../customers';
import { addMonths } from '../dates';
import { WorldShare } from '../share';

/**
 * `more` is spread last, so it can replace the defaults of no initial payment and 24 quotas. A
 * penalty or an insurance is absent unless `more` brings it.
 */
const sale = (device: string, imei: string, monthly: number, paid: number, more: Partial<Instalment>): Instalment => ({
  device,
  imei,
  monthly,
  paid,
  initial: 0,
  quotas: 24,
  ...more,
});

function deviceLover(today: Date): Customer {
  // Takes a positive count and goes back: `months(6)` is six months before `today`.
  const months = (count: number) => addMonths(today, -count);
  const id = '70170001';
  return customer({
    document: '17000001B',
    about: 'Cuatro dispositivos a plazos, uno asegurado, y dos compromisos de permanencia',
    firstName: 'Nerea',
    lastName: 'Pastor Luna',
    email: { value: 'nerea.pastor@correo.test', changed: months(6) },
    phone: { value: '617000001', changed: months(6) },
    accounts: [account(id, 'Nerea Pastor Luna', home)],
    lines: [
      line('mobile', '617000001', id, months(6), plans.mobile50, {
        instalments: [
          sale('Nébula X6 256 GB', '356789017000011', 24.5, 1, { initial: 79, penalty: 120.5, insurableDays: 120 }),
          sale('Nébula Mini 64 GB', '356789017000029', 8, 3, { insurableDays: 3 }),
          sale('Cometa Pro 128 GB', '356789017000037', 12, 5, { insurance: { code: '15', since: months(5) } }),
        ],
      }),
      line('landline', '917000001', id, months(60), plans.landline, {
        technology: 'FTTH',
        instalments: [sale('Tableta Órbita 11', 'ORB11A1700045', 9, 2, { insurableDays: 30 })],
      }),
    ],
  });
}

export const share: WorldShare = {
  customers: (today) => [deviceLover(today)],
  amend(world) {
    // Gives every device on the line the same 21 days, whatever it had before. A line without
    // instalments is passed over.
    for (const phone of world.line('600100101').instalments ?? []) phone.insurableDays = 21;
  },
};
