import type { Json } from '../app/shell/json/read-json';
import type { NativeBridgeHost } from '../app/shell/native/native-bridge';
import { PhoneMemory, readMemory, writeMemory } from './memory';
import { PhoneOwner, willingOwner } from './owner';

/** Hands the app an answer; native plugins may do so more than once. */
export type Say = (value?: unknown) => void;

/** What an action returns that answers later, through `say`. */
export const LATER = Symbol('later');

/** How the phone answers an action: with a value, by throwing, or later. */
export type Action = (phone: Phone, args: Json[], say: Say) => unknown;

/** The actions of each native service. */
export type Services = Record<string, Record<string, Action>>;

/** One call that the app made to the phone. Published plugins have their plugin's name as service. */
export interface PhoneCall {
  service: string;
  action: string;
  args: unknown[];
}

interface PushMessage {
  title?: string;
  text?: string;
  /** The page that the message is about, such as "?page=myInvoices&msisdn=600100101&notificationId=17". */
  link?: string;
  /** The owner taps the message at once. */
  tapped?: boolean;
}

interface SetAnswer {
  value: unknown;
  delay: number;
}

const raise = (name: string, detail?: unknown) => document.dispatchEvent(new CustomEvent(name, { detail }));

const HIDDEN = '•••';

function withoutSecrets(service: string, args: unknown[]): unknown[] {
  if (service === 'CredentialStorePlugin' && args.length > 1) return [args[0], HIDDEN];
  return args.map((arg) => (arg && typeof arg === 'object' && 'password' in arg ? { ...arg, password: HIDDEN } : arg));
}

/**
 * A phone without a phone: answers every native plugin as a new phone would, logs each call and lets a test
 * or a person change its answers. The page knows it as `phone`.
 */
export class Phone implements NativeBridgeHost {
  /** Every call since the page was loaded, the oldest first. */
  readonly calls: PhoneCall[] = [];
  readonly memory: PhoneMemory = readMemory();
  owner: PhoneOwner = willingOwner;
  private readonly answers = new Map<string, SetAnswer>();
  private readonly listeners = new Map<string, Say[]>();

  constructor(private readonly services: Services) {}

  /**
   * Sets what an action answers from now on: a value, or an `Error` whose message is the failure (none when
   * empty). Without a value the phone's own answer comes, after the delay when one is given.
   */
  answer(service: string, action: string, value?: unknown, { delay = 0 } = {}): void {
    this.answers.set(`${service}.${action}`, { value, delay });
  }

  /** The calls of one service, or of one of its actions, as their arguments. */
  argsOf(service: string, action?: string): unknown[][] {
    return this.calls
      .filter((call) => call.service === service && (!action || call.action === action))
      .map(({ args }) => args);
  }

  /** The hardware back button. */
  back(): void {
    raise('backbutton');
  }

  /** The app goes to the background. */
  pause(): void {
    raise('pause');
    this.tell('App.pause', null);
    this.tell('App.appStateChange', { isActive: false });
  }

  resume(): void {
    raise('resume');
    this.tell('App.resume', null);
    this.tell('App.appStateChange', { isActive: true });
  }

  network(network: PhoneMemory['network']): void {
    this.remember({ network });
    window.dispatchEvent(new Event(network === 'none' ? 'offline' : 'online'));
    this.tell('Network.networkStatusChange', this.networkStatus());
  }

  networkStatus() {
    const { network } = this.memory;
    return { connected: network !== 'none', connectionType: network === '4g' ? 'cellular' : network };
  }

  /** What kind of phone this is. Restart the app after it: a running app does not expect a change. */
  platform(platform: PhoneMemory['platform'], osVersion = this.memory.osVersion): void {
    this.remember({ platform, osVersion });
    // The screen framework looks only once.
    const framework = (window as { Ionic?: { platforms?: string[] } }).Ionic;
    if (framework) delete framework.platforms;
  }

  /** The owner decides on a permission in the phone's settings; undefined lets the phone ask again. */
  permission(name: string, granted?: boolean): void {
    const { [name]: _, ...others } = this.memory.permissions;
    this.remember({ permissions: granted === undefined ? others : { ...others, [name]: granted } });
  }

  /** The phone opens the app through a link, also while it is running. An iPhone hands it over last. */
  deepLink(link: string): void {
    const isLast = this.memory.platform === 'ios';
    this.pause();
    if (isLast) this.resume();
    if (!this.tell('DeepLinksPlugin.getDeepLinkInfo', link)) this.remember({ launchLink: link });
    if (!isLast) this.resume();
  }

  /** A push message arrives. */
  push(message: PushMessage): void {
    const { title = 'Mi Brivona', text = 'Tienes un mensaje nuevo', link = '' } = message;
    const notification = { title, body: text, URL: link };
    const tap = () => {
      this.tell('PushNotificationsPlugin.initialize', { actionId: 'tap', notification });
      if (link) this.deepLink(link);
    };
    if (message.tapped) return tap();
    this.tell('PushNotificationsPlugin.initialize', { id: crypto.randomUUID(), data: notification });
    this.owner.isNotified(title, text, tap);
  }

  sms(text: string): void {
    this.tell('SmsRetrieverPlugin.startWatching', { Message: text });
  }

  /** The platform's server offers new web files; the status tells how their installation ends. */
  update(status = 'SUCCESS'): void {
    this.tell('PlatformClient.update', status);
  }

  /** Closes the app and starts it anew. What a phone keeps stays, and so do the app's stores. */
  restart(link = ''): void {
    this.remember({ launchLink: link });
    sessionStorage.clear();
    history.replaceState(null, '', new URL('.', document.baseURI));
    location.reload();
  }

  // What follows is for the phone's own parts.

  exec(success: Say, failure: Say, service: string, action: string, args: unknown[]): void {
    this.run(service, action, args, success).then(
      (value) => (value === LATER ? undefined : success(value)),
      (error: unknown) => failure(error instanceof Error ? error.message || undefined : error),
    );
  }

  async run(service: string, action: string, args: unknown[], say: Say = () => undefined): Promise<unknown> {
    this.note(service, action, args);
    const set = this.answers.get(`${service}.${action}`);
    if (set?.delay) await new Promise((resolve) => setTimeout(resolve, set.delay));
    if (set?.value instanceof Error) throw set.value;
    if (set && set.value !== undefined) return set.value;
    const answer = this.services[service]?.[action];
    if (!answer) throw new Error(`This phone has no ${service}.${action}`);
    return answer(this, args, say);
  }

  note(service: string, action: string, args: unknown[]): void {
    const call = { service, action, args: withoutSecrets(service, args) };
    this.calls.push(call);
    this.tell('call', call);
  }

  /** Keeps a callback that hears of every later event of this name; the brand's plugins know only the last one. */
  listen(event: string, say: Say, alone = false): () => void {
    this.listeners.set(event, alone ? [say] : [...(this.listeners.get(event) ?? []), say]);
    return () =>
      this.listeners.set(
        event,
        (this.listeners.get(event) ?? []).filter((known) => known !== say),
      );
  }

  hears(event: string): boolean {
    return Boolean(this.listeners.get(event)?.length);
  }

  /** Whether anybody listened. */
  tell(event: string, detail: unknown): boolean {
    const listeners = this.listeners.get(event) ?? [];
    for (const say of listeners) say(detail);
    return listeners.length > 0;
  }

  remember(changes: Partial<PhoneMemory>): void {
    Object.assign(this.memory, changes);
    writeMemory(this.memory);
    this.tell('memory', this.memory);
  }
}
