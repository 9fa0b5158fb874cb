import { Injectable, inject } from '@angular/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { environment } from '@env';
import { DeeplinkProvider } from '@app/shell/deep-links/deeplink.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { closeMenu } from '@app/shell/menu/close-menu';
import { APP_PAGES } from '@app/shell/navigation/app-pages';
import { GivenParam, NavParam } from '@app/shell/navigation/nav-param';
import { PageAddress } from '@app/shell/navigation/page-address';
import { PageStack, StackedPage, pagesOf } from '@app/shell/navigation/page-stack';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LeaveQuestion } from '@app/shell/overlays/leave-question';
import { LoadingProvider, LoadingSpinner } from '@app/shell/overlays/loading.provider';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { PopoverProvider } from '@app/shell/overlays/popover.provider';
import { ToastProvider } from '@app/shell/overlays/toast.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { PageLines } from '@app/shell/session/page-lines';
import { LineOnScreen, SessionState, linkNumberOf } from '@app/shell/session/session-state';
import { GlobalAppConfigProvider } from '../config/global-app-config.provider';
import { CmsPageModel } from '../models/cms-page.model';
import { CmsProvider } from '../page-client/cms.provider';
import { CmsModuleToComponentProvider } from '../placement/cms-module-to-component.provider';
import { usualBlocksOf } from '../placement/usual-blocks';
import { ComingPages } from './coming-pages';
import { PageBackNavigationDisablerProvider } from './page-back-navigation-disabler.provider';

const PAGE_KO = 'No hemos podido abrir la página. Inténtalo de nuevo en unos minutos.';

type FetchPage = (spinner: LoadingSpinner) => Promise<CmsPageModel>;

interface ComingPageOptions {
  /** The line that the page is about, if not the active one: it becomes that as the page opens, and not before. */
  line?: LineOnScreen;
  /** The kind of line that it was asked for: not always that of its line, as with a television to come. */
  profile?: CmsProfile;
  mayOpen?: (page: CmsPageModel) => Promise<boolean>;
}

/** Opens pages, goes back, and carries data from one screen of a flow to the next. */
@Injectable({ providedIn: 'root' })
export class NavigationProvider {
  static readonly cmsPageId = 'pageId';
  static readonly cmsPageDataId = 'cmsPageData';
  static readonly cmsPageIsPublic = 'isPublic';
  static readonly currentActivePhoneNumber = 'activePhoneNumber';
  static readonly currentActiveCmsProfile = 'activeCmsProfile';
  /** A frame on screen steps its own history back in place of the page stack. */
  static iframeCustomNavigationActive = false;

  private readonly cms = inject(CmsProvider);
  private readonly blocks = inject(CmsModuleToComponentProvider);
  private readonly pages = inject(APP_PAGES);
  private readonly bus = inject(EventBus);
  private readonly loading = inject(LoadingProvider);
  private readonly modals = inject(ModalProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly leaveQuestion = inject(LeaveQuestion);
  private readonly popovers = inject(PopoverProvider);
  private readonly menu = inject(MenuController);
  private readonly toasts = inject(ToastProvider);
  private readonly config = inject(GlobalAppConfigProvider);
  private readonly session = inject(SessionState);
  private readonly lines = inject(PageLines);
  private readonly deeplinks = inject(DeeplinkProvider);
  private readonly address = inject(PageAddress);
  private readonly utils = inject(AppUtilsProvider);
  private readonly backDisabler = inject(PageBackNavigationDisablerProvider);
  private readonly logs = inject(LogsProvider);
  private readonly coming = inject(ComingPages);

  private readonly sharedParams = new Map<string, unknown>();
  /** The page that each stack is about to show. */
  private readonly opening = new WeakMap<PageStack, string>();
  private currentPageId = 'dashboard';
  /** The page on top in each modal's own stack. */
  private readonly modalPageIds = new WeakMap<Element, string>();
  /** The addresses of the public pages that were open, for the browser's way forward. */
  private readonly publicUrls = new Map<string, string>();

  /**
   * Resolves as soon as the page is there: callers then write what the new page reads at its creation. Never settles
   * for a page that is opening already. Rejects with nothing where the customer doesn't want the page any more.
   */
  goToCmsPageFromPageId(
    profile: CmsProfile,
    phoneNumber: string,
    segments: string,
    pageId: string,
    stack: PageStack,
    line?: LineOnScreen,
  ): Promise<CmsPageModel> {
    const fetch = (spinner: LoadingSpinner) => this.cms.getPageById(profile, phoneNumber, pageId, segments, spinner);
    return this.fetchAndShow(fetch, pageId, false, stack, { line, profile });
  }

  /** The same for a link from outside, by which not every page opens. Never rejects. */
  goToCmsPageFromOutside(
    pageId: string,
    stack: PageStack,
    line = this.session.activeLine(),
    profile = line.profile,
  ): Promise<void> {
    const fetch = (spinner: LoadingSpinner) =>
      this.cms.getPageById(profile, line.phoneNumber, pageId, this.session.segments(), spinner);
    return this.showByAddress(fetch, pageId, false, stack, { line, profile });
  }

  goToCmsPageFromUrl(url: string, stack: PageStack, line?: LineOnScreen): Promise<CmsPageModel> {
    const pageId = this.cms.getCmsPageIdFromCmsPageUrl(url);
    const fetch = (spinner: LoadingSpinner) => this.cms.getPageByUrl(url, spinner, line);
    const isPublic = this.cms.isCmsPagePublic(url);
    if (isPublic) this.publicUrls.set(pageId, url);
    return this.fetchAndShow(fetch, pageId, isPublic, stack, { line });
  }

  /** A page that is on screen, once more above itself: the next step of a form to which editors give one module. */
  async openAgain(
    page: CmsPageModel | undefined,
    pageId: string,
    stack: PageStack,
    [key, value]: GivenParam,
  ): Promise<void> {
    const opened = this.fetchAndShow(async () => page ?? Promise.reject(), pageId, false, stack);
    // The customer has read of a failure, or has called the page off.
    if (!(await opened.catch(() => undefined))) return;
    this.writeSharedNavParams(SharedNavParamKey.isNextStep, true);
    this.writeSharedNavParams(key, value);
  }

  /** For who is signed out: opens the page that a link waits to show, if it is one of the public pages they have seen. */
  async goToPublicDeeplinkPage(stack: PageStack): Promise<void> {
    const pageId = this.deeplinks.dinamicPageId;
    const url = this.publicUrls.get(pageId);
    if (!url) return;
    this.deeplinks.cleanDeeplinkData();
    await this.showByAddress((spinner) => this.cms.getPageByUrl(url, spinner), pageId, true, stack);
  }

  /** The dashboard. Signed out, the page that would take its place at once: the code of the dashboard can wait. */
  async goToHome(stack: PageStack): Promise<void> {
    if (this.session.signedIn())
      await stack.setRoot(await this.pages.Home(), { pageId: this.utils.getPageIdDashboard() });
    else await stack.setRoot(await this.pages.AutoLogin());
  }

  /** Shows the dashboard and then the page of a link that waits for the customer, if one is signed in. */
  async goToHomeOrDeeplinkPage(stack: PageStack): Promise<void> {
    try {
      await this.goToHome(stack);
    } catch {
      return this.logs.errorLog('NavigationProvider', 'goToHomeOrDeeplinkPage KO');
    }
    this.bus.publish(AppEvents.loadDeeplinkNotification);
    await this.goToDeeplinkPage(stack);
  }

  /**
   * Opens the page that a link waits to show: for its line, or the active one where the customer doesn't have that. It
   * goes on waiting until a customer is signed in.
   */
  async goToDeeplinkPage(stack: PageStack): Promise<void> {
    const isWaiting = () => this.session.signedIn() && this.deeplinks.checkInitializedFromDeeplink();
    if (!isWaiting()) return;
    const line = await this.deeplinks.findCustomerLine();
    // That takes a while: the session may have ended, or the page have opened by another way.
    if (!isWaiting()) return;
    const { dinamicPageId: pageId, deeplinkCmsProfile, deeplinkPhoneNumber } = this.deeplinks;
    this.deeplinks.cleanDeeplinkData();
    await this.goToCmsPageFromOutside(pageId, stack, line, line && deeplinkCmsProfile);
    if (!line) await this.deeplinks.tellOfOthers(deeplinkPhoneNumber, pageId);
  }

  /** A page to which a link or a message leads would open beneath what covers the page before it. */
  uncoverPages(): void {
    this.coming.callOff();
    this.alerts.dismissCurrentAlertOverlay();
    this.popovers.closeLast();
    this.modals.closeAllModals();
    void closeMenu(this.menu);
  }

  async popToHome(stack: PageStack): Promise<void> {
    await stack.popToRoot();
  }

  /** Returns to a page of the stack; without one, to the page below the top. */
  async goToView(stack: PageStack, page?: StackedPage): Promise<void> {
    if (page) await stack.popTo(page);
    else await stack.pop();
  }

  async returnPreviousView(stack: PageStack): Promise<void> {
    this.coming.callOff();
    await stack.pop();
  }

  async removeAllPageExceptDashboardAndPageActive(stack: PageStack): Promise<void> {
    const active = await stack.getActive();
    const pages = await pagesOf(stack);
    for (let index = pages.length - 1; index > 0; index--) if (pages[index] !== active) await stack.removeIndex(index);
  }

  async onNavBarBackPressed(stack: PageStack, signedIn: boolean): Promise<void> {
    this.coming.callOff();
    const shown = (await stack.getActive())?.element;
    const isHeld = !this.backDisabler.isEnabledBackNavigation(this.getCurrentCmsPageId());
    // A frame that lies beneath another page, such as that of a push message, has no say.
    if (NavigationProvider.iframeCustomNavigationActive && shown?.querySelector('[data-steps-back]'))
      this.bus.publish(AppEvents.onBackButtonPressedInPageWithIframe, shown);
    else if (!isHeld) {
      if (this.leaveQuestion.isAsked || !(await this.leaveQuestion.mayLeave())) return;
      const { browserMode } = environment.env;
      const isBackAtSignIn = !signedIn && !shown?.closest('ion-modal') && (await pagesOf(stack)).length === 2;
      // The sign-in page finds its own address again.
      if (isBackAtSignIn && browserMode) await this.address.stepBack();
      await stack.pop();
      if (isBackAtSignIn && !browserMode) await this.goToHome(stack);
    }
    this.bus.publish(AppEvents.pageBack, isHeld);
  }

  /** Whether the next page of this stack is there, but not on screen yet. */
  isOpening(stack: PageStack): boolean {
    return this.opening.has(stack);
  }

  /** Pages tell it each time they become the visible one. */
  setCurrentCmsPageId(pageId: string, modal?: Element | null): void {
    if (modal) this.modalPageIds.set(modal, pageId);
    else this.currentPageId = pageId;
  }

  /** When a modal closes, this is again the page beneath it, which hears nothing of that. */
  getCurrentCmsPageId(): string {
    const inModals = this.modals.modalStack.map(({ element }) => element && this.modalPageIds.get(element));
    return inModals.filter(Boolean).at(-1) ?? this.currentPageId;
  }

  writeSharedNavParams<T>(key: NavParam<T>, value: NoInfer<T>): void {
    this.sharedParams.set(key, value);
  }

  readSharedNavParams<T>(key: NavParam<T>, remove = false): T | undefined {
    const value = this.sharedParams.get(key) as T | undefined;
    if (remove) this.sharedParams.delete(key);
    return value;
  }

  /** What one customer's screens told each other is nothing for the next. */
  deleteAllSharedNavParamsExcept(kept: readonly string[]): void {
    for (const key of [...this.sharedParams.keys()]) if (!kept.includes(key)) this.sharedParams.delete(key);
  }

  /** Never rejects: the customer has read of a failure by then. */
  private async showByAddress(
    fetch: FetchPage,
    pageId: string,
    isPublic: boolean,
    stack: PageStack,
    options?: ComingPageOptions,
  ): Promise<void> {
    const mayOpen = (page: CmsPageModel) => this.blocks.opensByAddress(page.modules);
    await this.fetchAndShow(fetch, pageId, isPublic, stack, { ...options, mayOpen }).catch(() =>
      this.logs.errorLog('NavigationProvider', 'page of the link KO'),
    );
  }

  private async fetchAndShow(
    fetch: FetchPage,
    pageId: string,
    isPublic: boolean,
    stack: PageStack,
    { line, profile, mayOpen }: ComingPageOptions = {},
  ): Promise<CmsPageModel> {
    const about = line ?? this.session.activeLine();
    const duration = CmsProvider.cmsLoadingSpinnerTimeout;
    const spinner = this.loading.createCustomLoadingSpinner(this.config.getConfigModel().literalLoadingPage, duration);
    const coming = this.coming.add(stack, spinner);
    let isOver = false;
    // The session ends: the page waits for the customer, even if there is a copy of it.
    const wait = () => {
      isOver = true;
      this.deeplinks.setDeeplinkManually(pageId, profile ?? about.profile, linkNumberOf(about));
      this.deeplinks.isFromInside = !mayOpen;
    };
    const stopWaiting = () => this.bus.unsubscribe(AppEvents.loginCredentialsExpired, wait);
    if (this.session.signedIn()) this.bus.subscribe(AppEvents.loginCredentialsExpired, wait);
    // A cancelled request never settles. None of them takes longer than this.
    setTimeout(stopWaiting, 2 * duration);
    // The request goes first; the code of the page's usual blocks comes beside it.
    const fetched = fetch(spinner);
    void this.blocks.preload(usualBlocksOf(pageId));
    const page = await fetched
      .catch(() => {
        const isAwaited = this.coming.remove(coming) && !isOver;
        if (isAwaited) this.tellFailure();
        return Promise.reject(isAwaited ? new Error('no page') : undefined);
      })
      .finally(stopWaiting);
    // Not only when the page stands: a short wait would show the spinner above it.
    this.loading.dismissLoadingSpinner(spinner);
    const isRefused = mayOpen && !(await mayOpen(page));
    if (!this.coming.has(coming) && !isOver) return Promise.reject();
    if (isRefused || isOver) {
      this.coming.remove(coming);
      return page;
    }
    // A second tap, before the page covers the link. What its caller wrote for the page would land on the next one.
    if (this.opening.get(stack) === pageId) {
      this.coming.remove(coming);
      return new Promise(() => {});
    }
    this.opening.set(stack, pageId);
    if (line) this.lines.show(line);
    this.show(page, pageId, isPublic, stack, profile)
      .finally(() => {
        this.opening.delete(stack);
        this.coming.remove(coming);
      })
      // The modal that the stack belongs to may have closed meanwhile.
      .catch(async () => (await stack.getActive()) && this.tellFailure());
    return page;
  }

  private tellFailure(): void {
    void this.toasts.presentToast(PAGE_KO, 'bottom', '', false, '', true, 5000);
    // A dashboard on screen follows the line that the page was for. One beneath other pages does when it is entered.
    if (this.currentPageId === this.utils.getPageIdDashboard())
      this.bus.publish(AppEvents.refreshDashboardCarousel, true);
  }

  private async show(
    page: CmsPageModel,
    pageId: string,
    isPublic: boolean,
    stack: PageStack,
    profile = this.session.activeLine().profile,
  ): Promise<void> {
    const params = {
      [NavigationProvider.cmsPageId]: pageId,
      [NavigationProvider.cmsPageDataId]: page,
      [NavigationProvider.cmsPageIsPublic]: isPublic,
      [NavigationProvider.currentActivePhoneNumber]: linkNumberOf(this.session.activeLine()) || '-',
      [NavigationProvider.currentActiveCmsProfile]: profile,
    };
    if (page.isModal) return this.modals.createAndPresentModal(params);
    // The dashboard takes its alert along. By the time that it leaves, the one on screen may be the new page's.
    if (this.getCurrentCmsPageId() === this.utils.getPageIdDashboard()) this.alerts.dismissCurrentAlertOverlay();
    await stack.push(await this.pages.CmsPage(), params);
  }
}
