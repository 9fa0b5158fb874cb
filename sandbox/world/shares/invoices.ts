/*
 * Covers the unusual cases of billing: charges of zero or below, different billing cycles, unpaid
 * bills and lines that have been closed. `customers` adds two customers, and `amend` gives closed
 * lines to the accounts of a third, who must already exist. Closed lines hang from their account
 * and not from the customer's `lines`, and each is an ordinary line with an `until` added.
 */
import { Customer } from '../customer';
import { account, beach, customer, home, line, plans } from '../customers';
import { addDays, addMonths } from '../dates';
import { WorldShare } from '../share';

const NAME = 'Teresa Aguilar Mora';

/** Both lines went three days ago. */
function withoutLines(today: Date): Customer {
  const name = 'Marina Soler Prats';
  // Returns a fragment to spread into the options of an account. Its line began 20 months ago and
  // ended three days ago.
  const closed = (id: string, number: string) => ({
    closedLines: [{ ...line('mobile', number, id, addMonths(today, -20), plans.mobile50), until: addDays(today, -3) }],
  });
  // No `lines` are passed, so the two numbers appear only under the accounts. The second account
  // joins its unpaid notice and its closed line in one object.
  return customer({
    document: '14141415A',
    about: 'Acaba de dar de baja sus líneas, y debe facturas en la segunda de sus cuentas',
    firstName: 'Marina',
    lastName: 'Soler Prats',
    accounts: [
      account('70140004', name, home, closed('70140004', '601400144')),
      account('70140005', name, beach, { unpaid: 'Factura pendiente de pago', ...closed('70140005', '601400145') }),
    ],
  });
}

export const share: WorldShare = {
  // The first customer has one line for each account, begun 44 months ago, 28 months ago and
  // today. The line that starts today belongs to the account described as having no bills yet, so
  // moving its date back would undo that case.
  customers: (today) => [
    customer({
      document: '14141414W',
      about: 'Tres cuentas domiciliadas: una con una factura de 0 € y un abono, y una todavía sin facturas',
      firstName: 'Teresa',
      lastName: 'Aguilar Mora',
      email: { value: 'teresa.aguilar@correo.test', changed: addMonths(today, -30) },
      phone: { value: '601400141', changed: addMonths(today, -30) },
      accounts: [
        account('70140001', NAME, home, {
          specialCharges: {
            1: { title: 'Un mes de regalo', detail: 'Por traer a un amigo', total: 0 },
            3: { title: 'Devolución', detail: 'Te cobramos de más', total: -12.5 },
          },
        }),
        account('70140002', NAME, beach, { cycle: 15 }),
        account('70140003', NAME, home, { cycle: 8 }),
      ],
      lines: [
        line('mobile', '601400141', '70140001', addMonths(today, -44), plans.mobile50),
        line('mobile', '601400142', '70140002', addMonths(today, -28), plans.mobileUnlimited, {
          usage: 'unlimitedData',
        }),
        line('mobile', '601400143', '70140003', today, plans.mobile20),
      ],
    }),
    withoutLines(today),
  ],

  amend(world, today) {
    const months = (count: number) => addMonths(today, -count);
    // Relies on the order of the accounts: the first is taken as the flat and the second as the
    // holiday flat, and both must exist.
    const [flat, holidayFlat] = world.customer('11111111H').accounts;
    // Both assignments replace any closed lines the account had. This mobile ran for 37 months,
    // from 40 to 3 months ago; the landline below ran for four, from 12 to 8 months ago.
    flat.closedLines = [{ ...line('mobile', '600600601', flat.id, months(40), plans.mobile50), until: months(3) }];
    holidayFlat.closedLines = [
      { ...line('landline', '960600602', holidayFlat.id, months(12), plans.landline), until: months(8) },
    ];
  },
};
