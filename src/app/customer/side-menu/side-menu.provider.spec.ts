/*
 * Tests SideMenuProvider with a fake CMS client and a fixed configuration, while events, session
 * and storage are the injected ones. Small builders make CMS modules, and ask requests the private
 * menu of one phone number. Pages that arrive in the background are collected in refreshed, so a
 * test can compare what ask returned with what was published later.
 */
import { TestBed } from '@angular/core/testing';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { CmsPageModel } from '@app/cms/models/cms-page.model';
import { CmsProvider } from '@app/cms/page-client/cms.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { JsonRecord } from '@app/shell/json/read-json';
import { CmsProfile } from '@app/shell/session/line-profile';
import { SessionState } from '@app/shell/session/session-state';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { SideMenuPageModel } from './side-menu-page.model';
import { SideMenuProvider } from './side-menu.provider';

const link = (cid: string, Titulo = cid) => ({ cid, Titulo, url: `/${cid}.json` });
/**
 * Covers both forms of a recommendation: the first holds a list of links, the second has none and
 * is itself the link. They read as Oferta and Otra.
 */
const recommendation = { tipo: 'Recomendacion', Recomendacion: [{ Enlaces: [link('11', 'Oferta')] }, link('Otra')] };
const header = { tipo: 'Funcional', headerCmsLinkCid: '9', Enlaces: [link('8'), link('9')] };
/**
 * The five secondary links are fixed, and titles cuts off exactly the last five to leave the
 * recommendations. Whoever adds one here must change the -5 there.
 */
const menu = (...titles: string[]) => ({
  tipo: 'MenuHamburguesa',
  EnlacesPrincipales: titles.map((title) => link(title)),
  EnlacesSecundarios: [link('1'), link('11'), link('2'), link('3'), link('')],
});
const page = (modules: JsonRecord[], fromHttpRequest = true) =>
  new CmsPageModel().deserializeCmsData({ Modulos: modules }, fromHttpRequest);
const titles = ({ mainItems, secondaryItems }: SideMenuPageModel) => [
  mainItems.map(({ title }) => title),
  secondaryItems.slice(0, -5).map(({ title }) => title),
];

function setUp() {
  const cms = { getPageById: vi.fn(), getPublicPageById: vi.fn(), cancelRequestById: vi.fn() };
  const config = { sideMenuStartCid: '1', sideMenuLogoutCid: '11,1', sideMenuRateAppCid: '2' };
  TestBed.configureTestingModule({
    providers: [
      { provide: CmsProvider, useValue: cms },
      { provide: GlobalAppConfigProvider, useValue: { getConfigModel: () => config } },
    ],
  });
  const refreshed: SideMenuPageModel[] = [];
  TestBed.inject(EventBus).subscribe(AppEvents.refreshFromCmsInfo, (fresh) => refreshed.push(fresh));
  TestBed.inject(SessionState).signedIn.set(true);
  const menus = TestBed.inject(SideMenuProvider);
  const ask = (phoneNumber: string) => menus.getMenuPrivate(CmsProfile.MOBILE, phoneNumber, 'a');
  return { cms, menus, refreshed, ask };
}

/**
 * Gives storing and background requests time to finish; without it, an expectation that nothing
 * was published could pass too early.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve, 5));

describe('the side menu pages', () => {
  it('come from the CMS once, then from the phone, and again from the CMS when it says something new', async () => {
    const { cms, menus, refreshed, ask } = setUp();
    cms.getPageById.mockResolvedValue(page([header, recommendation, menu('Uno')]));
    expect(titles(await ask('600000001'))).toEqual([['Uno'], ['Oferta', 'Otra']]);
    expect(menus.getMenuPrivateHeaderCmsLink().cid).toBe('9');

    cms.getPageById.mockResolvedValue(page([header, menu('Uno')]));
    // The kept menu has lost its recommendations, hence the empty second list. The CMS now answers
    // with the same main link and no recommendation, so nothing is published.
    expect(titles(await ask('600000001'))).toEqual([['Uno'], []]);
    await settled();
    expect(refreshed).toEqual([]);

    cms.getPageById.mockResolvedValue(page([header, recommendation, menu('Dos')]));
    expect(titles(await ask('600000001'))).toEqual([['Uno'], []]);
    expect(refreshed).toEqual([]);
    await settled();
    expect(refreshed.map(titles)).toEqual([[['Dos'], ['Oferta', 'Otra']]]);
  });

  it('that are only backup copies are shown, but neither kept nor put over a kept one', async () => {
    const { cms, refreshed, ask } = setUp();
    cms.getPageById.mockResolvedValue(page([menu('Copia')], false));
    expect(titles(await ask('600000001'))[0]).toEqual(['Copia']);
    cms.getPageById.mockRejectedValue(new Error('down'));
    // Had the backup copy been kept, this call would be answered from the phone instead of
    // failing.
    await expect(ask('600000001')).rejects.toThrow();
    cms.getPageById.mockResolvedValue(page([menu('Uno')]));
    await ask('600000001');
    cms.getPageById.mockResolvedValue(page([menu('Copia')], false));
    expect(titles(await ask('600000001'))[0]).toEqual(['Uno']);
    await settled();
    expect(refreshed).toEqual([]);
  });

  it('are not kept when they come after the sign-out', async () => {
    const { cms, ask } = setUp();
    cms.getPageById.mockResolvedValue(page([menu('Uno')]));
    const asked = ask('600000001');
    // The sign-out falls between the request and its answer, so the session has to be looked at
    // when the page is stored, not when it is asked for.
    TestBed.inject(SessionState).signedIn.set(false);
    await asked;
    await settled();
    expect(await TestBed.inject(LocalStoreUtilsProvider).keys()).toEqual([]);
  });

  it('of a former line, when they come late, do not bring its header link', async () => {
    const { cms, menus, ask } = setUp();
    // A promise runs its executor at once, so answer is the real resolver before the first request
    // is made.
    let answer: (late: CmsPageModel) => void = () => undefined;
    cms.getPageById.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    const late = ask('600000001');
    cms.getPageById.mockResolvedValue(page([{ ...header, headerCmsLinkCid: '8' }]));
    await ask('600000002');
    answer(page([header]));
    await late;
    // The second line's header names link 8, the late page of the first names 9; the later answer
    // must not win.
    expect(menus.getMenuPrivateHeaderCmsLink().cid).toBe('8');
  });

  it('mark at most one action on a link, by its whole number', async () => {
    const { cms, ask } = setUp();
    cms.getPageById.mockResolvedValue(page([menu()]));
    const { secondaryItems } = await ask('600000001');
    const marks = secondaryItems.map((item) => [
      item.cid,
      item.isLogoutItem && 'logout',
      item.isStartItem && 'start',
      item.isRateAppItem && 'rate',
    ]);
    // With 1 for start, 11 and 1 for logout and 2 for rating, link 1 matches two lists and gets
    // logout alone. Link 3 is in none.
    expect(marks.map((mark) => mark.filter(Boolean))).toEqual([
      ['1', 'logout'],
      ['11', 'logout'],
      ['2', 'rate'],
      ['3'],
      [],
    ]);
  });
});
