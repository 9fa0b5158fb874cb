/*
 * Builds the catalogue entries of two televisions, their packs and equipment, and three customers
 * with whom contracting can be tried. Short tuples go through `basics` or `extras` to `packOf`,
 * which lays price, promotion and television details over what `listed` yields. The plan entries
 * and packs 5101 and 5102 come straight from `listed`, so they have neither a price nor a `tv`
 * field here. `share` holds the products as a finished list but the customers as a function of the
 * day, because their dates count back from it.
 */
import { priceOf } from '../catalogue';
import { Address, Customer, Line } from '../customer';
import { account, customer, home, line, plans } from '../customers';
import { addMonths } from '../dates';
import { CatalogueProduct, TvKind } from '../product';
import { WorldShare } from '../share';

type Pack = [id: string, phrase: string, price: number, logo: string, description: string, more?: More];
/**
 * A pack without a code makes `packOf` pass undefined, so the default parameter of `listed`
 * applies: 4412 gets SUB4412 although it has a promotion, while 4411 gets the PRUEBA1M that comes
 * with its free month.
 */
type More = Pick<CatalogueProduct, 'promotion'> & { code?: string };

/** What the answers about television tell of a pack besides what every product has. */
const listed = (id: string, phrase: string, logo: string, description: string, code = `SUB${id}`) => ({
  id: `C_${id}`,
  phrase,
  logo: `paquete-${logo}`,
  specification: { wzqLargeDescription: description, wzqExternalCode: code },
});

/**
 * The subcategory in `tv` decides how the pack is treated later: 'Canal Secundario' can be added
 * to a television that is already there, 'Canal Principal' is reported as a basic channel.
 */
function packOf(tv: CatalogueProduct['tv'], [id, phrase, price, logo, description, more]: Pack): CatalogueProduct {
  return {
    ...listed(id, phrase, logo, description, more?.code),
    description,
    price,
    promotion: more?.promotion,
    tv,
    characteristics: { AGRUPACION: 'canales-tv' },
    sheet: { features: [['Canales', `<p>${description}</p>`]] },
  };
}

/** A basic pack may become the plan of a TV line, and so has a package. */
const basics = (kind: TvKind, packs: Pack[]) =>
  packs.flatMap((pack) => [
    { id: `P_${pack[0]}`, phrase: pack[1] },
    packOf({ subcategory: 'Canal Principal', kind }, pack),
  ]);

/**
 * Unlike a basic pack, an extra gets no `P_` entry. Each tuple yields one product, which can be
 * added to a television but can't be its plan.
 */
const extras = (kind: TvKind, packs: Pack[]) =>
  packs.map((pack) => packOf({ subcategory: 'Canal Secundario', kind }, pack));

/**
 * The promotion and its code travel together as the last item of a tuple. The Tamsel TV plan takes
 * only the promotion from here and repeats the code itself, so a new code has to be written in
 * both places.
 */
const freeMonth = { promotion: { name: 'El primer mes, gratis', price: 0, months: 1 }, code: 'PRUEBA1M' };
/**
 * Having no `months`, this price gets no end date when the discount of a channel is worked out.
 */
const included = { promotion: { name: 'Gratis para siempre', price: 0 } };
/**
 * Takes whole euros, as the cents in the name are fixed text: 9 gives "3 meses a 9,00 €/mes". The
 * same number becomes the promotion price, which a line must pay exactly for the promotion to
 * count.
 */
const threeMonthsAt = (price: number) => ({
  promotion: { name: `3 meses a ${price},00\u00a0€/mes`, price, months: 3 },
});

const brandTv = [
  listed(plans.tvBrivona.id, plans.tvBrivona.name, 'tv', 'Series, cine y lo esencial, en 40 canales.'),
  listed('5102', 'Pack Documentales', 'documentales', 'Naturaleza, historia y viajes.'),
  ...basics('BTV', [
    ['4411', 'Brivona TV Series', 9, 'series', 'Temporadas completas y un estreno cada semana.', freeMonth],
    ['4412', 'Brivona TV Deporte', 15, 'deporte', 'Fútbol, baloncesto y tenis en directo.', threeMonthsAt(9)],
    ['4413', 'Brivona TV Cine', 6, 'cine', 'Más de 2.000 películas.'],
    ['4414', 'Cine con anuncios', 6, 'cine', 'Más de 2.000 películas, en una pantalla.'],
    ['4415', 'Cine sin anuncios', 11, 'cine', 'Más de 2.000 películas en 4K, en tres pantallas.'],
  ]),
  ...extras('BTV', [
    ['5111', 'Pack Música', 2, 'musica', 'Conciertos y videoclips a todas horas.', included],
    ['5112', 'Pack Peques', 4, 'infantil', 'Dibujos sin anuncios, también en inglés.', threeMonthsAt(2)],
    ['5113', 'Pack Motor', 5, 'motor', 'Todas las carreras, con sus entrenamientos.'],
  ]),
];

/**
 * `listed` takes no promotion, so the plan has it added by hand after the spread.
 */
const groupTv = [
  {
    ...listed(plans.tvTamsel.id, plans.tvTamsel.name, 'tv', 'Más de 80 canales, para toda la familia.', 'PRUEBA1M'),
    promotion: freeMonth.promotion,
  },
  listed('5101', 'Pack Infantil', 'infantil', 'Dibujos y series para los pequeños.'),
  ...basics('QTV', [
    ['4421', 'Tamsel TV Total', 24, 'series', 'Todo lo de Familiar y 50 canales más.'],
    ['4422', 'Tamsel TV Deporte', 18, 'deporte', 'Fútbol, baloncesto y tenis en directo.', threeMonthsAt(12)],
    ['4423', 'Tamsel TV Estrenos', 8, 'cine', 'El cine, recién salido de las salas.'],
    ['4424', 'Estrenos HD', 8, 'cine', 'El cine recién salido de las salas, en alta definición.'],
    ['4425', 'Estrenos 4K', 12.5, 'cine', 'El cine recién salido de las salas, en 4K.'],
  ]),
  ...extras('QTV', [
    ['5121', 'Pack Conciertos', 2.5, 'musica', 'Ópera, jazz y festivales.', included],
    ['5122', 'Pack Viajes', 4.95, 'documentales', 'Viajes, cocina y naturaleza.', threeMonthsAt(2)],
    ['5123', 'Pack Carreras', 6, 'motor', 'Coches y motos, con cámara a bordo.'],
  ]),
];

/** The decoder is lent; who leaves within a year pays for it. */
const equipment: CatalogueProduct[] = [
  {
    id: 'C_5191',
    phrase: 'Descodificador Tamsel TV',
    tv: { subcategory: 'Descodificador', kind: 'QTV' },
    offering: {
      productOfferingPrice: [{ name: 'Cesión', price: [priceOf(0), priceOf(60, 'permanencia')] }],
      productOfferingTerm: [{ name: 'Permanencia tv', duration: '12' }],
    },
  },
  { id: 'C_5192', phrase: 'Gastos de envío', price: 9.95, tv: { subcategory: 'Gastos de envío', kind: 'QTV' } },
];

/**
 * Whatever isn't named here is inherited from `home`, so a change there reaches this address too.
 */
const ceuta: Address = {
  ...home,
  id: 'DIR-1813',
  streetName: 'REAL',
  postCode: '51001',
  city: 'CEUTA',
  stateOrProvince: 'CEUTA',
};

/** The segment to which the entry offers the group's television. */
const GROUP_TARGET = ['objetivo-tamsel-tv'];

function customers(today: Date): Customer[] {
  const since = addMonths(today, -20);
  // `more` is spread last, so a caller can replace the FTTH default as well as add fields such as
  // `isUnfitForTv`.
  const landline = (number: string, accountId: string, more: Partial<Line> = {}) =>
    line('landline', number, accountId, since, plans.landline, { technology: 'FTTH', ...more });
  // The first customer has one landline for each case in `about`, in the same order. A television
  // is a line of its own that shares the landline's number: 911810003 is there as a landline and
  // as a 'tvBriv'. `lineSegments` aims the group's television at single numbers, whereas the third
  // customer has that segment as a whole.
  return [
    customer({
      document: '18100001J',
      about: 'Contratar TV, por fijo: Brivona TV, Tamsel TV, ya tiene la una, ya tiene la otra, no puede',
      firstName: 'Irene',
      lastName: 'Calvo Mena',
      email: { value: 'irene.calvo@correo.test', changed: since },
      accounts: [account('70181001', 'Irene Calvo Mena', home)],
      lines: [
        ...['911810001', '911810002', '911810003', '911810004'].map((number) => landline(number, '70181001')),
        landline('911810005', '70181001', { isUnfitForTv: true }),
        line('tvBriv', '911810003', '70181001', since, plans.tvBrivona),
        line('tv', '911810004', '70181001', since, plans.tvTamsel),
      ],
      segments: ['oferta-tv'],
      lineSegments: { '911810002': GROUP_TARGET },
    }),
    customer({
      document: '18100002Z',
      about: 'Contratar TV leyendo antes el contrato: Brivona TV en un fijo, Tamsel TV en el otro',
      firstName: 'Óscar',
      lastName: 'Pardo Gil',
      email: { value: 'oscar.pardo@correo.test', changed: since },
      accounts: [account('70181002', 'Óscar Pardo Gil', home)],
      lines: [landline('911810011', '70181002'), landline('911810012', '70181002')],
      segments: ['oferta-tv', 'tv-con-contrato'],
      lineSegments: { '911810012': GROUP_TARGET },
    }),
    customer({
      document: '18100003S',
      about: 'Contratar Tamsel TV donde no llega el descodificador',
      firstName: 'Nadia',
      lastName: 'Ruiz Amar',
      address: ceuta,
      accounts: [account('70181003', 'Nadia Ruiz Amar', ceuta)],
      lines: [landline('956181021', '70181003')],
      segments: ['oferta-tv', ...GROUP_TARGET],
    }),
  ];
}

/** The packs of both televisions, and those who may contract them. */
export const share: WorldShare = { products: [...brandTv, ...groupTv, ...equipment], customers };
