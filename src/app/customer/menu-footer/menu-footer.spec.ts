/*
 * Renders the footer from CMS data and taps it as a customer would, with the configuration and
 * analytics replaced by stubs. The cid list handed to `showFooter` is what varies: it decides
 * whether 'Más' opens a menu or is an ordinary link.
 */
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { Analytics } from '@app/shell/analytics/analytics';
import { renderBlock } from '@testing/render-block';
import { MenuFooterComponent } from './menu-footer.component';

const link = (cid: string, Titulo: string) => ({ cid, Titulo, url: `/${cid}.json` });
/**
 * The last link of 'Enlaces' has no cid, and must stay a plain button whatever the configuration
 * names.
 */
const module = {
  Enlaces: [
    link('11', 'Facturas'),
    { ...link('12', 'Más'), Event: { category: 'Dashboard', action: 'mas', label: 'abrir' } },
    link('', 'Sin número'),
  ],
  MenuMosca: [link('21', 'Gasto extra'), link('22', 'Novedades')],
};

async function showFooter(menuFooterFakeCmsLinkCid: string) {
  const sendEventTrack = vi.fn();
  const { element, page, tap } = await renderBlock(MenuFooterComponent, {
    module,
    providers: [
      { provide: GlobalAppConfigProvider, useValue: { getConfigModel: () => ({ menuFooterFakeCmsLinkCid }) } },
      { provide: Analytics, useValue: { sendEventTrack } },
    ],
  });
  // Gives 'true' or 'false' as text, or undefined when there is no floating button at all.
  const menu = () => element.querySelector('fab-button')?.querySelector('[aria-expanded]')?.ariaExpanded;
  const followed = () => page.followLink.mock.calls.map(([{ title }]) => title);
  return { element, tap, menu, followed, sendEventTrack };
}

describe('the menu at the foot of the dashboard', () => {
  it('opens a menu from the link that the configuration names, and tells so once each time', async () => {
    // Of the two cids only 12 occurs among the links, hence one floating button.
    const { element, tap, menu, followed, sendEventTrack } = await showFooter('12,13');
    expect(element.querySelectorAll('fab-button')).toHaveLength(1);
    await tap('Más');
    expect(menu()).toBe('true');
    await tap('Novedades');
    expect(menu()).toBe('false');
    // 'Más' was tapped as well but is missing here: it opens the menu and is not followed.
    expect(followed()).toEqual(['Novedades']);
    await tap('Más');
    await tap('Más');
    expect(menu()).toBe('false');
    // 'Más' is tapped three times: open, open again after the choice, close. Only the two openings
    // are reported. Just the first three arguments of each event are compared.
    expect(sendEventTrack.mock.calls.map((event) => event.slice(0, 3))).toEqual([
      ['Dashboard', 'mas', 'abrir'],
      ['Dashboard', 'mas', 'abrir'],
    ]);
  });

  it('has only plain links when the configuration names none of them', async () => {
    const { element, tap, followed } = await showFooter('99');
    expect(element.querySelector('fab-button')).toBeNull();
    await tap('Más');
    expect(followed()).toEqual(['Más']);
  });
});
