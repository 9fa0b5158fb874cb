import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MenuController } from '@ionic/angular/menu-controller';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { CmsPageModel } from '@app/cms/models/cms-page.model';
import { LinkNavigationProvider } from '@app/cms/navigation/link-navigation.provider';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { LoginProvider } from '@app/signin/login.provider';
import { SampleLine, useCustomerView } from '@testing/customer-view';
import { FakePage, blockProviders } from '@testing/render-block';
import { ActiveUserProvider } from '../active-line/active-user.provider';
import { ChangeActiveServiceProvider } from '../active-line/change-active-service.provider';
import { CustomerLines } from '../line-selector/customer-lines';
import { MassiveProfileProvider } from '../segments/massive-profile.provider';
import { SideMenuContentComponent } from './side-menu-content/side-menu-content.component';
import { SideMenuHeaderComponent } from './side-menu-header/side-menu-header.component';
import { SideMenuPageModel, SideMenuType } from './side-menu-page.model';
import { SideMenuProvider } from './side-menu.provider';

const cids = { start: '1', logout: '3' };
const link = (cid: string, Titulo: string) => ({ cid, Titulo, url: `/${cid}.json` });

/** The menu of a line says whose it is. */
function createMenu(profile?: CmsProfile, phoneNumber = ''): SideMenuPageModel {
  const module = {
    tipo: 'MenuHamburguesa',
    EnlacesPrincipales: [link('1', 'Inicio'), link('2', profile === undefined ? 'Tienda' : `Línea ${phoneNumber}`)],
    EnlacesSecundarios: [link('3', 'Salir')],
  };
  const page = new CmsPageModel().deserializeCmsData({ Modulos: [module] });
  const type = profile === undefined ? SideMenuType.PUBLIC : SideMenuType.PRIVATE;
  return new SideMenuPageModel(page, cids, type, profile, phoneNumber);
}

@Component({
  imports: [SideMenuContentComponent, SideMenuHeaderComponent],
  template: '<side-menu-header [stack]="stack" /><side-menu-content [stack]="stack" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class MenuComponent {
  readonly stack = new FakePage().stack;
}

interface Setting {
  lines?: SampleLine[];
  signedIn?: boolean;
  profile?: CmsProfile;
  pageId?: string;
}

const home: SampleLine[] = [
  { kind: 'mobile', number: '600000001' },
  { kind: 'landline', number: '910000001' },
  { kind: 'tv', number: '910000001' },
];

async function open({ lines = home, signedIn = true, profile, pageId = 'dashboardApp' }: Setting = {}) {
  const menus = {
    getMenuPrivate: vi.fn(async (asked: CmsProfile, phoneNumber: string) => createMenu(asked, phoneNumber)),
    getMenuPublic: vi.fn(async () => createMenu()),
    getMenuPrivateHeaderCmsLink: vi.fn(),
    cancelMenuPrivateRequest: vi.fn(),
  };
  const navigation = {
    getCurrentCmsPageId: () => pageId,
    popToHome: vi.fn().mockResolvedValue(undefined),
    writeSharedNavParams: vi.fn(),
  };
  const alerts = { presentConfirm: vi.fn(), dismissCurrentAlertOverlay: vi.fn() };
  const links = { navigateToLinkUrl: vi.fn().mockResolvedValue({}) };
  const texts = signal({
    sideMenuPublicHeaderTitle: 'Área de clientes',
    imageNoLoggado: { url: '' },
    sideMenuhighlightItem: '2',
  });
  TestBed.configureTestingModule({
    providers: [
      blockProviders(new FakePage(), {}),
      { provide: MenuController, useValue: { isOpen: async () => true, close: async () => true } },
      { provide: SideMenuProvider, useValue: menus },
      { provide: NavigationProvider, useValue: navigation },
      { provide: LinkNavigationProvider, useValue: links },
      { provide: AlertProvider, useValue: alerts },
      { provide: AppUtilsProvider, useValue: { hasAppInDevice: () => true, getCookieByName: () => undefined } },
      { provide: GlobalAppConfigProvider, useValue: { getConfigModel: texts } },
      { provide: MassiveProfileProvider, useValue: { getAllCustomerSegmentsOrdered: () => Promise.resolve('') } },
    ],
  });
  const login = TestBed.inject(LoginProvider);
  const appLogout = vi.spyOn(login, 'appLogout').mockResolvedValue();
  if (signedIn) useCustomerView({ lines }, lines.length ? 0 : undefined);
  if (profile) TestBed.inject(ActiveUserProvider).updateCmsProfile(profile);
  login.getLoginDataModel().userId = '12345678Z';
  login.setUserLogged(signedIn);
  const fixture = TestBed.createComponent(MenuComponent);
  const element = fixture.nativeElement as HTMLElement;
  const rest = async () => {
    await new Promise((resolve) => setTimeout(resolve));
    await fixture.whenStable();
  };
  await rest();
  const read = (node: Element) => (node.textContent ?? '').replace(/\s+/g, ' ').trim();
  const all = (selector: string) => [...element.querySelectorAll<HTMLElement>(selector)];
  const tap = async (name: string) => {
    all('button')
      .find((button) => read(button) === name)!
      .click();
    await rest();
  };
  const rows = () => all('side-menu-item').map((row) => (row.querySelector('hr') ? '---' : read(row)));
  const publish = async (topic: string, ...payload: unknown[]) => {
    TestBed.inject(EventBus).publish(topic, ...payload);
    await rest();
  };
  const head = () => read(all('side-menu-header')[0]);
  return { head, rows, tap, publish, menus, navigation, alerts, links, appLogout, texts, rest };
}

describe('the side menu', () => {
  it.each<[string, Setting, string, string[]]>([
    ['a stranger', { signedIn: false }, 'Área de clientes', ['Inicio', 'Tienda']],
    [
      'a customer with one line',
      { lines: home.slice(0, 1) },
      '600 000 001',
      ['Inicio', 'Línea 600000001', '---', 'Salir'],
    ],
    ['a television', { lines: home.slice(2) }, 'Tamsel TV', ['Inicio', 'Línea', '---', 'Salir']],
    [
      'a television in one of two homes',
      { lines: [home[2], { kind: 'tv', number: '910000002' }] },
      'Tamsel TV 910 000 001 Cambiar de línea',
      ['Inicio', 'Línea', '---', 'Salir'],
    ],
    ['a customer without lines', { lines: [] }, '12345678Z', ['Inicio', 'Línea', '---', 'Salir']],
    ['a former customer', { lines: [], profile: CmsProfile.BAJA }, '12345678Z', ['Salir']],
  ])('has what is meant for %s', async (_who, setting, title, expected) => {
    const { head, rows } = await open(setting);
    expect([head(), rows()]).toEqual([title, expected]);
  });

  it('offers the other lines, and returns to the links when it closes', async () => {
    const { head, rows, tap, publish } = await open();
    expect(head()).toBe('600 000 001 Cambiar de línea');
    await tap('Cambiar de línea');
    expect(rows()).toEqual(['910 000 001', 'Tamsel TV']);
    await publish(AppEvents.onCloseSideMenu);
    expect(rows()).toEqual(['Inicio', 'Línea 600000001', '---', 'Salir']);
  });

  it.each([
    ['stays on the dashboard', 'dashboardApp', 0],
    ['returns to the dashboard from any other page', 'myConsumptions', 1],
  ])('changes the line and %s', async (_what, pageId, returns) => {
    const { head, rows, tap, navigation } = await open({ pageId });
    const refresh = vi.fn();
    TestBed.inject(EventBus).subscribe(AppEvents.refreshDashboardCarousel, refresh);
    await tap('Cambiar de línea');
    await tap('910 000 001');
    expect(head()).toBe('910 000 001 Cambiar de línea');
    expect(rows()).toEqual(['Inicio', 'Línea 910000001', '---', 'Salir']);
    expect(refresh).toHaveBeenCalledExactlyOnceWith(true);
    expect(navigation.popToHome).toHaveBeenCalledTimes(returns);
  });

  it("never shows one line's menu under another's number", async () => {
    const { rows, publish, menus } = await open();
    const [, landline] = await TestBed.inject(CustomerLines).load();
    let answer: (menu: SideMenuPageModel) => void = () => undefined;
    menus.getMenuPrivate.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    await publish(AppEvents.onCloseSideMenu);
    await TestBed.inject(ChangeActiveServiceProvider).changeActiveService(landline.customerViewService);
    answer(createMenu(CmsProfile.MOBILE, '600000001'));
    await publish(AppEvents.refreshFromCmsInfo, createMenu(CmsProfile.MOBILE, '600000001'));
    expect(rows()[1]).toBe('Línea 910000001');
    await publish(AppEvents.refreshFromCmsInfo, createMenu(CmsProfile.LANDLINE, '910000001'));
    expect(rows()[1]).toBe('Línea 910000001');
  });

  it('offers another try and the way out when there is no menu to be had', async () => {
    const { rows, tap, publish, menus } = await open({ signedIn: false });
    menus.getMenuPrivate.mockRejectedValue(undefined);
    useCustomerView({ lines: home }, 0);
    TestBed.inject(LoginProvider).setUserLogged(true);
    await publish(AppEvents.onOpenSideMenu);
    expect([rows(), document.querySelector('[role=status]')]).toEqual([['Cerrar sesión'], null]);
    menus.getMenuPrivate.mockResolvedValue(createMenu(CmsProfile.MOBILE, '600000001'));
    await tap('Reintentar');
    expect(rows()).toEqual(['Inicio', 'Línea 600000001', '---', 'Salir']);
  });

  it('is read again when the configuration comes late, which says what its links are for', async () => {
    const { menus, texts, rest } = await open();
    menus.getMenuPrivate.mockClear();
    texts.update((first) => ({ ...first, sideMenuStartCid: '1' }));
    await rest();
    await vi.waitFor(() => expect(menus.getMenuPrivate).toHaveBeenCalledOnce());
  });

  it('does what a link is for', async () => {
    const { tap, navigation, links, alerts, appLogout } = await open();
    await tap('Inicio');
    expect(navigation.popToHome).toHaveBeenCalledTimes(1);
    await tap('Línea 600000001');
    expect(links.navigateToLinkUrl.mock.calls.map(([{ cid }]) => cid)).toEqual(['2']);
    await tap('Salir');
    await vi.waitFor(() => expect(alerts.presentConfirm).toHaveBeenCalledTimes(1));
    expect(appLogout).not.toHaveBeenCalled();
    alerts.presentConfirm.mock.calls[0][2]();
    expect(appLogout).toHaveBeenCalledTimes(1);
  });
});
