import { TestBed } from '@angular/core/testing';
import { DeeplinkProvider } from '@app/shell/deep-links/deeplink.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { APP_PAGES } from '@app/shell/navigation/app-pages';
import { PageStack } from '@app/shell/navigation/page-stack';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LoadingProvider } from '@app/shell/overlays/loading.provider';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { ToastProvider } from '@app/shell/overlays/toast.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { SessionState } from '@app/shell/session/session-state';
import { setEnvironment } from '@testing/environment';
import { createFakeStack } from '@testing/render-block';
import { BLOCK_TABLES } from '../block/block-table';
import { CmsPageId } from '../cms-page-id';
import { CmsPageModel } from '../models/cms-page.model';
import { CmsProvider } from '../page-client/cms.provider';
import { ComingPages } from './coming-pages';
import { NavigationProvider } from './navigation.provider';
import { PageBackNavigationDisablerProvider } from './page-back-navigation-disabler.provider';

class Home {}
class AutoLogin {}
class CmsPage {}
class Step {
  static readonly notByAddress = true;
}

const page = (isModal = false) => Object.assign(new CmsPageModel(), { isModal });

function setUp(pages: string[] = ['<main></main>']) {
  const cms = {
    getPageById: vi.fn(async () => page()),
    getPageByUrl: vi.fn(async () => page()),
    getCmsPageIdFromCmsPageUrl: (url: string) => url,
    isCmsPagePublic: () => false,
  };
  const modals = {
    createAndPresentModal: vi.fn(async () => undefined),
    modalStack: [] as { element?: Element; dismissed?: Promise<void> }[],
  };
  const loading = { createCustomLoadingSpinner: () => ({}), dismissLoadingSpinner: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      { provide: CmsProvider, useValue: cms },
      { provide: BLOCK_TABLES, useValue: async () => [{ Funcional: { step: async () => Step } }] },
      { provide: ModalProvider, useValue: modals },
      { provide: LoadingProvider, useValue: loading },
      { provide: ToastProvider, useValue: { presentToast: vi.fn(async () => undefined) } },
      {
        provide: APP_PAGES,
        useValue: { Home: async () => Home, AutoLogin: async () => AutoLogin, CmsPage: async () => CmsPage },
      },
    ],
  });
  const stack = createFakeStack();
  const elements = pages.map((html) => {
    const element = document.createElement('div');
    element.innerHTML = html;
    return { element };
  });
  stack.getByIndex.mockImplementation(async (index: number) => elements[index]);
  stack.getActive.mockImplementation(async () => elements.at(-1));
  const session = TestBed.inject(SessionState);
  session.signedIn.set(true);
  const navigation = TestBed.inject(NavigationProvider);
  const open = () =>
    navigation.goToCmsPageFromPageId(CmsProfile.DEFAULT, '', '', 'myLine', stack as unknown as PageStack);
  const settle = () => new Promise((resolve) => setTimeout(resolve));
  return { cms, modals, stack, session, navigation, open, settle };
}

describe('NavigationProvider', () => {
  it('pushes a page once, however often its link is tapped, and opens a modal one as a modal', async () => {
    const { cms, modals, stack, open, settle } = setUp();
    const opened = vi.fn();
    for (let taps = 0; taps < 2; taps++) void open().then(opened);
    await settle();
    // Who hears that the page has opened writes its title, which would land on the next page.
    expect(opened).toHaveBeenCalledOnce();
    expect(stack.push).toHaveBeenCalledOnce();
    expect(stack.push.mock.lastCall).toMatchObject([CmsPage, { pageId: 'myLine', activePhoneNumber: '-' }]);
    cms.getPageById.mockResolvedValueOnce(page(true));
    await open();
    await settle();
    expect([stack.push.mock.calls.length, modals.createAndPresentModal.mock.calls.length]).toEqual([1, 1]);
  });

  it.each<[string, (answer: (page: CmsPageModel) => void, fail: () => void) => void]>([
    ['its page', (answer) => answer(page())],
    ['a failure', (_answer, fail) => fail()],
  ])('shows nothing of %s that comes after the customer has gone back, and awaits it no more', async (_what, come) => {
    const { cms, navigation, stack, open, settle } = setUp(['', '']);
    cms.getPageById.mockReturnValueOnce(new Promise((...outcomes) => setTimeout(() => come(...outcomes), 5)));
    const opened = open();
    expect(TestBed.inject(ComingPages).findFor(stack as unknown as PageStack)).toHaveLength(1);
    await navigation.onNavBarBackPressed(stack as unknown as PageStack, true);
    await expect(opened).rejects.toBeUndefined();
    await settle();
    expect(TestBed.inject(ComingPages).findFor(stack as unknown as PageStack)).toEqual([]);
    expect(stack.push).not.toHaveBeenCalled();
    expect(TestBed.inject(ToastProvider).presentToast).not.toHaveBeenCalled();
  });

  it('calls off what was to open in a modal once that has closed', async () => {
    const { cms, modals, stack, open, settle } = setUp();
    let close = () => {};
    const dismissed = new Promise<void>((resolve) => (close = resolve));
    modals.modalStack.push({ element: (await stack.getActive())?.element, dismissed });
    cms.getPageById.mockReturnValueOnce(new Promise((resolve) => setTimeout(() => resolve(page(true)), 5)));
    const opened = open();
    await settle();
    expect(TestBed.inject(ComingPages).findFor(stack as unknown as PageStack)).toHaveLength(1);
    close();
    await expect(opened).rejects.toBeUndefined();
    expect(modals.createAndPresentModal).not.toHaveBeenCalled();
  });

  it('closes the dashboard’s alert before the next page is there, which may have one of its own', async () => {
    const { navigation, stack, open, settle } = setUp();
    const dismiss = vi.spyOn(TestBed.inject(AlertProvider), 'dismissCurrentAlertOverlay');
    navigation.setCurrentCmsPageId('dashboardWeb');
    await open();
    await settle();
    expect(dismiss).toHaveBeenCalledBefore(stack.push);
    navigation.setCurrentCmsPageId('myLine');
    await open();
    await settle();
    expect(dismiss).toHaveBeenCalledOnce();
  });

  it('knows the page on top again each time that a modal has closed', () => {
    const { navigation, modals } = setUp();
    navigation.setCurrentCmsPageId('help');
    for (const pageId of ['lower', 'upper']) {
      const element = document.createElement('div');
      modals.modalStack.push({ element });
      navigation.setCurrentCmsPageId(pageId, element);
    }
    const onTop = [navigation.getCurrentCmsPageId()];
    while (modals.modalStack.pop()) onTop.push(navigation.getCurrentCmsPageId());
    expect(onTop).toEqual(['upper', 'lower', 'help']);
  });

  it('keeps a page for the next sign-in when the session ended on the way to it', async () => {
    const { cms, stack, open, settle } = setUp();
    cms.getPageById.mockImplementationOnce(async () => {
      TestBed.inject(EventBus).publish(AppEvents.loginCredentialsExpired, true);
      return page();
    });
    await open();
    await settle();
    expect(stack.push).not.toHaveBeenCalled();
    expect(TestBed.inject(DeeplinkProvider).dinamicPageId).toBe('myLine');
  });

  it('opens the page of a link above the home page, but only for a signed-in customer', async () => {
    const { navigation, session, stack, settle } = setUp();
    TestBed.inject(DeeplinkProvider).setDeeplinkManually('help');
    session.signedIn.set(false);
    await navigation.goToHomeOrDeeplinkPage(stack as unknown as PageStack);
    expect([stack.setRoot.mock.calls.length, stack.push.mock.calls.length]).toEqual([1, 0]);
    session.signedIn.set(true);
    for (let time = 0; time < 2; time++) await navigation.goToHomeOrDeeplinkPage(stack as unknown as PageStack);
    await settle();
    expect([stack.setRoot.mock.calls.length, stack.push.mock.calls.length]).toEqual([3, 1]);
  });

  it.each([
    ['has the dashboard on screen follow', 'dashboardWeb', 1],
    ['has no other page follow', 'myLine', 0],
  ])('%s the line of a link whose page cannot be had', async (_what, pageId, times) => {
    const { cms, navigation, open } = setUp();
    const follow = vi.fn();
    TestBed.inject(EventBus).subscribe(AppEvents.refreshDashboardCarousel, follow);
    navigation.setCurrentCmsPageId(pageId);
    cms.getPageById.mockRejectedValueOnce(undefined);
    await expect(open()).rejects.toBeDefined();
    expect(follow).toHaveBeenCalledTimes(times);
  });

  it('gives a page an address that leads to the same television, or to the one that was to be contracted', async () => {
    const { navigation, session, stack, settle } = setUp();
    const addressOf = async (open: () => Promise<unknown>) => {
      await open();
      await settle();
      const { activeCmsProfile, activePhoneNumber } = stack.push.mock.lastCall![1];
      return [activeCmsProfile, activePhoneNumber];
    };
    const { TV, LANDLINE } = CmsProfile;
    session.activeLine.set({ phoneNumber: '', linkNumber: '910000003', profile: TV });
    expect(await addressOf(() => navigation.goToCmsPageFromUrl('/myLine.json', stack as unknown as PageStack))).toEqual(
      [TV, '910000003'],
    );
    session.activeLine.set({ phoneNumber: '910000001', profile: LANDLINE });
    const openLanding = () =>
      navigation.goToCmsPageFromPageId(TV, '910000001', '', 'landingTv', stack as unknown as PageStack);
    expect(await addressOf(openLanding)).toEqual([TV, '910000001']);
  });

  it('opens no page by its address whose block says so', async () => {
    const { cms, navigation, stack } = setUp();
    cms.getPageById.mockResolvedValue(Object.assign(page(), { modules: [{ tipo: 'Funcional', type: 'step' }] }));
    TestBed.inject(DeeplinkProvider).setDeeplinkManually(CmsPageId.CREATE_NEW_PASSWORD);
    await navigation.goToHomeOrDeeplinkPage(stack as unknown as PageStack);
    expect(stack.setRoot).toHaveBeenCalledOnce();
    expect(stack.push).not.toHaveBeenCalled();
  });

  it('opens the page of a link once, and not after the session ended while its line was chosen', async () => {
    const { cms, navigation, session, stack } = setUp();
    const links = TestBed.inject(DeeplinkProvider);
    const open = () => navigation.goToDeeplinkPage(stack as unknown as PageStack);
    links.setDeeplinkManually('help');
    await Promise.all([open(), open()]);
    expect(cms.getPageById).toHaveBeenCalledOnce();
    links.setDeeplinkManually('help');
    const opened = open();
    session.signedIn.set(false);
    await opened;
    expect(cms.getPageById).toHaveBeenCalledOnce();
    expect(links.checkInitializedFromDeeplink()).toBe(true);
  });

  interface Back {
    pages?: string[];
    pageId?: string;
    signedIn?: boolean;
    browserMode?: boolean;
    frameSteps?: boolean;
  }
  it.each<[what: string, back: Back, left: number, home: number, heard: string[]]>([
    ['leaves the page', {}, 1, 0, [AppEvents.pageBack]],
    [
      'lets a frame go back first',
      { pages: ['', '<web-frame data-steps-back />'], frameSteps: true },
      0,
      0,
      [AppEvents.onBackButtonPressedInPageWithIframe, AppEvents.pageBack],
    ],
    [
      'ignores a frame beneath the page',
      { pages: ['<web-frame data-steps-back />', '<iframe></iframe>'], frameSteps: true },
      1,
      0,
      [AppEvents.pageBack],
    ],
    ['stays while consents are not sent', { pageId: CmsPageId.PRIVACY_POLICY }, 0, 0, [AppEvents.pageBack]],
    ['begins the sign-in anew on a phone', { signedIn: false }, 1, 1, [AppEvents.pageBack]],
    ['returns to the sign-in in a browser', { signedIn: false, browserMode: true }, 1, 0, [AppEvents.pageBack]],
    ['stays within a flow before the sign-in', { signedIn: false, pages: ['', '', ''] }, 1, 0, [AppEvents.pageBack]],
  ])('%s when the bar goes back', async (_what, back, left, home, heard) => {
    const { pages = ['', ''], pageId = 'myLine', signedIn = true, browserMode = false, frameSteps = false } = back;
    setEnvironment({ env: { browserMode } });
    const { navigation, stack } = setUp(pages);
    const topics: string[] = [];
    for (const topic of [AppEvents.onBackButtonPressedInPageWithIframe, AppEvents.pageBack])
      TestBed.inject(EventBus).subscribe(topic, () => topics.push(topic));
    TestBed.inject(PageBackNavigationDisablerProvider).setEnabledBackNavigation(false);
    navigation.setCurrentCmsPageId(pageId);
    NavigationProvider.iframeCustomNavigationActive = frameSteps;
    await navigation.onNavBarBackPressed(stack as unknown as PageStack, signedIn);
    NavigationProvider.iframeCustomNavigationActive = false;
    expect([stack.pop.mock.calls.length, stack.setRoot.mock.calls.length, topics]).toEqual([left, home, heard]);
  });
});
