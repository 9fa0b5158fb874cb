type DocumentType = 'NIF' | 'NIE' | 'CIF' | 'PASSPORT';
export type LineKind = 'mobile' | 'landline' | 'broadband' | 'tv' | 'tvBriv';

/** What the usage services tell about a line. */
type UsageKind =
  | 'tariff' // data, minutes and a data deposit
  | 'unlimitedData'
  | 'unlimitedVoice'
  | 'manyBonuses' // more than three counters, one bonus used up
  | 'noDeposit'
  | 'fixed'
  | 'modem' // unlimited data over a modem
  | 'tv'
  | 'noInformation' // answers 1003
  | 'databaseDown' // answers 1001
  | 'broken'; // HTTP 500

export interface Plan {
  /** Catalogue id, without the letter of its kind. */
  id: string;
  name: string;
  price: number;
  /** Both mobiles of a pack have it. */
  isDuo?: boolean;
}

/** An extra on a line: a bonus, a rate option, a TV pack. `offering` is the catalogue id with its "C_". */
export interface Extra {
  offering: string;
  name: string;
  price?: number;
  /** Without it, as old as its line. */
  since?: Date;
}

export interface Line {
  kind: LineKind;
  /** For a TV service, the landline that it goes with. */
  number: string;
  account: string;
  since: Date;
  plan: Plan;
  technology?: 'FTTH' | 'NEBA FTTH' | 'ADSL' | 'VEN2-Ull' | 'FU';
  /** What is particular about the router of a fixed line. */
  router?: {
    model?: string;
    firmware?: string;
    /** "cut" ends in a ticket and "noisy" in advice; with "silent" no test gets through. */
    trouble?: 'cut' | 'noisy' | 'silent';
    /** The kind of the fault of the network that touches the line. */
    incidence?: '1' | '2' | '3';
  };
  extras: Extra[];
  usage: UsageKind;
  /** Technical name of each active line service, with its state. */
  services: Record<string, string>;
  /** The devices that are being paid with it. */
  instalments?: Instalment[];
}

export interface Instalment {
  device: string;
  /** Its serial number, where it is no phone. */
  imei: string;
  /** What leaving costs while it is being paid. Without it the device binds nobody. */
  penalty?: number;
  monthly: number;
  initial: number;
  quotas: number;
  paid: number;
}

export interface Address {
  id: string;
  streetType: string;
  streetName: string;
  streetNr: string;
  floorNumber?: string;
  apartmentNumber?: string;
  postCode: string;
  city: string;
  stateOrProvince: string;
  country: string;
}

export interface Account {
  id: string;
  name: string;
  cycle: 1 | 8 | 15 | 22;
  /** None for an account that is paid by hand. */
  iban?: string;
  address: Address;
  paper: boolean;
  unpaid?: string;
  /** Of the older of its unpaid bills only 5 € are left to pay. */
  isPartlyPaid?: boolean;
}

interface Contact {
  value: string;
  changed: Date;
}

export interface Customer {
  /** As typed at sign-in: no dashes, capitals. */
  document: string;
  documentType: DocumentType;
  password: string;
  /** What this customer is good for. */
  about: string;
  /** One of the few that a newcomer is told of at the start. */
  isMain?: boolean;
  id: string;
  firstName: string;
  lastName: string;
  /** A company has a trading name and no person. */
  company?: string;
  birthDate?: string;
  status: 'ACTIVO' | 'BAJA';
  email?: Contact;
  phone?: Contact;
  address: Address;
  accounts: Account[];
  lines: Line[];
  /** Those that follow from nothing else; `segmentsOf` has them all. */
  segments: string[];
  lineSegments: Record<string, string[]>;
  /** With an ESTADO_COBRO only where the accounts don't tell it. */
  characteristics: Record<string, string>;
  blocked?: boolean;
  televisionPassword?: string;
}

export function mobileNumbers({ lines }: Customer): string[] {
  return lines.filter(({ kind }) => kind === 'mobile').map(({ number }) => number);
}

/** Whoever owes a bill may order nothing. */
export const isInArrears = ({ accounts }: Customer): boolean => accounts.some(({ unpaid }) => unpaid);

export const segmentsOf = (customer: Customer): string[] => [
  ...customer.segments,
  ...(isInArrears(customer) ? ['impago'] : []),
  ...(customer.phone ? [] : ['sin-telefono']),
];

/** Whether a code may go there. */
export function isContactOf(customer: Customer, receiver: string): boolean {
  return customer.email?.value === receiver || mobileNumbers(customer).includes(receiver);
}

/** Documents arrive with and without dashes, in either case. */
export function plainDocument(text: string): string {
  return text.replaceAll('-', '').trim().toUpperCase();
}

/** As the customer view writes them: 12345678-Z. */
export function dashedDocument(customer: Customer): string {
  const { document, documentType } = customer;
  if (documentType === 'PASSPORT') {
    return document;
  }
  return documentType === 'CIF'
    ? `${document[0]}-${document.slice(1)}`
    : `${document.slice(0, -1)}-${document.slice(-1)}`;
}
