import { TestBed } from '@angular/core/testing';
import { Analytics } from '@app/shell/analytics/analytics';
import { createMemoryStore } from '@app/shell/store/key-value-store';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { setEnvironment } from '@testing/environment';
import { renderBlock } from '@testing/render-block';
import { CmsImageListModel } from '../../models/cms-image.model';
import { CmsLinkModel } from '../../models/cms-link.model';
import { LinkNavigationProvider } from '../../navigation/link-navigation.provider';
import { SHARING } from '../../navigation/sharing';
import { bannerOf } from './module-banner.cms-model';
import { ModuleBannerComponent } from './module-banner.component';

const campaign = {
  cid: 'summer',
  Titulo: 'Verano',
  Imagen: '/verano.svg',
  Enlace: { Titulo: 'Ver', url: '/novedades.json', share: undefined as boolean | undefined },
};
const navigateToLinkUrl = vi.fn(() => Promise.reject(new Error('offline')));
const selectedSocialNetwork = vi.fn();
/** The phone's own store, which outlives the page. */
const store = createMemoryStore();
const providers = [
  { provide: LocalStoreUtilsProvider, useValue: { getStorage: () => store } },
  { provide: LinkNavigationProvider, useValue: { navigateToLinkUrl } },
  { provide: SHARING, useValue: async () => ({ selectedSocialNetwork }) },
];

const button = (element: HTMLElement) => element.querySelector('button');

/** How many of so many visits show the banner. */
async function countShown(visits: number, module: object, inputs = {}): Promise<number> {
  let shown = 0;
  for (let visit = 0; visit < visits; visit++) {
    const { fixture, element } = await renderBlock(ModuleBannerComponent, { module, inputs, providers });
    await new Promise((resolve) => setTimeout(resolve));
    await fixture.whenStable();
    if (button(element)) shown++;
    TestBed.resetTestingModule();
  }
  return shown;
}

describe('ModuleBannerComponent', () => {
  it.each([
    ['once without a limit', undefined, 1],
    ['as often as the editor says', '3', 3],
    ['once when the limit is nonsense', '-2', 1],
  ])('shows a campaign %s', async (_how, maxViews, expected) => {
    expect(await countShown(4, { ...campaign, cid: `views${maxViews}`, maxViews })).toBe(expected);
  });

  it('shows the banner of another screen each time, and without that screen being a campaign', async () => {
    const picture = new CmsImageListModel().getLocalImage('assets/icon/energia.svg');
    const banner = bannerOf(picture, new CmsLinkModel());
    expect(await countShown(3, { ...campaign, cid: 'outer' }, { moduleBannerCmsModel: banner })).toBe(3);
  });

  it('follows its link, shares it, or does what the screen around it wants', async () => {
    setEnvironment({ env: { browserMode: false } });
    const doClick = vi.fn();
    const tap = async (cid: string, share: boolean, inputs = {}) => {
      const module = { ...campaign, cid, Enlace: { ...campaign.Enlace, share } };
      const { element } = await renderBlock(ModuleBannerComponent, { module, inputs, providers });
      await vi.waitFor(() => button(element)!.click());
      TestBed.resetTestingModule();
    };
    await tap('follow', false);
    await tap('share', true);
    await tap('own', true, { doClick });
    await vi.waitFor(() => expect(selectedSocialNetwork).toHaveBeenCalledOnce());
    expect(navigateToLinkUrl).toHaveBeenCalledOnce();
    expect(doClick).toHaveBeenCalledOnce();
  });

  it('is reported as seen on its own page, whose address comes after it', async () => {
    const reported = vi.fn();
    history.replaceState(null, '', '#/Home/dashboardApp');
    await renderBlock(ModuleBannerComponent, {
      module: { ...campaign, cid: 'seen', Event: { category: 'campaña' } },
      providers: [...providers, { provide: Analytics, useValue: { sendEventTrack: () => reported(location.hash) } }],
    });
    history.replaceState(null, '', '#/Home/dashboardApp/CmsPage/ofertas');
    await vi.waitFor(() => expect(reported).toHaveBeenCalledExactlyOnceWith('#/Home/dashboardApp/CmsPage/ofertas'));
  });

  it('leaves no hole when its picture does not load, or when a browser could not share it', async () => {
    const { element, fixture } = await renderBlock(ModuleBannerComponent, {
      module: { ...campaign, cid: 'broken' },
      providers,
    });
    await vi.waitFor(() => element.querySelector('img')!.dispatchEvent(new Event('error')));
    await fixture.whenStable();
    expect(button(element)).toBeNull();
    TestBed.resetTestingModule();
    setEnvironment({ env: { browserMode: true } });
    expect(await countShown(1, { ...campaign, cid: 'shared', Enlace: { ...campaign.Enlace, share: true } })).toBe(0);
  });
});
