// @ts-expect-error -- a plain script without types, wanted as text
import script from '../../../assets/platform-client/start-up.js' with { loader: 'text' };
import { DirectUpdate, DirectUpdateListener, PlatformClient } from './platform-client';

describe('start-up script of the mobile platform', () => {
  const heard: string[] = [];
  const note =
    (name: string) =>
    (...values: unknown[]) =>
      void heard.push([name, ...values].join(' '));
  const onUpdate = (event: Event) => note('mfpduevent')((event as CustomEvent).detail);
  const onReady = () => note('mfpready')();

  beforeEach(() => {
    heard.length = 0;
    document.addEventListener('mfpduevent', onUpdate);
    document.addEventListener('mfpready', onReady);
  });

  afterEach(() => {
    document.removeEventListener('mfpduevent', onUpdate);
    document.removeEventListener('mfpready', onReady);
    delete window.brivonaPlatform;
    document.body.classList.remove('platform-ios');
  });

  /** Starts the client, whose server has an update to offer. */
  function startWithUpdate(finish: (listener: DirectUpdateListener) => void): void {
    const update: DirectUpdate = {
      start: (listener) => {
        listener.onStart();
        finish(listener);
      },
      reportFailure: () => {
        throw new Error('no connection');
      },
      cancel: note('cancel'),
    };
    window.brivonaPlatform = {
      environment: 'ipad',
      onStarted: (listener) => listener(),
      onUpdateOffered: (handler) => handler(update),
      dialogs: {
        showBusy: note('busy'),
        hideBusy: note('idle'),
        alert: (message, closed, title, button) => {
          note('alert')(title, button);
          closed();
        },
      },
    } as Partial<PlatformClient> as PlatformClient;
    new Function(script)();
  }

  it('takes an update without asking and then says that the client is ready', () => {
    startWithUpdate((listener) => {
      listener.onProgress(1, 2);
      listener.onFinish('SUCCESS');
    });
    expect(heard).toEqual(['mfpduevent start', 'busy Actualizando...', 'idle', 'mfpduevent success', 'mfpready']);
    expect([...document.body.classList]).toContain('platform-ios');
  });

  it('tells the customer of a failed update, also when the server cannot be told', () => {
    startWithUpdate((listener) => listener.onFinish('success'));
    expect(heard.slice(2)).toEqual(['idle', 'mfpduevent failed', 'alert Actualización OK', 'cancel', 'mfpready']);
  });

  it('does nothing without a client', () => {
    new Function(script)();
    expect(heard).toEqual([]);
  });
});
