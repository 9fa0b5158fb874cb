/*
 * Samples of the discounts for bringing a friend: those earned with guests, grouped by year, and
 * those the customer got as a guest. Every group passes through one function that adds up what is
 * still pending. The dates are fixed text, day first, so they don't move with the sample day.
 */
import * as id from '../../src/app/shell/http/resource-paths';
import { Samples, ok } from '../sample-ground';

/**
 * Guests differ only in identity and year. Nothing is pending for them, so they add 0 to the total
 * of their group.
 */
const friend = (document: string, name: string, surname: string, telephoneNumber: string, year: number) => ({
  document,
  name,
  surname,
  telephoneNumber,
  contractDate: `03-05-${year} 10:12:40`,
  activationDate: `06-05-${year} 09:30:00`,
  statusLineDate: `06-05-${year} 09:30:00`,
  startDate: `01-06-${year} 00:00:00`,
  endDate: `31-08-${year} 23:59:59`,
  amountDiscount: '57.86',
  statusLine: 'Activo',
  totalDiscounted: '0.00',
  status: 'Finalizado',
  description: 'Descuento MGM Invitante 57.86 Euros sobre total factura',
  amountPending: '0.00',
});

/**
 * The pending amounts are text and are added as numbers: "25.00" alone gives "25.00", and an empty
 * list gives "0.00". They need a decimal point, since a comma would turn the total into "NaN".
 */
const period = (promocionalPeriod: string, individuals: { amountPending: string }[]) => ({
  promocionalPeriod,
  totalPending: individuals.reduce((sum, { amountPending }) => sum + Number(amountPending), 0).toFixed(2),
  individuals,
});

/** What the customer got as somebody's guest. */
function withoutFriend(euros: string, own: { status: string; endDate: string; amountPending: string }) {
  // The amount may have a decimal comma. "33,06" stays as it is in the description and becomes
  // "33.06" in the discount, while "25" becomes "25.00".
  const discount = {
    document: null,
    name: null,
    surname: null,
    telephoneNumber: null,
    relatedParty: [],
    description: `Descuento MGM Invitado ${euros} Euros sobre total factura`,
    amountDiscount: Number(euros.replace(',', '.')).toFixed(2),
    ...own,
  };
  // A fixed label stands where the other groups have their year, and the group holds just this one
  // discount.
  return period('Descuento no asociado', [discount]);
}

export const samples: Samples = {
  [id.FRIEND_PLAN_ID]: {
    ListIndividuals: [
      period('2022', [
        friend('35000001Y', 'Irene', 'Salas Prieto', '600350001', 2022),
        friend('35000002F', 'Tomás', 'Lago Benet', '600350002', 2022),
      ]),
      period('2021', [friend('35000003P', 'Noa', 'Cuevas Marín', '600350003', 2021)]),
      withoutFriend('25', { status: 'Cancelado', endDate: '', amountPending: '25.00' }),
      withoutFriend('33,06', { status: 'Finalizado', endDate: '31-03-2021 23:59:59', amountPending: '0.00' }),
    ],
    ...ok,
  },
  [`${id.FRIEND_PLAN_ID}Post`]: { individual: {}, error: { code: 0 } },
  [`${id.FRIEND_PLAN_ID}check`]: {
    individual: {
      name: 'Descuento MGM Invitado 77.42 Euros sobre total factura',
      amountDiscount: '77.42',
      status: 'PDTE_CONTRATACION',
    },
    ...ok,
  },
};
