import { TestBed } from '@angular/core/testing';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { CmsEventAnalyticModel } from '@app/cms/models/cms-event-analytic.model';
import { LinkNavigationProvider } from '@app/cms/navigation/link-navigation.provider';
import { DeviceInfoProvider } from '@app/device/device-info/device-info.provider';
import { Analytics } from '@app/shell/analytics/analytics';
import { PageStack } from '@app/shell/navigation/page-stack';
import { LoginSession } from '@app/signin/session/login-session';
import { setEnvironment } from '@testing/environment';
import { usePhone } from '@testing/phone';
import { ModalRateAppProvider } from './modal-rate-app.provider';
import { RateAppStorageProvider } from './rate-app-storage.provider';

const STAMP = 'show-hide-rateApp';
const noLink = { url: '', title: '' };
const texts = {
  dateForceRateApp: '2023/11/13 08:30:00',
  literalOptionImageRateApp: '<b class#0#2x#2>¿#0?</b>',
  literalOptionRateAppMessage: '',
  literalOptionProposalMessage: '',
  literalOptionProposalMessage2: '',
  literalInfoBeforeFeedback: '',
  literalCallSupport: 'Llamar',
  emailRateApp: 'opinion@brivona.example',
  showLinkChatbot: false,
  linkChatbot: { url: 'chat', title: 'Chat' },
  urlIosStoreAppLink: noLink,
  urlHuaweiStoreAppLink: noLink,
  urlGoogleStoreAppLink: { url: 'https://tienda.example/app', title: '' },
};

/** Starts the app anew; what the phone has stored stays. */
function start({ config = {}, version = '3.2.1' } = {}) {
  TestBed.resetTestingModule();
  setEnvironment({ env: { browserMode: false } });
  const modals = {
    openModalRate: vi.fn(),
    openModalRateOk: vi.fn(),
    openModalRateKo: vi.fn(),
    openModalRateSendComment: vi.fn(),
  };
  const navigateToLinkUrl = vi.fn().mockResolvedValue(undefined);
  TestBed.configureTestingModule({
    providers: [
      { provide: GlobalAppConfigProvider, useValue: { getConfigModel: () => ({ ...texts, ...config }) } },
      { provide: ModalRateAppProvider, useValue: modals },
      { provide: Analytics, useValue: { sendEventTrack: vi.fn() } },
      { provide: LinkNavigationProvider, useValue: { navigateToLinkUrl } },
      { provide: DeviceInfoProvider, useValue: { getAppVersionName: () => version } },
    ],
  });
  TestBed.inject(LoginSession).stack = {} as PageStack;
  const prompt = TestBed.inject(RateAppStorageProvider);
  prompt.checkNotification();
  const ask = () => {
    prompt.presentNotificationRateApp(new CmsEventAnalyticModel());
    return modals.openModalRate.mock.lastCall![0];
  };
  return { prompt, modals, ask, navigateToLinkUrl, isDue: () => prompt.showNotification() };
}

describe('the invitation to rate the app', () => {
  let open: ReturnType<typeof vi.spyOn>;
  beforeEach(() => {
    usePhone();
    open = vi.spyOn(window, 'open').mockReturnValue(null);
  });
  afterEach(() => {
    open.mockRestore();
    localStorage.clear();
  });

  it('comes back after a restart when the customer puts it off', () => {
    const { ask, isDue } = start();
    expect(isDue()).toBe(true);
    ask().responseLaterEvent();
    expect(isDue()).toBe(false);
    expect(start().isDue()).toBe(false);
    sessionStorage.clear();
    expect(start().isDue()).toBe(true);
  });

  it.each([
    ['stays away after an answer', {}, false],
    ['comes back with a later force date', { config: { dateForceRateApp: '2030/01/01 00:00:00' } }, true],
    ['comes back with a newer app', { version: '3.10.0' }, true],
  ])('%s', (_what, change, isDue) => {
    start({ version: '3.9.0' }).ask().responseNotAskEvent();
    expect(localStorage.getItem(STAMP)).toBe('2023/11/13 08:30:00');
    sessionStorage.clear();
    const next = start({ version: '3.9.0', ...change });
    expect(next.isDue()).toBe(isDue);
    next.ask().responseNotAskEvent();
    expect(start({ version: '3.9.0', ...change }).isDue()).toBe(false);
  });

  it('remembers the moment when there is no force date', () => {
    const before = Date.now() - 1000;
    start({ config: { dateForceRateApp: 'pronto' } })
      .ask()
      .responseNotAskEvent();
    const stamp = Date.parse(localStorage.getItem(STAMP)!);
    expect(stamp).toBeGreaterThanOrEqual(before);
    expect(stamp).toBeLessThanOrEqual(Date.now());
  });

  it('leads who likes the app to the store, and the others to an e-mail', () => {
    const { ask, modals, isDue } = start();
    const question = ask();
    expect(question.htmlBody).toBe('<b class="x">¿=?</b>');
    question.rateAppOk();
    expect(isDue()).toBe(true);
    modals.openModalRateOk.mock.lastCall![0].responseRateAppMarketEvent();
    question.rateAppKo();
    modals.openModalRateKo.mock.lastCall![0].responseSendComment();
    modals.openModalRateSendComment.mock.lastCall![0].responseOpenMailSendCommentEvent();
    const [[store], [mail]] = open.mock.calls as string[][];
    expect(store).toBe('https://tienda.example/app');
    expect(mail).toMatch(/^mailto:opinion@brivona\.example\?subject=Sugerencias%20de%20la%20App&body=Nombre: %0D%0A/);
    expect(isDue()).toBe(false);
  });

  it.each([
    ['Llamar', false, 'tel:1234'],
    ['Chat', true, undefined],
  ])('offers "%s" for everything else', (label, showLinkChatbot, address) => {
    const { ask, modals, navigateToLinkUrl } = start({ config: { showLinkChatbot } });
    ask().rateAppKo();
    const { btnCall, responseCall } = modals.openModalRateKo.mock.lastCall![0];
    responseCall();
    expect(btnCall).toBe(label);
    expect(open.mock.lastCall?.[0]).toBe(address);
    expect(navigateToLinkUrl).toHaveBeenCalledTimes(showLinkChatbot ? 1 : 0);
  });
});
