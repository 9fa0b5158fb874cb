import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  Injector,
  OnInit,
  ViewContainerRef,
  afterNextRender,
  computed,
  effect,
  forwardRef,
  inject,
  input,
  signal,
  untracked,
  viewChild,
  viewChildren,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonNav } from '@ionic/angular/ion-nav';
import { environment } from '@env';
import { DeeplinkProvider } from '@app/shell/deep-links/deeplink.provider';
import { ChangeDoubts } from '@app/shell/change/change-doubts';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus, onBusEvent } from '@app/shell/events/event-bus';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { formatPhoneNumber } from '@app/shell/format/phones';
import { isOutdated } from '@app/shell/missing-code';
import { PageAddress } from '@app/shell/navigation/page-address';
import { pagesOf } from '@app/shell/navigation/page-stack';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { CmsProfile, readCmsProfile } from '@app/shell/session/line-profile';
import { LineOnScreen, SessionState, isSameLine, linkNumberOf, tvNameOf } from '@app/shell/session/session-state';
import { BlockPage } from '../block/block';
import { CmsPageId } from '../cms-page-id';
import { GlobalAppConfigProvider } from '../config/global-app-config.provider';
import { lineIconOf } from '../config/line-icon';
import { CmsModuleKeys, CmsPageModel } from '../models/cms-page.model';
import { ComingPages } from '../navigation/coming-pages';
import { NavigationProvider } from '../navigation/navigation.provider';
import { injectOpenLink } from '../navigation/open-link';
import { PageBackNavigationDisablerProvider } from '../navigation/page-back-navigation-disabler.provider';
import { DinamicComponentLoaderProvider } from '../placement/dinamic-component-loader.provider';
import { PageBarComponent } from './page-bar.component';
import { columnsOf, isColumnSeparator } from './page-columns';
import { injectPageLine } from './page-line';
import { looksOf, pagesAboutTheLine } from './page-looks';
import { PAGE_VIEWS } from './page-views';

/** Any page of the CMS but the dashboard: a bar, and the blocks of the page's modules. */
@Component({
  selector: 'page-cms-content',
  imports: [IonContent, PageBarComponent],
  providers: [{ provide: BlockPage, useExisting: forwardRef(() => CmsContentPage) }, ChangeDoubts],
  templateUrl: './cms-content.page.html',
  styleUrls: ['./columns.css', './cms-content.page.css'],
  host: {
    class: 'ion-page',
    '[class]': 'looks()',
    '[attr.data-step]': "isStep() ? '' : null",
    '[attr.data-address]': 'address()',
    '(keydown.escape)': 'onEscape()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CmsContentPage extends BlockPage implements OnInit {
  readonly pageId = input('');
  readonly cmsPageData = input<CmsPageModel>();
  readonly isPublic = input(false);
  readonly activePhoneNumber = input('-');
  readonly activeCmsProfile = input<CmsProfile>(CmsProfile.DEFAULT);

  readonly cmsPage = this.cmsPageData;
  readonly stack = inject(IonNav);
  private readonly navigation = inject(NavigationProvider);
  private readonly coming = inject(ComingPages);
  private readonly openLink = injectOpenLink();
  private readonly modals = inject(ModalProvider);
  private readonly placement = inject(DinamicComponentLoaderProvider);
  private readonly config = inject(GlobalAppConfigProvider);
  private readonly session = inject(SessionState);
  private readonly deeplinks = inject(DeeplinkProvider);
  private readonly history = inject(PageAddress);
  private readonly backDisabler = inject(PageBackNavigationDisablerProvider);
  private readonly utils = inject(AppUtilsProvider);
  private readonly bus = inject(EventBus);
  private readonly pageViews = inject(PAGE_VIEWS, { optional: true });
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  private readonly destroyRef = inject(DestroyRef);
  private readonly injector = inject(Injector);

  private readonly anchors = viewChildren('anchor', { read: ViewContainerRef });
  private readonly footer = viewChild('footer', { read: ViewContainerRef });

  protected readonly title = signal('');
  private readonly hasPageBeneath = signal(false);
  /** Beneath this modal lies another one. */
  private readonly isStackedModal = signal(false);
  private readonly isModal = computed(() => !!this.cmsPage()?.isModal);
  /** These modals bring their own way out. */
  private readonly hasOwnWayOut = computed(() => this.isModal() && this.looks().includes('chat'));
  protected readonly canGoBack = computed(
    () => !this.hasOwnWayOut() && (this.hasPageBeneath() || this.isStackedModal()),
  );
  protected readonly canClose = computed(() => !this.hasOwnWayOut() && this.isModal());
  protected readonly looks = computed(() => looksOf(this.pageId()).join(' '));
  protected readonly hasSettings = computed(() => this.pageId() === CmsPageId.NOTIFICATIONS);
  private readonly isAboutLine = computed(() => pagesAboutTheLine.has(this.pageId()));
  private readonly ownLine = injectPageLine(this, () => this.isOnTop && !this.isAboutLine());
  /** The address book may name it only after the page has opened. */
  private readonly line = computed<LineOnScreen>(() => {
    const active = this.session.activeLine();
    return isSameLine(active, this.ownLine()) ? active : this.ownLine();
  });
  /** A mobile line that the screen before chose, which need not be the active one. */
  private readonly otherLine = signal<string | undefined>(undefined);
  protected readonly subtitle = computed(() => {
    const { contactName, phoneNumber } = this.line();
    if (!this.isAboutLine()) return '';
    return (
      formatPhoneNumber(this.otherLine() ?? '') ||
      contactName ||
      tvNameOf(this.line()) ||
      formatPhoneNumber(phoneNumber)
    );
  });
  protected readonly columns = computed(() => columnsOf(this.cmsPage()?.modules ?? []));
  protected readonly avatar = computed(() => {
    const { contactImage, profile } = this.line();
    const page = this.cmsPage();
    if (!page || page.isModal) return '';
    if (!this.isAboutLine()) return page.avatarImageUrl;
    if (this.otherLine()) return page.avatarImageUrl || lineIconOf(CmsProfile.MOBILE);
    // TV goes with the number of a landline, but not with that line's picture.
    const hasContact = profile === CmsProfile.MOBILE || profile === CmsProfile.LANDLINE;
    return (hasContact && contactImage) || page.avatarImageUrl || lineIconOf(profile);
  });
  /** Signed out, only public pages show: a private one waits until the customer has signed in. */
  private readonly mayShow = computed(() => this.session.signedIn() || this.isPublic());
  /** A page that follows the customer's choice of a line has that in its address too, for a reload. */
  private readonly addressedLine = computed(() => {
    if (this.isAboutLine()) return [this.activeCmsProfile(), this.activePhoneNumber()];
    return [this.ownLine().profile, linkNumberOf(this.ownLine()) || '-'];
  });
  /** By which it opens again after a reload, or when the session has ended. */
  protected readonly address = computed(() => {
    const parts = [this.utils.getPageIdDashboard(), 'CmsPage', this.pageId(), ...this.addressedLine()];
    return `#/Home/${parts.map(encodeURIComponent).join('/')}`;
  });
  /** How many pages lie beneath this one. Unknown in a modal, whose pages have no address. */
  private depth?: number;
  /** It has not one block: none could be had, or none is for this line. */
  protected readonly isBlank = signal(false);
  protected readonly blankText = computed(() => {
    const page = this.cmsPage();
    // A copy that stands in for the CMS was made for no line in particular.
    const isForOtherLines = page?.fromHttpRequest && page.modules.every(isColumnSeparator);
    if (isForOtherLines && !this.session.hasLines()) return 'Ahora mismo no tienes ninguna línea.';
    if (!this.isAboutLine() || !isForOtherLines)
      return isOutdated()
        ? 'Esta página solo se abre con la versión nueva de la app.'
        : 'No hemos podido mostrar esta página. Inténtalo de nuevo en unos minutos.';
    return this.line().profile === CmsProfile.DEFAULT
      ? 'Elige una línea en Inicio para ver esta página.'
      : 'Aquí no hay nada para esta línea. Elige otra en Inicio.';
  });
  /** Nothing in it takes the focus, without which the keyboard doesn't scroll. */
  protected readonly isOnlyText = signal(false);
  private hasModules = false;
  private entries = 0;

  constructor() {
    super();
    onBusEvent(AppEvents.changeTitleModal, (title: string) => {
      if (this.navigation.getCurrentCmsPageId() === this.pageId()) this.title.set(title);
    });
    onBusEvent(AppEvents.browserOnHistoryPopState, () => void this.onBrowserBack());
    this.element.nativeElement.addEventListener('click', (event) => this.dropLateTap(event), { capture: true });
    afterNextRender(() => void this.presentModules());
    effect(() => this.address() && this.isOnTop && void this.showAddress());
  }

  ngOnInit(): void {
    // The screen that led here may still be writing what this page reads.
    setTimeout(() => this.setTitle());
    if (!this.mayShow()) this.restorePageState();
  }

  /** The page stack calls it at every entry. */
  async ionViewWillEnter(): Promise<void> {
    this.tell('entering');
    const modal = this.element.nativeElement.closest('ion-modal');
    const isInModal = !!modal;
    this.navigation.setCurrentCmsPageId(this.pageId(), modal);
    this.isStackedModal.set(isInModal && this.modals.getModalStackLenght() > 1);
    // The page stack says so by this class, in time for the first picture of the page.
    this.hasPageBeneath.set(this.element.nativeElement.classList.contains('can-go-back'));
    // On the way back the page that leaves is still above this one.
    const depth = (await pagesOf(this.stack)).findIndex(({ element }) => element === this.element.nativeElement);
    if (!isInModal) this.depth = depth;
    void this.showAddress();
  }

  /** At the first entry the blocks hear of it as soon as they are there, before or after this moment. */
  ionViewDidEnter(): void {
    if (this.entries++ && this.hasModules) this.publishEntered();
  }

  ionViewWillLeave(): void {
    this.tell('leaving');
  }

  protected back(): void {
    if (!this.hasPageBeneath() && this.isStackedModal()) void this.modals.dismissModalByAppMode();
    else void this.navigation.onNavBarBackPressed(this.stack, this.session.signedIn());
  }

  protected closeModal(): void {
    this.modals.closeAllModals();
  }

  /** The framework closes by this key only what a tap outside closes too. */
  protected onEscape(): void {
    if (this.canClose()) void this.modals.dismissModalByAppMode();
  }

  protected goToNotificationConfig(): void {
    void this.openLink(this.config.getConfigModel().notificationsConfigCmsLink);
  }

  /** While the next page is on its way, a second tap would take the step once more. The way back stays open. */
  private dropLateTap(event: Event): void {
    const isInBar = event.target instanceof Element && event.target.closest('page-bar');
    if (!isInBar && this.coming.findFor(this.stack).length) event.stopPropagation();
  }

  private async presentModules(): Promise<void> {
    if (!this.mayShow()) return;
    this.placement.setRootViewContainerRefGrid(this.anchors(), this.footer());
    await this.placement.presentDinamicPageModules(this.cmsPage()?.modules);
    if (this.destroyRef.destroyed) return;
    this.isBlank.set(![...this.anchors(), this.footer()].some((place) => place?.length));
    afterNextRender(() => this.isOnlyText.set(this.hasOnlyText()), { injector: this.injector });
    this.hasModules = true;
    this.publishEntered();
  }

  /** The other modules get their controls with their data. */
  private hasOnlyText(): boolean {
    const isByEditors = this.cmsPage()?.modules.every((module) => module[CmsModuleKeys.MODULE_TYPE] === 'Generico');
    return !!isByEditors && !this.element.nativeElement.querySelector('ion-content :is(a, button)');
  }

  private publishEntered(): void {
    this.tell('entered');
    this.bus.publish(AppEvents.cmsContentPageViewDidEnter, this.pageId());
  }

  private setTitle(): void {
    const byScreen = this.navigation.readSharedNavParams<string>(SharedNavParamKey.customTitleFromMicro, true);
    const byProduct = this.navigation.readSharedNavParams<string>(
      SharedNavParamKey.nameComercialContractedProduct,
      true,
    );
    this.title.set(byScreen || byProduct || this.cmsPage()?.title || 'Página CMS');
    this.otherLine.set(this.navigation.readSharedNavParams<string>(SharedNavParamKey.lineOpenGatewey, true));
    const isNextStep = this.navigation.readSharedNavParams(SharedNavParamKey.isNextStep, true);
    if (!isNextStep) void this.pageViews?.().then((views) => views.sendPageView(this.title()));
  }

  /** A reload lost the session: the page comes back after the customer has signed in. */
  private restorePageState(): void {
    const phoneNumber = this.activePhoneNumber().replace('-', '');
    this.deeplinks.setDeeplinkManually(this.pageId(), readCmsProfile(this.activeCmsProfile()), phoneNumber);
    void this.navigation.goToHome(this.stack);
  }

  private async showAddress(): Promise<void> {
    if (this.depth === undefined) return;
    await this.history.show(untracked(this.address), this.depth, this.title);
  }

  /** Only the page on top answers the browser's back step, so one step leaves one page. */
  private async onBrowserBack(): Promise<void> {
    const active = await this.stack.getActive();
    if (!environment.env.browserMode || active?.element !== this.element.nativeElement || this.isModal()) return;
    const isHeld = !this.backDisabler.isEnabledBackNavigation(this.pageId());
    if (isHeld) await this.showAddress();
    else await this.navigation.returnPreviousView(this.stack);
    this.bus.publish(AppEvents.pageBack, isHeld);
  }
}
