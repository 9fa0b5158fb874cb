/*
 * Runs the banner through its showing, closing and return, with the configuration and analytics
 * replaced and the browser's real localStorage. showBanner renders it for one setting and returns
 * the means to tap, to change the date and to read the labels sent. The kept date is the state
 * that tests could pass on to one another, so it is removed after each.
 */
import { signal } from '@angular/core';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { Analytics } from '@app/shell/analytics/analytics';
import { setEnvironment } from '@testing/environment';
import { renderBlock } from '@testing/render-block';
import { BannerDashboardComponent } from './banner-dashboard.component';

/**
 * Must equal the key in banner-date.ts, or the tests would prepare and check an entry that the
 * banner never reads.
 */
const CLOSED = 'bannerDashboardMov';
const module = {
  isBannerOn: 'true',
  literalButton: 'Descargar',
  eventCategory: 'banner',
  eventAction: 'app',
  eventLabelShowPopup: 'mostrar',
  eventLabelClose: 'cerrar',
  eventLabelDownload: 'descargar',
};

async function showBanner({ date = '23/11/2025', browserMode = true, isBannerOn = 'true' } = {}) {
  // Comes before rendering, because the component reads browserMode in its constructor.
  setEnvironment({ env: { browserMode } });
  const sendEventTrack = vi.fn();
  // A signal, so that configure can change the date under a rendered banner and have it check
  // again.
  const config = signal({ browserBannerDate: date, urlUpdateApp: '' });
  const { element, fixture, text } = await renderBlock(BannerDashboardComponent, {
    module: { ...module, isBannerOn },
    providers: [
      { provide: GlobalAppConfigProvider, useValue: { getConfigModel: config } },
      { provide: Analytics, useValue: { sendEventTrack } },
    ],
  });
  const tap = async (selector: string) => {
    element.querySelector<HTMLElement>(selector)!.click();
    await fixture.whenStable();
  };
  const configure = async (browserBannerDate: string) => {
    config.set({ browserBannerDate, urlUpdateApp: '' });
    await fixture.whenStable();
  };
  return { text, tap, configure, events: () => sendEventTrack.mock.calls.map(([, , label]) => label) };
}

describe('the banner for the app', () => {
  afterEach(() => localStorage.removeItem(CLOSED));

  it.each<[string, Parameters<typeof showBanner>[0], string | undefined, boolean]>([
    ['shows at the first visit', {}, undefined, true],
    ['stays away once closed', {}, '23/11/2025', false],
    ['comes back with a new date', {}, '03/11/2020', true],
    ['needs a date', { date: 'pronto' }, undefined, false],
    ['stays away when what was kept is no date', {}, 'pronto', false],
    ['is not for the app itself', { browserMode: false }, undefined, false],
    ['is on only by the exact word', { isBannerOn: 'TRUE' }, undefined, false],
  ])('%s', async (_what, setting, closed, isShown) => {
    // Stored before rendering, as the first check happens at creation. 03/11/2020 differs from
    // 23/11/2025 and lets the banner show; "pronto" can't be read as a date and keeps it away.
    if (closed) localStorage.setItem(CLOSED, closed);
    const { text, events } = await showBanner(setting);
    // The module names no pictures, so the button's text is all the text that an open banner has.
    expect(text()).toBe(isShown ? 'Descargar' : '');
    expect(events()).toEqual(isShown ? ['mostrar'] : []);
  });

  it('shows once in a visit, also when its date comes after the dashboard', async () => {
    // The empty date shows nothing and 23/11/2025 opens the banner. 24/11/2025 finds it open and
    // sends no second "mostrar". 25/11/2025 is new compared with the date kept at closing, yet the
    // banner has had its showing.
    const { text, tap, configure, events } = await showBanner({ date: '' });
    await configure('23/11/2025');
    expect(text()).toBe('Descargar');
    await configure('24/11/2025');
    await tap('.close');
    await configure('25/11/2025');
    expect(text()).toBe('');
    expect(events()).toEqual(['mostrar', 'cerrar']);
  });

  it.each([
    ['.close', 'cerrar', 0],
    ['.button', 'descargar', 1],
  ])('goes for good after a tap on %s', async (selector, label, stores) => {
    // Stands in for the real window.open, so that no store page opens and the calls can be
    // counted: none for closing, one for downloading.
    const open = vi.spyOn(window, 'open').mockReturnValue(null);
    const { text, tap, events } = await showBanner();
    await tap(selector);
    expect(text()).toBe('');
    expect(events()).toEqual(['mostrar', label]);
    expect(localStorage.getItem(CLOSED)).toBe('23/11/2025');
    expect(open).toHaveBeenCalledTimes(stores);
    open.mockRestore();
  });
});
