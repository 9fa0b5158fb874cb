import { fullestCycle } from './billing-cycle';
import { Account, Address, Customer, Extra, Line, LineKind, Plan } from './customer';
import { addDays, addMonths } from './dates';
import { withShares } from './share';

/** The password that the sample customers sign in with, unless theirs is the story. */
export const SAMPLE_PASSWORD = 'Brivona2025';

export const plans = {
  mobile20: { id: '4101', name: 'Tarifa Vuela 20 GB', price: 14.9 },
  mobile50: { id: '4102', name: 'Tarifa Vuela 50 GB', price: 19.9 },
  mobileUnlimited: { id: '4103', name: 'Tarifa Vuela Sin Límite', price: 29.9 },
  landline: { id: '4201', name: 'Fijo Brivona', price: 12 },
  adsl: { id: '4290', name: 'Fijo con ADSL', price: 12 },
  fibre600: { id: '4301', name: 'Fibra 600 Mb', price: 32 },
  fibre1000: { id: '4302', name: 'Fibra 1 Gb', price: 39 },
  tvTamsel: { id: '4401', name: 'Tamsel TV Familiar', price: 10 },
  tvBrivona: { id: '4402', name: 'Brivona TV Esencial', price: 7 },
} satisfies Record<string, Plan>;

export const home: Address = {
  id: 'DIR-1001',
  streetType: 'CALLE',
  streetName: 'DEL ALMENDRO',
  streetNr: '14',
  floorNumber: '3',
  apartmentNumber: 'B',
  postCode: '28005',
  city: 'MADRID',
  stateOrProvince: 'MADRID',
  country: 'ESPAÑA',
};

export const beach: Address = {
  id: 'DIR-1002',
  streetType: 'AVENIDA',
  streetName: 'DEL PUERTO',
  streetNr: '82',
  floorNumber: '1',
  postCode: '46023',
  city: 'VALENCIA',
  stateOrProvince: 'VALENCIA',
  country: 'ESPAÑA',
};

const bonus100: Extra = { offering: 'C_1864', name: 'Bono 100 MB' };
const bonus10: Extra = { offering: 'C_3011', name: 'Bono 10 GB Siempre Conectado', price: 5 };

export function line(
  kind: LineKind,
  number: string,
  account: string,
  since: Date,
  plan: Plan,
  more: Partial<Line> = {},
): Line {
  const usage = { mobile: 'tariff', landline: 'fixed', broadband: 'modem', tv: 'tv', tvBriv: 'tv' } as const;
  const services: Record<string, string> =
    kind === 'mobile' ? { LLAMADA_ESPERA: 'Alta', ACTIVACION_CLIP_CLIR: 'Alta', buzon_no_answer: '633' } : {};
  return { kind, number, account, since, plan, extras: [], usage: usage[kind], services, ...more };
}

export function account(id: string, name: string, address: Address, more: Partial<Account> = {}): Account {
  return { id, name, cycle: 1, iban: 'ES7921000813610123456789', address, paper: false, ...more };
}

/** A customer with the usual answers; each sample says only what is its own. */
export function customer(
  own: Pick<Customer, 'document' | 'about' | 'firstName' | 'lastName'> & Partial<Customer>,
): Customer {
  return {
    documentType: 'NIF',
    password: SAMPLE_PASSWORD,
    id: String(100_000_000 + (parseInt(own.document, 36) % 900_000_000)),
    birthDate: '1987-04-12',
    status: 'ACTIVO',
    address: home,
    accounts: [],
    lines: [],
    lineSegments: {},
    segments: [],
    characteristics: { PROBABILIDAD_EVOLUCION: 'ALTA' },
    ...own,
  };
}

function valuedCustomer(today: Date): Customer {
  const years = (count: number) => addMonths(today, -12 * count);
  return customer({
    document: '12345678Z',
    isMain: true,
    about: 'Lo tiene todo: fijo, fibra, dos móviles, dos televisiones y dos cuentas',
    firstName: 'Lucía',
    lastName: 'Ferrer Ortiz',
    email: { value: 'lucia.ferrer@correo.test', changed: years(1) },
    phone: { value: '600100101', changed: years(4) },
    accounts: [
      account('70010001', 'Lucía Ferrer Ortiz', home, { cycle: fullestCycle(today) }),
      account('70010002', 'Lucía Ferrer Ortiz', beach, { iban: undefined, paper: true, cycle: 22 }),
    ],
    lines: [
      line('mobile', '600100101', '70010001', years(4), plans.mobile20, {
        extras: [bonus100],
        services: {
          LLAMADA_ESPERA: 'Alta',
          ACTIVACION_CLIP_CLIR: 'Alta',
          ACUMULA_DATOS: 'Alta',
          buzon_no_answer: '633',
        },
        instalments: [
          {
            device: 'Nébula X5 128 GB',
            imei: '356789012345678',
            monthly: 15,
            initial: 49,
            quotas: 24,
            paid: 9,
            penalty: 60,
          },
        ],
      }),
      line('mobile', '600100102', '70010002', years(2), plans.mobileUnlimited, { usage: 'unlimitedData' }),
      line('landline', '910100100', '70010001', years(6), plans.landline, { technology: 'FTTH' }),
      line('broadband', '610100103', '70010001', years(3), plans.fibre600, { technology: 'FTTH' }),
      line('tv', '910100100', '70010001', years(2), plans.tvTamsel),
      line('tvBriv', '910100100', '70010001', years(1), plans.tvBrivona),
    ],
    segments: ['hogar', 'fidelizado'],
    lineSegments: { '600100101': ['movil-renove'] },
  });
}

function mobileOnlyCustomer(today: Date): Customer {
  const months = (count: number) => addMonths(today, -count);
  const id = '70020001';
  return customer({
    document: '01234567L',
    isMain: true,
    about: 'Solo móviles, uno por cada forma de consumo',
    firstName: 'Marcos',
    lastName: 'Vidal Soto',
    phone: { value: '600200201', changed: months(30) },
    accounts: [account(id, 'Marcos Vidal Soto', beach, { cycle: fullestCycle(today) })],
    lines: [
      line('mobile', '600200201', id, months(40), plans.mobile50, { usage: 'unlimitedVoice' }),
      line('mobile', '600200202', id, months(30), plans.mobile50, {
        usage: 'manyBonuses',
        extras: [bonus100, bonus10],
      }),
      line('mobile', '600200203', id, months(25), plans.mobile20, {
        usage: 'noDeposit',
        services: { LLAMADA_ESPERA: 'Alta', ACUMULA_DATOS: 'Alta' },
      }),
      line('mobile', '600200204', id, months(20), plans.mobile20, { usage: 'noDeposit' }),
      line('mobile', '600200205', id, months(15), plans.mobile20, { usage: 'noInformation' }),
      line('mobile', '600200206', id, months(10), plans.mobile20, { usage: 'databaseDown' }),
      line('mobile', '600200207', id, months(5), plans.mobile20, { usage: 'broken' }),
    ],
    segments: ['solo-movil'],
  });
}

/** A contract whose line lists are long enough to show what is slow. */
function largeCompany(today: Date): Customer {
  const id = '70100001';
  const number = (index: number) => `6003${String(index).padStart(5, '0')}`;
  return customer({
    document: 'B00000018',
    documentType: 'CIF',
    about: 'Empresa con 200 móviles',
    firstName: '',
    lastName: '',
    company: 'Reparto Exprés Levante, S.L.',
    email: { value: 'flota@repartoexpres.test', changed: addMonths(today, -20) },
    phone: { value: number(1), changed: addMonths(today, -20) },
    accounts: [account(id, 'Reparto Exprés Levante, S.L.', beach)],
    lines: Array.from({ length: 200 }, (_, index) =>
      line('mobile', number(index + 1), id, addDays(today, -900 + index), plans.mobile20),
    ),
    segments: ['empresa'],
  });
}

/** Everybody who can sign in, as they are at the start of the day given. */
export const createCustomers = (today: Date): Customer[] => withShares(baseCustomers(today), today);

function baseCustomers(today: Date): Customer[] {
  const months = (count: number) => addMonths(today, -count);
  return [
    valuedCustomer(today),
    mobileOnlyCustomer(today),
    customer({
      document: 'X1234567L',
      isMain: true,
      documentType: 'NIE',
      about: 'Solo un fijo; su correo cambió hace diez días',
      firstName: 'Olivia',
      lastName: 'Bennett',
      email: { value: 'olivia.bennett@correo.test', changed: addDays(today, -10) },
      accounts: [account('70030001', 'Olivia Bennett', home)],
      lines: [line('landline', '910300301', '70030001', months(50), plans.landline, { technology: 'ADSL' })],
      segments: ['solo-fijo'],
    }),
    customer({
      document: 'B12345674',
      documentType: 'CIF',
      about: 'Empresa con fibra y un móvil, sin fijo; su correo no pasa la validación de los formularios',
      firstName: '',
      lastName: '',
      company: 'Panadería La Espiga, S.L.',
      email: { value: 'hola@laespiga.example', changed: months(26) },
      phone: { value: '600400401', changed: months(26) },
      accounts: [account('70040001', 'Panadería La Espiga, S.L.', home, { cycle: 22 })],
      lines: [
        line('broadband', '610400402', '70040001', months(26), plans.fibre1000, { technology: 'FTTH' }),
        line('mobile', '600400401', '70040001', months(20), plans.mobile50),
      ],
      segments: ['empresa'],
    }),
    customer({
      document: 'AB1234567',
      documentType: 'PASSPORT',
      about: 'Entra con pasaporte; sin ningún contacto al que enviar claves',
      firstName: 'Noah',
      lastName: 'Lindqvist',
      accounts: [account('70050001', 'Noah Lindqvist', beach)],
      lines: [line('broadband', '610500501', '70050001', months(8), plans.fibre600, { technology: 'FU' })],
    }),
    customer({
      document: '11111111H',
      isMain: true,
      about: 'Excliente con dos cuentas por consultar',
      firstName: 'Carmen',
      lastName: 'Rueda Gil',
      status: 'BAJA',
      email: { value: 'carmen.rueda@correo.test', changed: months(40) },
      accounts: [
        account('70060001', 'Carmen Rueda Gil', home),
        account('70060002', 'Carmen Rueda Gil', beach, { iban: undefined }),
      ],
      segments: ['baja'],
    }),
    customer({
      document: '22222222J',
      isMain: true,
      about: 'Acaba de contratar: un pedido en camino y ninguna línea',
      firstName: 'Hugo',
      lastName: 'Campos Rey',
      email: { value: 'hugo.campos@correo.test', changed: months(4) },
      phone: { value: '600700701', changed: months(4) },
      segments: ['nuevo'],
    }),
    customer({
      document: '33333333P',
      isMain: true,
      about: 'Un móvil con dos facturas sin pagar',
      firstName: 'Irene',
      lastName: 'Molina Paz',
      phone: { value: '600800801', changed: months(14) },
      accounts: [account('70080001', 'Irene Molina Paz', home, { unpaid: 'Factura pendiente de pago' })],
      lines: [line('mobile', '600800801', '70080001', months(14), plans.mobile20)],
      characteristics: { PROBABILIDAD_EVOLUCION: 'BAJA' },
    }),
    customer({
      document: '44444444A',
      about: 'Su contraseña es débil: hay que cambiarla para entrar',
      password: '12345678',
      firstName: 'Pablo',
      lastName: 'Serra Nieto',
      email: { value: 'pablo.serra@correo.test', changed: months(18) },
      phone: { value: '600900901', changed: months(18) },
      accounts: [account('70090001', 'Pablo Serra Nieto', home)],
      lines: [line('mobile', '600900901', '70090001', months(18), plans.mobile50)],
    }),
    customer({
      document: '55555555K',
      about: 'Cliente bloqueado: no puede entrar',
      firstName: 'Diego',
      lastName: 'Lara Pons',
      blocked: true,
    }),
    largeCompany(today),
  ];
}
