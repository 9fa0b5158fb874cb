/*
 * Defines offers and invited friends, merges them into `Line` and `Customer`, and supplies
 * customers who use them. Offers belong to a line, while friends and the standing of a guest
 * belong to the customer. Small factories make the offers and the friends, and both the new
 * customers and `amend` draw on them. `amend` writes to lines and a customer from other shares, so
 * those have to be in the world first.
 */
import { Customer } from '../customer';
import { account, customer, home, line, plans } from '../customers';
import { addMonths } from '../dates';
import { WorldShare } from '../share';

/**
 * `conditions` holds HTML, while `name` and `summary` are plain text.
 */
export interface Offer {
  code: string;
  /** "4" is the renewal of a device. */
  product: string;
  name: string;
  summary: string;
  conditions: string;
  /**
   * Says nothing of a lapse: the lapsed offer below still stands as INFORMADO, and `hasLapsed`
   * alone tells it apart.
   */
  state: 'INFORMADO' | 'PENDIENTE' | 'ACEPTADO';
  /** It is listed, but its order is refused. */
  hasLapsed?: boolean;
}

/**
 * Holds a count of months instead of a date, so the same list fits whatever day the world is built
 * for.
 */
export interface Friend {
  name: string;
  monthsAgo: number;
  status: 'Activo' | 'Finalizado' | 'Cancelado';
  /** Euros of the discount that have not come off a bill. */
  pending: number;
}

declare module '../customer' {
  interface Line {
    offers?: Offer[];
  }
  interface Customer {
    friends?: Friend[];
    /** Where a customer stands whom another invited. */
    guest?: 'PDTE_CONTRATACION' | 'EN_CURSO' | 'ACTIVO';
  }
}

/**
 * A factory and not a constant, because several lines carry this offer: each call makes a new
 * object, and a change of `state` on one line can't show up on another.
 */
const moreData = (): Offer => ({
  code: 'GIGAS20',
  product: '1',
  name: '20 GB más cada mes',
  summary: 'Gratis durante 6 meses',
  conditions:
    '<p>Suma <strong>20 GB al mes</strong> a tu tarifa durante 6 meses, gratis y sin permanencia. Después se quitan solos.</p>',
  state: 'INFORMADO',
});

/**
 * The monthly price is written in both the summary and the conditions, so change them together.
 * With the first payment it comes to 29 + 24 × 12.50 = 329 €.
 */
const renewal = (): Offer => ({
  code: 'RENOVE1',
  product: '4',
  name: 'Renueva tu móvil',
  summary: 'Nova 12 por 12,50 €/mes',
  conditions:
    '<p>Pagas 29 € al recibirlo y 24 cuotas de 12,50 € en tu factura, sin intereses.</p><p>Si das de baja la línea antes, pagas de una vez las cuotas que queden. Tienes 14 días para devolverlo.</p>',
  state: 'INFORMADO',
});

/**
 * `more` is spread last and can turn this into another offer, but whatever it leaves out stays:
 * the weekend offer below keeps product "2". Pass a new `code` too when the offers of one line
 * must be told apart.
 */
const callsAbroad = (more: Partial<Offer> = {}): Offer => ({
  code: 'EUROPA100',
  product: '2',
  name: '100 minutos a Europa',
  summary: 'Gratis durante 3 meses',
  conditions: '<p>Llama <strong>100 minutos al mes</strong> a la Unión Europea durante 3 meses, gratis.</p>',
  state: 'INFORMADO',
  ...more,
});

/**
 * `status` and `pending` vary freely: the cancelled friend still has 5 € pending, and the finished
 * one has none.
 */
const friends = (): Friend[] => [
  { name: 'Paula', monthsAgo: 0, status: 'Activo', pending: 7.5 },
  { name: 'Mateo', monthsAgo: 0, status: 'Cancelado', pending: 5 },
  { name: 'Irene', monthsAgo: 12, status: 'Finalizado', pending: 0 },
];

/**
 * The mobile has three offers with different codes, one of them pending. On the landline
 * `callsAbroad` makes all three: as it stands, turned into the lapsed weekend offer, and accepted
 * under the code EUROPA50.
 */
function inviter(today: Date): Customer {
  const [id, since] = ['72200001', addMonths(today, -40)];
  const weekends = { code: 'FINDE', name: 'Fines de semana sin límite', summary: 'Llamadas a móviles desde tu fijo' };
  const conditions = '<p>Los sábados y domingos llamas a móviles sin límite, gratis durante un año.</p>';
  return customer({
    document: '22000001H',
    about: 'Ofertas en dos líneas (una en curso, una caducada y un renove); ha traído a tres amigos con el Plan Amigo',
    firstName: 'Olga',
    lastName: 'Ferrer Luna',
    phone: { value: '602200001', changed: since },
    accounts: [account(id, 'Olga Ferrer Luna', home)],
    lines: [
      line('mobile', '602200001', id, since, plans.mobile20, {
        offers: [moreData(), renewal(), callsAbroad({ state: 'PENDIENTE' })],
      }),
      line('landline', '912200001', id, since, plans.landline, {
        technology: 'FTTH',
        offers: [
          callsAbroad(),
          callsAbroad({ ...weekends, conditions, hasLapsed: true }),
          callsAbroad({ code: 'EUROPA50', name: '50 minutos a Europa', state: 'ACEPTADO' }),
        ],
      }),
    ],
    segments: ['con-ofertas'],
    friends: friends(),
  });
}

/**
 * The inviter is named only in the description, by document and landline. No field links the two
 * customers, so if either value changes in `inviter`, this text must follow.
 */
function guest(today: Date): Customer {
  return customer({
    document: '22000002L',
    about:
      'Le invitó 22000001H (fijo 912200001) y aún no lo ha activado; al entrar le avisamos de una oferta prioritaria',
    firstName: 'Bruno',
    lastName: 'Saiz Mora',
    accounts: [account('72200002', 'Bruno Saiz Mora', home)],
    lines: [line('mobile', '602200002', '72200002', addMonths(today, -2), plans.mobile20, { offers: [moreData()] })],
    segments: ['con-ofertas', 'aviso-ofertas', 'invitado'],
    guest: 'PDTE_CONTRATACION',
  });
}

/**
 * Differs from `guest` in having an active discount and one more segment, for the campaigns.
 */
function courted(today: Date): Customer {
  return customer({
    document: '22000003C',
    about: 'Ve campañas emergentes en Inicio, Ofertas y Mi cuenta; disfruta de su descuento de invitada',
    firstName: 'Carla',
    lastName: 'Nieto Rey',
    accounts: [account('72200003', 'Carla Nieto Rey', home)],
    lines: [line('mobile', '602200003', '72200003', addMonths(today, -3), plans.mobile50, { offers: [callsAbroad()] })],
    segments: ['con-ofertas', 'aviso-ofertas', 'campanas', 'invitado'],
    guest: 'ACTIVO',
  });
}

export const share: WorldShare = {
  customers: (today) => [inviter(today), guest(today), courted(today)],
  // Each assignment replaces the list that was there. The factories run again here, so these
  // offers and friends are separate objects from those of the customers above.
  amend(world) {
    world.line('600100101').offers = [moreData()];
    world.line('600100102').offers = [renewal()];
    world.customer('12345678Z').friends = friends();
  },
};
