import { Customer } from './customer';
import { addMonths, spanishDay } from './dates';

type ConsentStatus = 'accepted' | 'non accepted' | 'pending';

declare module './customer' {
  interface Customer {
    /** Without it the customer has reviewed the consents some months ago, and allows tailored offers. */
    consentHistory?: 'neverAnswered' | 'refusedLongAgo';
  }
}

interface Consent {
  id: string;
  name: string;
  description?: string;
  under?: string;
  optOut?: true;
  hidden?: true;
  locked?: true;
  /** Before the customer has answered anything; pending otherwise. */
  givenAtFirst?: true;
}

const TAILORED_OFFERS = '16';
export const WHATSAPP = '19';

const withdraw = '<p>Puedes cambiar de opinión cuando quieras, y tus servicios seguirán igual.</p>';

const tree: Consent[] = [
  {
    id: '11',
    name: 'Ofertas y novedades de Brivona',
    description: `<p>Te contamos las <b>ofertas y novedades</b> de servicios como los que ya tienes.</p>${withdraw}`,
    optOut: true,
    givenAtFirst: true,
  },
  { id: '12', under: '11', name: 'Por SMS', givenAtFirst: true },
  { id: '13', under: '11', name: 'Por correo electrónico', givenAtFirst: true },
  { id: '14', under: '13', name: 'Boletín mensual', hidden: true, givenAtFirst: true },
  { id: '15', under: '11', name: 'Junto a tu factura', locked: true, givenAtFirst: true },
  {
    id: TAILORED_OFFERS,
    name: 'Ofertas a tu medida',
    description: `<p>Miramos <b>cuánto llamas y navegas</b> para proponerte la tarifa que mejor te va. Nunca miramos con quién hablas ni qué páginas visitas.</p>${withdraw}`,
  },
  {
    id: '9',
    name: 'Ofertas de otras empresas',
    description: `<p>Te enviamos ofertas de los sectores que elijas. <b>Tus datos no salen de Brivona.</b></p>${withdraw}`,
  },
  { id: '91', under: '9', name: 'Seguros', description: `<p>Seguros de hogar, de viaje y de móvil.</p>${withdraw}` },
  { id: '92', under: '9', name: 'Ocio y viajes' },
  {
    id: '5',
    name: 'Encuestas de calidad',
    description: `<p>Tras una compra o una avería te preguntamos qué tal lo hemos hecho.</p>${withdraw}`,
    optOut: true,
  },
  { id: '2', name: 'Prevención del fraude', hidden: true, givenAtFirst: true },
];

const whatsapp: Consent = {
  id: WHATSAPP,
  name: 'Quiero que me escribáis por WhatsApp',
  description: `<p>Te escribimos a tu móvil de contacto sobre <b>tus pedidos, tus facturas y tus averías</b>.</p>${withdraw}`,
};

/** What one customer has answered. Days are written as the backend does; "" is never. */
interface ConsentRecord {
  completed: string;
  answers: Map<string, { status: ConsentStatus; day: string }>;
}

export function firstConsentRecord({ consentHistory }: Customer, now: Date): ConsentRecord {
  if (consentHistory === 'neverAnswered') return { completed: '', answers: new Map() };
  const day = spanishDay(addMonths(now, consentHistory ? -14 : -3));
  const refused = ['9', '91', '92', ...(consentHistory ? [TAILORED_OFFERS] : [])];
  const statusOf = (id: string): ConsentStatus => (refused.includes(id) ? 'non accepted' : 'accepted');
  return { completed: day, answers: new Map(tree.map(({ id }) => [id, { status: statusOf(id), day }])) };
}

export const isConsent = (id: string): boolean => [...tree, whatsapp].some((consent) => consent.id === id);

const levelOf = (consent?: Consent): number => (consent ? 1 + levelOf(tree.find(({ id }) => id === consent.under)) : 0);

function agreementOf(consent: Consent, { answers }: ConsentRecord, completionDate: string) {
  const { id, name, description = '', under, optOut, hidden, locked, givenAtFirst } = consent;
  const traits = { nivel: levelOf(consent), posicion: tree.indexOf(consent) + 1, visible: !hidden, editable: !locked };
  return {
    id,
    name,
    description,
    completionDate,
    status: answers.get(id)?.status ?? (givenAtFirst ? 'accepted' : 'pending'),
    type: optOut ? 'OPT-OUT' : 'OPT-IN',
    characteristic: Object.entries(traits).map(([trait, value]) => ({ name: trait, value: String(value) })),
    associatedAgreement: under ? [{ id: under }] : [],
  };
}

export const consentTree = (record: ConsentRecord) =>
  tree.map((consent) => agreementOf(consent, record, record.completed));

/** One consent, dated by its own last answer. */
export const singleConsent = (record: ConsentRecord, id: string) =>
  [...tree, whatsapp]
    .filter((consent) => consent.id === id)
    .map((consent) => agreementOf(consent, record, record.answers.get(id)?.day ?? ''));
