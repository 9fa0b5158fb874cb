// A router as plain data and functions. The sandbox and the unit tests both run it, so keep it free of imports.

/** On the label of every sample router, and in its QR code. */
export const ROUTER_ADMIN_PASSWORD = 'Router2025';
export const ROUTER_QR_TEXT = `WIFI:T:WPA;S:Brivona3F7A;P:${ROUTER_ADMIN_PASSWORD};;`;

/** One network of one band, from wherever it is managed. Both bands may send the same name. */
interface RouterNetwork {
  /** Its number in the backend's readings. */
  index: number;
  /** Its name for the plugin. */
  idx: string;
  band: '24GHz' | '5GHz';
  ssid: string;
  password: string;
  isOn: boolean;
  isScheduled: boolean;
  slots: number[];
  /** The devices that it keeps out. */
  blocked: string[];
}

interface RouterDevice {
  mac: string;
  name: string;
  link: 'Wifi' | 'Ethernet';
  isNear: boolean;
  slots: number[];
}

export interface HomeRouter {
  model: string;
  firmware: string;
  isLoggedIn: boolean;
  networks: RouterNetwork[];
  devices: RouterDevice[];
}

/** From Monday to Friday, the hours from `start` until `end`. */
const workdays = (start: number, end: number) =>
  [0, 1, 2, 3, 4].flatMap((day) => Array.from({ length: end - start }, (_, hour) => day * 24 + start + hour + 1));

export function createRouter(model = 'Nodrevo Fibra', firmware = 'v1.03.05.211-ES'): HomeRouter {
  const stranger = 'F0:27:2D:66:B3:06';
  const network = (index: number, ssid: string, password: string, isOn: boolean): RouterNetwork => {
    return {
      index,
      idx: `A4B1C23F7A0${index}`,
      band: index < 4 ? '24GHz' : '5GHz',
      ssid,
      password,
      isOn,
      isScheduled: false,
      slots: [],
      blocked: [stranger],
    };
  };
  return {
    model,
    firmware,
    isLoggedIn: false,
    // The gap in the indexes is on purpose: real routers have them.
    networks: [
      network(0, 'Brivona3F7A', 'Almendro42', true),
      network(1, 'Brivona3F7Ab', 'Almendro43', false),
      network(3, 'Invitado-3F7A', 'Bienvenido7', true),
      network(4, 'Brivona3F7A', 'Almendro42', true),
    ],
    devices: [
      { mac: '3C:22:FB:10:4E:01', name: 'Portatil-estudio', link: 'Wifi', isNear: true, slots: [] },
      { mac: '70:2A:D5:88:C1:02', name: 'TV-salon', link: 'Ethernet', isNear: true, slots: [] },
      { mac: '98:B6:E9:37:0A:03', name: 'Consola', link: 'Wifi', isNear: true, slots: workdays(22, 24) },
      { mac: 'D4:61:9D:5B:72:04', name: 'android-7f3a91', link: 'Wifi', isNear: true, slots: [] },
      { mac: '0C:8B:7D:E2:19:05', name: 'Impresora', link: 'Wifi', isNear: false, slots: [] },
      { mac: stranger, name: 'Tablet-desconocida', link: 'Wifi', isNear: true, slots: [] },
    ],
  };
}

/** A cable asks no network, and a device that one network keeps out takes another. */
export const isConnected = ({ networks }: HomeRouter, { mac, link, isNear }: RouterDevice): boolean =>
  isNear && (link === 'Ethernet' || networks.some(({ blocked }) => !blocked.includes(mac)));

type Request = Record<string, unknown>;

/** A code other than 200 is a failure. */
export interface RouterAnswer {
  code: number;
  data?: unknown;
}

const bands = [
  { id: '24GHz', status: 'Up', frequency: '2.4GHz' },
  { id: '5GHz', status: 'Up', frequency: '5GHz' },
];

const bssidOf = (index: number) => `A4:B1:C2:3F:7A:0${index}`;

function found<T>(thing: T | undefined): T {
  if (!thing) throw new RangeError('The router has no such thing.');
  return thing;
}

const networkOf = ({ networks }: HomeRouter, request: Request) =>
  found(networks.find(({ idx }) => idx === request['accessPointIdx']));
const deviceOf = ({ devices }: HomeRouter, request: Request) =>
  found(devices.find(({ mac }) => mac === request['deviceMac']));

const accessPoint = ({ idx, index, ssid, isOn }: RouterNetwork) => ({
  idx,
  status: isOn ? 'Up' : 'Down',
  bssid: bssidOf(index),
  ssid,
});

function identity({ model, isLoggedIn, networks }: HomeRouter) {
  const kind = model.startsWith('Nodrevo')
    ? { managedType: 'ApiManaged', routerType: 'NodrevoApi' }
    : { managedType: 'NotManaged', routerType: 'Other' };
  return { ...kind, logged: isLoggedIn, bssid: bssidOf(0), ssid: networks[0]?.ssid };
}

function changeSlots(owner: { slots: number[] }, request: Request, isAdded: boolean) {
  const named = String(request['rulesIds']).split(',').map(Number);
  owner.slots = [...owner.slots.filter((slot) => !named.includes(slot)), ...(isAdded ? named : [])];
}

const actions: Record<string, (router: HomeRouter, request: Request) => unknown> = {
  login: identity,
  getRouterIdentity: identity,
  getGeneralInfo: ({ model, firmware }) => ({
    routerName: model,
    softwareVersion: `${firmware} (Thu Feb 22 15:52:32 2018)`,
    apiVersion: '2.2.7',
  }),
  getConnectedDevices: (router) =>
    router.devices
      .filter((device) => isConnected(router, device))
      .map(({ mac, name, link }) => ({ physAddress: mac, hostName: name, interfaceType: link })),
  getWifi: () => bands,
  getWifiInterface: ({ networks }, { interfaceId }) => ({
    ...found(bands.find(({ id }) => id === interfaceId)),
    accessPoints: networks.filter(({ band }) => band === interfaceId).map(accessPoint),
  }),
  getWifiAccessPoint(router, request) {
    const network = networkOf(router, request);
    return { ...accessPoint(network), password: network.password };
  },
  setAccessPointStatus(router, request) {
    networkOf(router, request).isOn = request['accessPointStatus'] === 'Up';
  },
  editAccessPointCredentials(router, request) {
    Object.assign(networkOf(router, request), { ssid: found(request['ssid']), password: request['password'] });
  },
  getWifiScheduleAPI: (router, request) => ({ enabled: networkOf(router, request).isScheduled }),
  setWifiScheduleAPI(router, request) {
    networkOf(router, request).isScheduled = request['enabled'] === true;
  },
  getWifiScheduleRulesAPI: (router, request) => networkOf(router, request).slots.map(String),
  addWifiScheduleRuleAPI: (router, request) => changeSlots(networkOf(router, request), request, true),
  deleteMultipleWifiScheduleRuleAPI: (router, request) => changeSlots(networkOf(router, request), request, false),
  getDeviceScheduleRules: (router, request) => deviceOf(router, request).slots,
  addDeviceScheduleRule: (router, request) => changeSlots(deviceOf(router, request), request, true),
  deleteMultipleDeviceScheduleRuleAPI: (router, request) => changeSlots(deviceOf(router, request), request, false),
  deleteDeviceScheduleRule: (router, request) =>
    changeSlots(deviceOf(router, request), { rulesIds: request['ruleId'] }, false),
  getDeviceScheduleStatus: (router, request) => ({ enabled: deviceOf(router, request).slots.length > 0 }),
};

export const routerActions = Object.keys(actions);

/** What the router says to an action of the plugin. */
export function askRouter(router: HomeRouter, action: string, request: Request = {}): RouterAnswer {
  if (action === 'login') router.isLoggedIn = request['password'] === ROUTER_ADMIN_PASSWORD;
  if (!router.isLoggedIn && action !== 'getRouterIdentity') return { code: 401 };
  try {
    return { code: 200, data: found(actions[action])(router, request) ?? {} };
  } catch {
    return { code: 400 };
  }
}
