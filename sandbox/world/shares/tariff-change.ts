import { documentsAddress } from '../../resources/documents';
import { Customer, Line, Plan } from '../customer';
import { account, customer, home, line, plans } from '../customers';
import { addMonths } from '../dates';
import { CatalogueProduct } from '../product';
import { WorldShare } from '../share';

declare module '../customer' {
  interface Line {
    /** What it costs to change its rate now. */
    ratePenalty?: number;
    /** The backend won't change its rate, and says why. */
    rateRefusal?: { code: number; description?: string };
  }
}

export const ratePlans = {
  landline600: { id: '4202', name: 'Fijo y Fibra 600 Mb', price: 19 },
  landline1000: { id: '4203', name: 'Fijo y Fibra 1 Gb', price: 26 },
  pack300: { id: '4211', name: 'Pack Fibra 300 Mb', price: 12 },
  pack600: { id: '4212', name: 'Pack Fibra 600 Mb', price: 19 },
  pack1000: { id: '4213', name: 'Pack Fibra 1 Gb', price: 26 },
  duo30: { id: '4111', name: 'Dúo 30 GB', price: 11, isDuo: true },
  duo100: { id: '4112', name: 'Dúo 100 GB', price: 16, isDuo: true },
  duoUnlimited: { id: '4113', name: 'Dúo Sin Límite', price: 22, isDuo: true },
  duoClassic: { id: '4114', name: 'Dúo Clásica 10 GB', price: 10, isDuo: true },
  extra10: { id: '4121', name: 'Línea extra 10 GB', price: 5.95 },
  extra25: { id: '4122', name: 'Línea extra 25 GB', price: 5.95 },
  extra60: { id: '4123', name: 'Línea extra 60 GB', price: 11.95 },
} satisfies Record<string, Plan>;

const documents: [string, string][] = [['Condiciones de tu tarifa', `${documentsAddress}/condiciones-tarifas.pdf`]];

const mobile = ({ id, name, price }: Plan, data: string): CatalogueProduct[] => [
  { id: `P_${id}`, phrase: name },
  {
    id: `C_${id}`,
    phrase: name,
    price,
    characteristics: { UMBRALDATOS: data, UMBRALLLAMADAS: 'Llamadas ilimitadas' },
    sheet: {
      picture: 'escena-ciudad',
      features: [
        ['Datos', `<p>${data} cada mes, a la máxima velocidad.</p>`],
        ['Llamadas', '<p>A fijos y móviles nacionales, sin límite.</p>'],
      ],
      documents,
    },
  },
];

const landline = ({ id, name, price }: Plan, speed: string): CatalogueProduct[] => [
  {
    id: `P_${id}`,
    phrase: name,
    characteristics: { VELOCIDAD: `Internet hasta ${speed}` },
    sheet: { picture: 'escena-familia', features: [['Internet', `<p>Hasta ${speed}, con router Wi-Fi.</p>`]] },
  },
  {
    id: `C_${id}`,
    phrase: name,
    price,
    characteristics: { UMBRALLLAMADAS: 'Llamadas a fijos incluidas' },
    sheet: { features: [['Llamadas', '<p>A fijos nacionales, sin límite.</p>']], documents },
  },
];

const cinema = { offering: 'C_5190', name: 'Cine de Estreno', price: 8 };

type OwnLine = [kind: Line['kind'], number: string, plan: Plan, more?: Partial<Line>];

function household(today: Date, own: Parameters<typeof customer>[0], lines: OwnLine[]): Customer {
  const id = `7018000${own.document[7]}`;
  const since = addMonths(today, -18);
  return customer({
    ...own,
    email: { value: `${own.firstName.toLowerCase()}@correo.test`, changed: since },
    accounts: [account(id, `${own.firstName} ${own.lastName}`, home)],
    lines: lines.map(([kind, number, plan, more]) =>
      line(kind, number, id, since, plan, { technology: kind === 'landline' ? 'FTTH' : undefined, ...more }),
    ),
  });
}

const { pack300, pack600, duo30, duoClassic, extra10 } = ratePlans;

export const share: WorldShare = {
  products: [
    ...landline(ratePlans.landline600, '600 Mb'),
    ...landline(ratePlans.landline1000, '1 Gb'),
    ...landline(pack300, '300 Mb'),
    ...landline(pack600, '600 Mb'),
    ...landline(ratePlans.pack1000, '1 Gb'),
    ...mobile(duo30, '30 GB de datos'),
    ...mobile(ratePlans.duo100, '100 GB de datos'),
    ...mobile(ratePlans.duoUnlimited, 'Datos ilimitados'),
    ...mobile(duoClassic, '10 GB de datos'),
    ...mobile(extra10, '10 GB de datos'),
    ...mobile(ratePlans.extra25, '25 GB de datos'),
    ...mobile(ratePlans.extra60, '60 GB de datos'),
    {
      id: cinema.offering,
      phrase: cinema.name,
      price: cinema.price,
      description: 'Un estreno cada semana.',
      logo: 'paquete-cine',
      specification: { wzqLargeDescription: 'Un estreno cada semana.' },
      tv: { subcategory: 'Canal Secundario', kind: 'QTV' },
      characteristics: { AGRUPACION: 'canales-tv' },
      sheet: { features: [['Canales', '<p>Un estreno cada semana.</p>']] },
    },
  ],
  customers: (today) => [
    household(
      today,
      {
        document: '18000001V',
        about: 'Cambio de tarifa: un pack con permanencia, una línea extra que mejora y un canal de cine',
        firstName: 'Teresa',
        lastName: 'Aguilar Rico',
      },
      [
        ['mobile', '600180011', plans.mobile20, { ratePenalty: 30 }],
        ['mobile', '600180012', extra10],
        ['landline', '910180001', pack600],
        ['tv', '910180001', plans.tvTamsel, { extras: [cinema] }],
      ],
    ),
    household(
      today,
      {
        document: '18000002H',
        about: 'Cambio de tarifa: un pack Dúo, que comparte tarifa o la separa, con una línea extra',
        firstName: 'Daniel',
        lastName: 'Prieto Luna',
        segments: ['pack-duo'],
      },
      [
        ['mobile', '600180021', duo30],
        ['mobile', '600180022', duo30],
        ['mobile', '600180023', extra10],
        ['landline', '910180002', pack600],
      ],
    ),
    household(
      today,
      {
        document: '18000003L',
        about: 'Cambio de tarifa: un Dúo antiguo que solo puede separarse; lee el contrato antes de firmar',
        firstName: 'Elena',
        lastName: 'Bravo Sanz',
        segments: ['pack-duo', 'contrato-previo'],
      },
      [
        ['mobile', '600180031', duoClassic],
        ['mobile', '600180032', duoClassic, { ratePenalty: 20 }],
        ['landline', '910180003', pack300],
      ],
    ),
    household(
      today,
      {
        document: '18000004C',
        about: 'Cambio de tarifa: el selector antiguo; lee el contrato antes de firmar',
        firstName: 'Samuel',
        lastName: 'Ibarra Cano',
        segments: ['selector-antiguo', 'contrato-previo'],
      },
      [
        ['mobile', '600180041', plans.mobile50],
        ['landline', '910180004', pack300],
      ],
    ),
    household(
      today,
      {
        document: '18000005K',
        about: 'Cambio de tarifa: un móvil que no puede cambiar (117) y otro con un pedido en curso (145)',
        firstName: 'Nuria',
        lastName: 'Gallego Mas',
        segments: ['solo-movil'],
      },
      [
        [
          'mobile',
          '600180051',
          plans.mobile20,
          { rateRefusal: { code: 117, description: 'Ya has cambiado de tarifa en este ciclo de facturación.' } },
        ],
        ['mobile', '600180052', plans.mobile20, { rateRefusal: { code: 145 } }],
      ],
    ),
  ],
};
