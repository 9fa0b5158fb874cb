import { TestBed } from '@angular/core/testing';
import { IonNav } from '@ionic/angular/ion-nav';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { CmsProfile } from '@app/shell/session/line-profile';
import { PageLines } from '@app/shell/session/page-lines';
import { LineOnScreen, SessionState } from '@app/shell/session/session-state';
import { FakePage, blockProviders } from '@testing/render-block';
import { CmsPageModel } from '../models/cms-page.model';
import { NavigationProvider } from '../navigation/navigation.provider';
import { DinamicComponentLoaderProvider } from '../placement/dinamic-component-loader.provider';
import { CmsContentPage } from './cms-content.page';

interface Setting {
  pageId?: string;
  title?: string;
  modules?: string[];
  params?: Record<string, string>;
  line?: LineOnScreen;
  hasLines?: boolean;
  /** The CMS is down. */
  isCopy?: boolean;
}

async function open({ pageId = 'novedades', title = 'Novedades', modules = [], params = {}, ...setting }: Setting) {
  const { line, hasLines = true, isCopy } = setting;
  const fake = new FakePage();
  TestBed.configureTestingModule({ providers: blockProviders(fake, {}) });
  const session = TestBed.inject(SessionState);
  session.signedIn.set(true);
  if (line) session.activeLine.set(line);
  session.hasLines.set(hasLines);
  const navigation = TestBed.inject(NavigationProvider);
  for (const [key, value] of Object.entries(params)) navigation.writeSharedNavParams(key, value);

  const fixture = TestBed.createComponent(CmsContentPage);
  const element = fixture.nativeElement as HTMLElement;
  const stack = TestBed.inject(IonNav) as unknown as FakePage['stack'];
  vi.mocked(stack.getByIndex).mockImplementation(async (index) => (index ? undefined : { element }) as never);
  const Modulos = modules.map((type) => ({ tipo: 'Funcional', type }));
  fixture.componentRef.setInput('pageId', pageId);
  const page = new CmsPageModel().deserializeCmsData({ Titulo: title, Modulos }, !isCopy);
  fixture.componentRef.setInput('cmsPageData', page);
  const entered: string[] = [];
  TestBed.inject(EventBus).subscribe(AppEvents.cmsContentPageViewDidEnter, (id: string) => entered.push(id));
  await fixture.whenStable();
  await fixture.componentInstance.ionViewWillEnter();
  fixture.componentInstance.ionViewDidEnter();
  await vi.waitFor(async () => {
    await fixture.whenStable();
    expect(element.querySelector('h1')).not.toBeNull();
  });
  const read = (selector: string) => () => element.querySelector(selector)?.textContent;
  return { fixture, element, entered, navigation, heading: read('h1'), owner: read('header p, .titles p') };
}

describe('CmsContentPage', () => {
  it.each<[string, Setting]>([
    ['Mi fibra', { params: { customTitleFromMicro: 'Mi fibra', nameComercialContractedProduct: 'Fibra 1 Gb' } }],
    ['Fibra 1 Gb', { params: { customTitleFromMicro: '', nameComercialContractedProduct: 'Fibra 1 Gb' } }],
    ['Novedades', {}],
    ['Página CMS', { title: '' }],
  ])('takes the title "%s" from %j, and leaves none for the next page', async (title, setting) => {
    const { heading, navigation } = await open(setting);
    expect(heading()).toBe(title);
    const { customTitleFromMicro, nameComercialContractedProduct } = SharedNavParamKey;
    expect(navigation.readSharedNavParams(customTitleFromMicro)).toBeUndefined();
    expect(navigation.readSharedNavParams(nameComercialContractedProduct)).toBeUndefined();
  });

  it.each([
    [['a', 'b'], 1],
    [['a', 'separatorColum', 'b'], 2],
    [['separatorColum', 'a', 'b'], 1],
    [['separatorColum'], 1],
    [[], 0],
  ])('shows the modules %j in %i columns', async (modules, columns) => {
    const { element } = await open({ modules });
    expect(element.querySelectorAll('.column')).toHaveLength(columns);
  });

  it.each([
    [CmsProfile.MOBILE, 'foto.png', '910 100 100'],
    [CmsProfile.TV, 'assets/icon/ico_tv.svg', 'Tamsel TV'],
    [CmsProfile.TV_BRIV, 'assets/icon/TV_48x48.svg', 'Brivona TV'],
    [CmsProfile.TV, 'assets/icon/ico_tv.svg', 'Tamsel TV 910\u00a0100\u00a0200', '910100200'],
  ])('tells whose line of kind %i the page is about', async (profile, picture, name, homeNumber = '') => {
    const line = { phoneNumber: '910100100', homeNumber, profile, contactImage: 'foto.png' };
    const { element, fixture, owner } = await open({ pageId: 'myLine', line });
    expect(element.querySelector('.avatar')?.getAttribute('src')).toBe(picture);
    expect(owner()).toBe(name);

    // The address book takes its time.
    TestBed.inject(SessionState).activeLine.set({ ...line, contactName: 'Casa' });
    await fixture.whenStable();
    expect(owner()).toBe('Casa');
  });

  it.each<[string, (page: CmsContentPage) => unknown]>([
    ['the customer comes back to it', (page) => page.ionViewWillEnter()],
    ['the modal above it closes', () => TestBed.inject(EventBus).publish(AppEvents.modalLeaving)],
  ])('makes its line the active one again when %s, and stays as it was', async (_how, comeBack) => {
    const line = { phoneNumber: '600111222', profile: CmsProfile.MOBILE };
    const other = { ...line, phoneNumber: '600333444' };
    const { fixture, owner } = await open({ pageId: 'myConsumptions', modules: ['unknown'], line });
    const present = vi.spyOn(TestBed.inject(DinamicComponentLoaderProvider), 'presentDinamicPageModules');
    const { activeLine } = TestBed.inject(SessionState);
    TestBed.inject(PageLines).show(other);
    await fixture.whenStable();
    expect([activeLine(), owner()]).toEqual([other, '600 111 222']);
    await comeBack(fixture.componentInstance);
    expect([activeLine(), present.mock.calls]).toEqual([line, []]);
  });

  it.each([
    ['novedades', '600333444'],
    ['myConsumptions', '600111222'],
  ])('follows the line that the customer chooses unless it is about one: %s', async (pageId, number) => {
    const line = { phoneNumber: '600111222', profile: CmsProfile.MOBILE };
    const { fixture } = await open({ pageId, line });
    const { activeLine } = TestBed.inject(SessionState);
    activeLine.set({ ...line, phoneNumber: '600333444' });
    TestBed.inject(EventBus).publish(AppEvents.changeAppActiveService);
    fixture.componentInstance.ionViewWillLeave();
    await fixture.componentInstance.ionViewWillEnter();
    expect(activeLine().phoneNumber).toBe(number);
  });

  it.each<[pageId: string, profile: CmsProfile, reason: string, setting?: Partial<Setting>]>([
    ['novedades', CmsProfile.MOBILE, 'No hemos podido'],
    ['lineSettings', CmsProfile.TV, 'Elige otra'],
    ['lineSettings', CmsProfile.DEFAULT, 'Elige una'],
    ['lineSettings', CmsProfile.TV, 'No hemos podido', { isCopy: true }],
    ['lineSettings', CmsProfile.MOBILE, 'no tienes ninguna línea', { hasLines: false }],
  ])('says why it is empty: %s for a line of kind %i: %s %o', async (pageId, profile, reason, setting) => {
    const line = { phoneNumber: '', profile };
    const { element } = await open({ pageId, modules: ['separatorColum'], line, ...setting });
    await vi.waitFor(() => expect(element.querySelector('[role=alert]')?.textContent).toContain(reason));
  });

  it('tells of each entry once, the first time when its blocks are there', async () => {
    const { fixture, entered } = await open({ modules: ['unknown'] });
    await vi.waitFor(() => expect(entered).toEqual(['novedades']));
    fixture.componentInstance.ionViewDidEnter();
    expect(entered).toEqual(['novedades', 'novedades']);
  });

  it('takes the closing title of its own block, not that of a page above it', async () => {
    const { heading, navigation, fixture } = await open({});
    const bus = TestBed.inject(EventBus);
    bus.publish(AppEvents.changeTitleModal, 'Gracias');
    navigation.setCurrentCmsPageId('otra');
    bus.publish(AppEvents.changeTitleModal, 'Adiós');
    await fixture.whenStable();
    expect(heading()).toBe('Gracias');
  });
});
