import type { PlatformClient } from '../app/shell/platform-client/platform-client';
import type { Phone, Say } from './phone';
import { publishedPlugins } from './services/published-plugins';

type Host = Window & Record<string, unknown>;

const userAgents = {
  android: (version: string) =>
    `Mozilla/5.0 (Linux; Android ${version}; X5 Build/BRV1; wv) AppleWebKit/537.36 (KHTML, like Gecko) ` +
    'Version/4.0 Chrome/126.0.0.0 Mobile Safari/537.36',
  ios: (version: string) =>
    `Mozilla/5.0 (iPhone; CPU iPhone OS ${version.replaceAll('.', '_')} like Mac OS X) ` +
    'AppleWebKit/605.1.15 (KHTML, like Gecko) Mobile/15E148',
};

/** The browser reports as the phone's web view. This must happen before the screen framework looks. */
export function reportAsPhone({ memory }: Phone): void {
  const report = (property: string, get: () => unknown) =>
    Object.defineProperty(navigator, property, { get, configurable: true });
  report('userAgent', () => userAgents[memory.platform](memory.osVersion));
  report('onLine', () => memory.network !== 'none');
}

export function pretendToBeWebView(phone: Phone): void {
  reportAsPhone(phone);

  // The screen framework takes no device for a phone that has no touch screen.
  const matchMedia = window.matchMedia.bind(window);
  window.matchMedia = (query) => matchMedia(query.includes('any-pointer') ? 'all' : query);

  const open = window.open.bind(window);
  window.open = (url, target, features) => {
    phone.note('SystemBrowser', 'open', [String(url ?? ''), target]);
    return open(url, target, features);
  };
}

/** Requests fail while the phone has no network. */
export function cutRequestsWhenOffline({ memory }: Phone): void {
  const { fetch } = window;
  window.fetch = (input, init) =>
    memory.network === 'none' ? Promise.reject(new TypeError('Failed to fetch')) : fetch(input, init);

  const { send } = XMLHttpRequest.prototype;
  XMLHttpRequest.prototype.send = function (body) {
    if (memory.network !== 'none') return send.call(this, body);
    setTimeout(() => this.dispatchEvent(new ProgressEvent('error')));
  };
}

/** The native side of the published plugins, as the phone's shell would put it on the window. */
export function offerPublishedPlugins(phone: Phone): void {
  const host = window as unknown as Host;
  const callbacks = new Map<string, () => void>();
  const platform = {
    get name() {
      return phone.memory.platform;
    },
    plugins: {},
  };
  host['CapacitorCustomPlatform'] = platform;
  const plugins: Record<string, unknown> = {};
  host['Capacitor'] = {
    Plugins: plugins,
    isPluginAvailable: (name: string) => name in plugins,
    getPlatform: () => platform.name,
    isNativePlatform: () => true,
    PluginHeaders: Object.entries(publishedPlugins).map(([name, actions]) => ({
      name,
      methods: [
        ...Object.keys(actions).map((action) => ({ name: action, rtype: 'promise' })),
        { name: 'addListener', rtype: 'callback' },
        { name: 'removeListener', rtype: 'callback' },
      ],
    })),
    nativePromise: (service: string, action: string, options?: unknown) =>
      phone.run(service, action, options === undefined ? [] : [options]),
    nativeCallback(service: string, action: string, options: { eventName: string; callbackId: string }, say: Say) {
      if (action === 'removeListener') return callbacks.get(options.callbackId)?.();
      const callbackId = crypto.randomUUID();
      callbacks.set(callbackId, phone.listen(`${service}.${options.eventName}`, say));
      return callbackId;
    },
  };

  const share =
    (action: string) =>
    (...args: unknown[]) =>
      phone.exec(args.at(-2) as Say, args.at(-1) as Say, 'SocialSharing', action, args.slice(0, -2));
  const social = Object.keys(publishedPlugins['SocialSharing']).map((action) => [action, share(action)]);
  host['plugins'] = { socialsharing: Object.fromEntries(social) };
}

/** The client of the mobile platform, which is up at once and has no server behind it. */
export function createPlatformClient(phone: Phone): PlatformClient {
  const call = async (action: string, ...args: unknown[]) => phone.run('PlatformClient', action, args);
  return {
    environment: phone.memory.platform === 'ios' ? 'iphone' : 'android',
    start: () => void call('start'),
    onStarted: (listener) => void setTimeout(listener),
    onUpdateOffered: (handler) =>
      void phone.listen('PlatformClient.update', (status) =>
        handler({
          start(listener) {
            listener.onStart();
            listener.onProgress(1, 2);
            setTimeout(() => listener.onFinish(String(status)), 1500);
          },
          reportFailure: () => void call('reportFailure'),
          cancel: () => void call('cancel'),
        }),
      ),
    reloadApp: () => phone.restart(),
    authorization: {
      getServerAddress: async () => String(await call('getServerAddress')),
      obtainAccessToken: () => call('obtainAccessToken'),
      login: (check, { username }) => call('login', check, username),
      logout: (check) => call('logout', check),
    },
    dialogs: {
      showBusy: (text) => phone.owner.waits(text),
      hideBusy: () => phone.owner.stopsWaiting(),
      alert: (message, closed, title) => void phone.owner.reads(title, message).then(closed),
    },
  };
}
