import { Provider } from '@angular/core';
import { onTestFinished } from 'vitest';
import { PublishedPlugins } from '@app/device/published-plugins';
import { eraseMemory } from '../phone-simulator/memory';
import { reportAsPhone } from '../phone-simulator/page';
import { Phone, Say } from '../phone-simulator/phone';
import { askRouter, createRouter } from '../phone-simulator/router/home-router';
import { routerPlugin } from '../phone-simulator/router/router-plugin';
import { brandServices } from '../phone-simulator/services/brand-services';
import { publishedPlugins } from '../phone-simulator/services/published-plugins';

/** Puts a new phone under the app for the running test; on Wi-Fi it reaches this router. */
export function usePhone(router = createRouter()): Phone {
  const homeRouter = routerPlugin((action, request) => askRouter(router, action, request));
  const phone = new Phone({ ...brandServices, ...publishedPlugins, ...homeRouter });
  reportAsPhone(phone);
  phone.platform('android', '13');
  window.brivonaNative = phone;
  onTestFinished(() => {
    delete window.brivonaNative;
    Reflect.deleteProperty(navigator, 'userAgent');
    Reflect.deleteProperty(navigator, 'onLine');
    delete (window as { Ionic?: unknown }).Ionic;
    eraseMemory();
  });
  return phone;
}

/** Gives the published plugins the same phone, whose calls then hold theirs too. */
export function providePublishedPlugins(phone: Phone): Provider {
  const pluginOf = (service: string) =>
    new Proxy(
      {},
      {
        get: (_, action: string) =>
          action === 'addListener'
            ? async (event: string, say: Say) => ({ remove: phone.listen(`${service}.${event}`, say) })
            : async (options?: unknown) => phone.run(service, action, options === undefined ? [] : [options]),
      },
    );
  const real = new PublishedPlugins();
  const load =
    <M extends object>(module: () => Promise<M>, name: keyof M & string) =>
    async () => ({ ...(await module()), [name]: pluginOf(name) });
  const plugins = {
    app: load(real.app, 'App'),
    device: load(real.device, 'Device'),
    network: load(real.network, 'Network'),
    settings: load(real.settings, 'NativeSettings'),
    filesystem: load(real.filesystem, 'Filesystem'),
    fileTransfer: load(real.fileTransfer, 'FileTransfer'),
    fileViewer: load(real.fileViewer, 'FileViewer'),
    share: load(real.share, 'Share'),
    scanner: load(real.scanner, 'CapacitorBarcodeScanner'),
  } satisfies Record<keyof PublishedPlugins, unknown>;
  return { provide: PublishedPlugins, useValue: plugins };
}
