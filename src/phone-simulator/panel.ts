import { element } from './element';
import { permissionList } from './permission-list';
import type { Phone, PhoneCall } from './phone';

const models = {
  'Android 13': ['android', '13'],
  'Android 12': ['android', '12'],
  'Android 11': ['android', '11'],
  'Android 9': ['android', '9'],
  'iPhone, iOS 17': ['ios', '17.5'],
} as const;

const networks = { 'Wi-Fi': 'wifi', '4G': '4g', 'No network': 'none' } as const;

function section(...content: HTMLElement[]): HTMLElement {
  const box = element('section');
  box.append(...content);
  return box;
}

function button(label: string, press: () => void): HTMLElement {
  return Object.assign(element('button', label), { onclick: press });
}

function choice(
  name: string,
  labels: string[],
  chosen: string | undefined,
  choose: (label: string) => void,
): HTMLElement {
  const list = element('select');
  list.ariaLabel = name;
  list.append(...labels.map((label) => new Option(label, label, false, label === chosen)));
  list.onchange = () => choose(list.value);
  return list;
}

/** A line of text with the button that uses it. */
function entry(name: string, text: string, label: string, use: (text: string) => void): HTMLElement {
  const field = Object.assign(element('input'), { value: text, ariaLabel: name });
  return section(
    field,
    button(label, () => use(field.value)),
  );
}

function callLog(phone: Phone): HTMLElement {
  const list = element('ol');
  list.ariaLabel = 'Calls to the phone';
  const add = ({ service, action, args }: PhoneCall) => {
    const text = args.map((arg) => JSON.stringify(arg)).join(', ');
    list.append(element('li', `${service}.${action}(${text.slice(0, 300)})`));
    list.scrollTop = list.scrollHeight;
  };
  phone.calls.forEach(add);
  phone.listen('call', (call) => add(call as PhoneCall));
  return list;
}

const keyOf = <T>(record: Record<string, T>, matches: (value: T) => boolean) =>
  Object.keys(record).find((key) => matches(record[key]));

/** The controls beside the phone's frame, for a person who plays with it. */
export function showPanel(phone: Phone, desk: Document): void {
  const { platform, osVersion, network } = phone.memory;
  const panel = element('details');
  panel.open = desk.querySelector('aside details')?.hasAttribute('open') ?? true;
  panel.append(
    element('summary', 'Simulated phone'),
    section(
      button('Back', () => phone.back()),
      button('To background', () => phone.pause()),
      button('To front', () => phone.resume()),
      button('Restart app', () => phone.restart()),
      button('Update app', () => phone.update()),
    ),
    section(
      choice(
        'Phone',
        Object.keys(models),
        keyOf(models, ([name, version]) => name === platform && version === osVersion),
        (label) => {
          const [name, version] = models[label as keyof typeof models];
          phone.platform(name, version);
          phone.restart();
        },
      ),
      choice(
        'Network',
        Object.keys(networks),
        keyOf(networks, (value) => value === network),
        (label) => phone.network(networks[label as keyof typeof networks]),
      ),
    ),
    entry('Link of a push message', '?page=notifications&notificationId=1', 'Push', (link) => phone.push({ link })),
    entry('Deep link', 'brivona://app?page=myInvoices', 'Open link', (link) => phone.deepLink(link)),
    entry('Text message', '<#> 12345678 es tu clave', 'SMS', (text) => phone.sms(text)),
    section(permissionList(phone)),
    section(callLog(phone)),
  );
  desk.querySelector('aside')?.remove();
  const aside = desk.body.appendChild(desk.createElement('aside'));
  aside.append(panel);
}
