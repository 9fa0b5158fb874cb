import { randomBytes, randomInt } from 'node:crypto';
import { Customer, plainDocument } from './world/customer';
import { createCustomers } from './world/customers';

export interface Session {
  id: string;
  customer: Customer;
  /** Operations whose code was accepted; each lets one protected change through. */
  confirmed: Set<string>;
}

interface Message {
  at: string;
  channel: 'SMS' | 'email';
  to: string;
  text: string;
  code?: string;
}

export interface LogEntry {
  at: string;
  method: string;
  path: string;
  session: boolean;
  status?: number;
  body?: unknown;
  cancelled: boolean;
}

export interface Switch {
  /** A part of the address, or a regular expression between two "/". */
  path: string;
  method?: string;
  delay?: number;
  status?: number;
  body?: unknown;
  hang?: boolean;
  times?: number;
  expire?: 'microservice' | 'identity';
}

interface SentCode {
  code: string;
  sentAt: number;
  failures: number;
}

/** All that one server process remembers. Nothing is written to disk. */
export class State {
  customers!: Customer[];
  sessions!: Map<string, Session>;
  outbox!: Message[];
  log!: LogEntry[];
  switches!: Switch[];
  /** What features keep of their own, by a key of their choice. */
  private kept!: Map<string, unknown>;
  private codes!: Map<string, SentCode>;

  constructor(readonly now: () => Date = () => new Date()) {
    this.reset();
  }

  reset(): void {
    this.customers = createCustomers(this.now());
    this.sessions = new Map();
    this.outbox = [];
    this.log = [];
    this.switches = [];
    this.kept = new Map();
    this.codes = new Map();
  }

  /** A feature's own memory, made at first use: `state.keep('orders', () => createOrders(state.now()))`. */
  keep<T>(key: string, create: () => T): T {
    if (!this.kept.has(key)) {
      this.kept.set(key, create());
    }
    return this.kept.get(key) as T;
  }

  findCustomer(documentOrPhone: string): Customer | undefined {
    const wanted = plainDocument(documentOrPhone);
    return this.customers.find(
      ({ document, lines }) =>
        document === wanted || lines.some(({ kind, number }) => kind === 'mobile' && number === wanted),
    );
  }

  /**
   * The new session takes the place of another customer's in the same browser. The customer's own stays: another of
   * their windows may have a request on its way with it.
   */
  signIn(customer: Customer, former?: Session): Session {
    if (former && former.customer !== customer) this.sessions.delete(former.id);
    const session = { id: randomBytes(18).toString('base64url'), customer, confirmed: new Set<string>() };
    this.sessions.set(session.id, session);
    return session;
  }

  /** A new password is for who has lost a phone, too: whoever holds that must not go on with its session. */
  endOtherSessions(customer: Customer, own?: Session): void {
    for (const session of this.sessions.values()) {
      if (session.customer === customer && session !== own) this.sessions.delete(session.id);
    }
  }

  /** Puts a message to a phone number or an e-mail address into the outbox. */
  send(to: string, text: string, code?: string): void {
    const channel = to.includes('@') ? 'email' : 'SMS';
    this.outbox.unshift({ at: this.now().toISOString(), channel, to, text, code });
  }

  /**
   * Makes a code of 8 digits and sends it; an earlier code for the same purpose is worthless now.
   * One code may go to several receivers; `holder` then names them all.
   */
  sendCode(holder: string, purpose: string, receivers = [holder]): void {
    const code = String(randomInt(1e8)).padStart(8, '0');
    this.codes.set(`${purpose} ${holder}`, { code, sentAt: this.now().getTime(), failures: 0 });
    for (const to of receivers) {
      const isEmail = to.includes('@');
      this.send(to, isEmail ? `Hola: ${code} es tu clave. Caduca en 10 minutos.` : `<#> ${code} es tu clave`, code);
    }
  }

  checkCode(holder: string, purpose: string, code: string): 'right' | 'wrong' | 'expired' | 'tooMany' {
    const sent = this.codes.get(`${purpose} ${holder}`);
    if (!sent || this.now().getTime() - sent.sentAt > 600_000) {
      return 'expired';
    }
    if (sent.failures >= 3) {
      return 'tooMany';
    }
    if (sent.code !== code) {
      sent.failures += 1;
      return 'wrong';
    }
    return 'right';
  }

  forgetCode(holder: string, purpose: string): void {
    this.codes.delete(`${purpose} ${holder}`);
  }
}
