import { TestBed } from '@angular/core/testing';
import { Analytics } from '@app/shell/analytics/analytics';
import { PageStack } from '@app/shell/navigation/page-stack';
import { setEnvironment } from '@testing/environment';
import { CmsLinkModel, CmsLinkType } from '../models/cms-link.model';
import { ComingPages } from './coming-pages';
import { LINK_TOKENS, LinkNavigationProvider } from './link-navigation.provider';
import { NavigationProvider } from './navigation.provider';

const site = 'https://web.example/';

describe('a link to another site', () => {
  it.each([
    ['?a=1', '$&', '?a=1', '?a=1'],
    ['?tksso', '$&', '?tksso=%24%26', '?tksso'],
    ['?tksso', 'a%2Bb%3D', '?tksso=a%2Bb%3D', '?tksso'],
    ['por-ser-cliente?tksso=&a=1', '$&', 'por-ser-cliente?tksso=%24%26&a=1', 'clientes/por-ser-cliente?a=1'],
  ])('%s opens with the token %s as %s, and without a session as %s', async (path, token, signedIn, otherwise) => {
    setEnvironment({ env: { browserMode: false } });
    const open = vi.spyOn(window, 'open').mockReturnValue(null);
    const createToken = vi.fn().mockResolvedValueOnce(token).mockRejectedValue(new Error('no session'));
    TestBed.configureTestingModule({
      providers: [
        { provide: NavigationProvider, useValue: {} },
        { provide: ComingPages, useValue: { add: () => ({}), remove: () => true } },
        { provide: Analytics, useValue: {} },
        { provide: LINK_TOKENS, useValue: async () => ({ createToken }) },
      ],
    });
    const link = Object.assign(new CmsLinkModel(), { type: CmsLinkType.EXTERNAL, url: site + path });
    for (const address of [signedIn, otherwise]) {
      void TestBed.inject(LinkNavigationProvider).navigateToLinkUrl(link, {} as PageStack);
      await vi.waitFor(() => expect(open).toHaveBeenCalled());
      expect(open.mock.lastCall?.[0]).toBe(site + address);
      open.mockClear();
    }
    open.mockRestore();
  });

  it('stays closed when the customer has gone back before the session could be passed on', async () => {
    setEnvironment({ env: { browserMode: false } });
    const open = vi.spyOn(window, 'open').mockReturnValue(null);
    const remove = vi.fn(() => false);
    TestBed.configureTestingModule({
      providers: [
        { provide: NavigationProvider, useValue: {} },
        { provide: ComingPages, useValue: { add: () => ({}), remove } },
        { provide: Analytics, useValue: {} },
      ],
    });
    const link = Object.assign(new CmsLinkModel(), { type: CmsLinkType.EXTERNAL, url: `${site}?tksso` });
    void TestBed.inject(LinkNavigationProvider).navigateToLinkUrl(link, {} as PageStack);
    await vi.waitFor(() => expect(remove).toHaveBeenCalled());
    expect(open).not.toHaveBeenCalled();
    open.mockRestore();
  });

  it('opens sites encrypted and other apps as written, and neither runs a script nor reads a file', () => {
    setEnvironment({ env: { browserMode: true } });
    const open = vi.spyOn(window, 'open').mockReturnValue(null);
    TestBed.configureTestingModule({
      providers: [
        { provide: NavigationProvider, useValue: {} },
        { provide: ComingPages, useValue: {} },
        { provide: Analytics, useValue: {} },
      ],
    });
    for (const url of [
      'http://web.example/a',
      'whatsapp://send?text=hola',
      ' javascript:alert(1)',
      'file:///etc/hosts',
    ]) {
      const link = Object.assign(new CmsLinkModel(), { type: CmsLinkType.EXTERNAL, url });
      void TestBed.inject(LinkNavigationProvider).navigateToLinkUrl(link, {} as PageStack);
    }
    expect(open.mock.calls.map(([address]) => address)).toEqual([`${site}a`, 'whatsapp://send?text=hola']);
    open.mockRestore();
  });
});
