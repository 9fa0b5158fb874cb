import { TestBed } from '@angular/core/testing';
import { setEnvironment } from '@testing/environment';
import { LogsProvider } from '../logs/logs.provider';
import { AlertProvider } from '../overlays/alert.provider';
import { AppTexts } from '../overlays/app-texts';
import { PlatformClient } from './platform-client';
import { WlConnectionProvider } from './wl-connection.provider';

describe('WlConnectionProvider', () => {
  const logged: string[] = [];
  const alerts = { presentAlertWithImages: vi.fn() };
  const texts: Record<string, string> = {};
  const client = {
    start: vi.fn(),
    reloadApp: vi.fn(),
    authorization: {
      getServerAddress: () => Promise.reject(new Error('unknown')),
      obtainAccessToken: vi.fn(() => Promise.resolve()),
      login: vi.fn(() => Promise.resolve()),
      logout: vi.fn(() => Promise.reject(new Error('gone'))),
    },
  };
  let provider: WlConnectionProvider;

  beforeEach(() => {
    vi.clearAllMocks();
    logged.length = 0;
    delete texts['showAlertDirectUpdate'];
    setEnvironment({ env: { browserMode: false } });
    window.brivonaPlatform = client as unknown as PlatformClient;
    TestBed.configureTestingModule({
      providers: [
        { provide: AlertProvider, useValue: alerts },
        { provide: AppTexts, useValue: { get: (key: string) => texts[key] ?? '' } },
        { provide: LogsProvider, useValue: { debugLog: (_tag: string, line: string) => logged.push(line) } },
      ],
    });
    provider = TestBed.inject(WlConnectionProvider);
  });

  afterEach(() => delete window.brivonaPlatform);

  it('signs the phone number in, and never shows it in the log', async () => {
    await provider.doLoginMfServer('600111222');
    expect(client.authorization.login).toHaveBeenCalledWith('UserLogin', { username: '600111222', password: '' });
    provider.onMfpDirectUpdateEventReceived('start', '600111222');
    expect(client.reloadApp).not.toHaveBeenCalled();
    expect(logged.join()).toContain('******222');
    expect(logged.join()).not.toContain('600111222');
  });

  it('keeps failures of the platform to itself', async () => {
    client.authorization.obtainAccessToken.mockReturnValueOnce(Promise.reject(new Error('down')));
    await provider.doLoginMfServer('600111222');
    expect(client.authorization.login).not.toHaveBeenCalled();
    await provider.doLogoutMfServer();
  });

  it('loads the updated app at once, or when the customer has read the notice', () => {
    provider.onMfpDirectUpdateEventReceived('success', '600111222');
    expect(client.reloadApp).toHaveBeenCalledTimes(1);
    texts['showAlertDirectUpdate'] = 'true';
    provider.onMfpDirectUpdateEventReceived('success', '600111222');
    expect(client.reloadApp).toHaveBeenCalledTimes(1);
    const [, , , imageHandler, , , buttonHandler] = alerts.presentAlertWithImages.mock.lastCall!;
    imageHandler();
    buttonHandler();
    expect(client.reloadApp).toHaveBeenCalledTimes(3);
  });

  it('leaves the browser alone', () => {
    const scripts = () => document.querySelectorAll('script[src$="start-up.js"]').length;
    setEnvironment({ env: { browserMode: true } });
    provider.addMobilePlatformScriptToIndex();
    provider.initializeWlNative();
    expect(scripts()).toBe(0);
    expect(client.start).not.toHaveBeenCalled();
    setEnvironment({ env: { browserMode: false } });
    provider.addMobilePlatformScriptToIndex();
    expect(scripts()).toBe(1);
  });
});
