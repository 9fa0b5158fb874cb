import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  Injector,
  OnInit,
  ViewContainerRef,
  afterNextRender,
  computed,
  forwardRef,
  inject,
  input,
  signal,
  viewChild,
  viewChildren,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonNav } from '@ionic/angular/ion-nav';
import { BlockPage } from '@app/cms/block/block';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { onConfigChange } from '@app/cms/config/on-config-change';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { columnsOf } from '@app/cms/page/page-columns';
import { DinamicComponentLoaderProvider } from '@app/cms/placement/dinamic-component-loader.provider';
import { KruxProvider } from '@app/device/audience/krux.provider';
import { DeeplinkProvider } from '@app/shell/deep-links/deeplink.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { JsonRecord } from '@app/shell/json/read-json';
import { PageAddress } from '@app/shell/navigation/page-address';
import { LeaveQuestion } from '@app/shell/overlays/leave-question';
import { pause } from '@app/shell/pause';
import { CmsProfile } from '@app/shell/session/line-profile';
import { LoginProvider } from '@app/signin/login.provider';
import { ActiveUserProvider } from '../active-line/active-user.provider';
import { CustomerViewProvider } from '../customer-view/customer-view.provider';
import { DashboardDataModel } from '../dashboard/dashboard-data.model';
import { DashboardViews } from '../dashboard/dashboard-views';
import { DashboardProvider } from '../dashboard/dashboard.provider';
import { LineChange } from '../line-selector/line-change';
import { LongAbsence } from '../session-data/long-absence';
import { DashboardAudience, countersEndIn, headersOf, modulesFor } from './dashboard-modules';

const nextFrame = () => new Promise<unknown>((resolve) => requestAnimationFrame(resolve));

/** The page stack shows a new page a frame after it was built. One that is hidden has no frames, and goes on by itself. */
const untilShown = () =>
  Promise.race([
    nextFrame()
      .then(nextFrame)
      .then(() => pause(0)),
    pause(500),
  ]);

/** The dashboard of the active line, and the root of the page stack. */
@Component({
  selector: 'page-home',
  imports: [IonContent, IonFooter],
  providers: [{ provide: BlockPage, useExisting: forwardRef(() => HomePage) }],
  templateUrl: './home.page.html',
  styleUrls: ['../../cms/page/columns.css', './home.page.css'],
  host: {
    class: 'ion-page',
    '[class.desktop]': '!isPhone',
    '(document:visibilitychange)': 'onReturn()',
    '(window:online)': "onReturn('connected')",
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HomePage extends BlockPage implements OnInit {
  readonly stack = inject(IonNav);
  private readonly login = inject(LoginProvider);
  private readonly dashboard = inject(DashboardProvider);
  private readonly activeUser = inject(ActiveUserProvider);
  private readonly customerView = inject(CustomerViewProvider);
  private readonly placement = inject(DinamicComponentLoaderProvider);
  private readonly navigation = inject(NavigationProvider);
  private readonly views = inject(DashboardViews);
  private readonly lineChange = inject(LineChange);
  private readonly audience = inject(KruxProvider);
  private readonly deeplinks = inject(DeeplinkProvider);
  private readonly config = inject(GlobalAppConfigProvider);
  private readonly address = inject(PageAddress);
  private readonly leaveQuestion = inject(LeaveQuestion);
  private readonly injector = inject(Injector);
  private readonly destroyRef = inject(DestroyRef);
  private readonly utils = inject(AppUtilsProvider);
  private readonly dashboardPageId = this.utils.getPageIdDashboard();

  private readonly header = viewChild('header', { read: ViewContainerRef });
  private readonly anchors = viewChildren('anchor', { read: ViewContainerRef });
  private readonly footer = viewChild('footer', { read: ViewContainerRef });

  override readonly isRoot = true;
  readonly pageId = input(this.dashboardPageId);
  readonly cmsPage = signal<DashboardDataModel | undefined>(undefined);
  protected readonly isPhone = this.utils.hasAppInDevice();
  protected readonly cmsContentModules = signal<readonly JsonRecord[]>([]);
  protected readonly columns = computed(() => {
    const modules = this.cmsContentModules();
    return this.isPhone ? [modules] : columnsOf(modules);
  });
  private drawnHeader?: string;
  /** The line that the blocks on screen are about. */
  private shownServiceId = '';

  constructor() {
    super();
    // It listens from the first dashboard on.
    inject(LongAbsence);
    this.dashboard
      .getDashboardObservableStream()
      .pipe(takeUntilDestroyed())
      .subscribe((dashboard) => this.draw(dashboard));
    // The page beneath a modal isn't entered when that closes. A link may lead on to another line's page just then.
    onBusEvent(AppEvents.modalLeaving, () => {
      if (this.isOnTop && !this.navigation.isOpening(this.stack)) void this.followActiveLine();
    });
    // A browser has no copy of the configuration, which says who sees which module and may come after the dashboard.
    if (!this.isPhone) onConfigChange(() => this.draw(this.cmsPage()));
  }

  ngOnInit(): void {
    if (!this.login.isUserLogged()) return;
    this.draw(this.dashboard.getDashboardDataModel());
    this.views.send(this.activeUser.getCmsProfile());
    void this.audience.setConsentsDMP('Dashboard');
  }

  /** The page stack calls it at every entry. */
  ionViewWillEnter(): void {
    if (!this.login.isUserLogged()) return;
    this.tell('entering');
    this.navigation.setCurrentCmsPageId(this.dashboardPageId);
    void this.address.show(`#/Home/${this.dashboardPageId}`, 0, () => 'Inicio');
    void this.followActiveLine();
  }

  ionViewDidEnter(): void {
    // The session has ended on the way here: the sign-in takes this page's place.
    if (!this.login.isUserLogged()) return void this.navigation.goToHome(this.stack);
    this.tell('entered');
  }

  ionViewWillLeave(): void {
    this.tell('leaving');
    this.lineChange.leave();
  }

  /** Another page or a link may have changed the line. A browser has the same dashboard for all lines. */
  private async followActiveLine(): Promise<void> {
    if (!this.login.isUserLogged()) return;
    if (this.isPhone) await this.lineChange.follow(!this.cmsPage());
    if (this.destroyRef.destroyed || this.shownServiceId === this.activeUser.getCustomerService().id) return;
    this.draw(this.dashboard.getDashboardDataModel());
  }

  /** Without a dashboard, as after a change of line that failed, what is on screen stays. */
  private draw(dashboard?: DashboardDataModel): void {
    if (!dashboard || !this.isOfActiveLine(dashboard)) return;
    const { listModuleClientBaja, listModuleClientWithoutServices } = this.config.getConfigModel();
    const modules = modulesFor(dashboard.modules, {
      fromStore: dashboard.fromDatabaseStorage,
      audience: this.audienceOf(),
      forFormerCustomers: listModuleClientBaja,
      forCustomersWithoutLines: listModuleClientWithoutServices,
    });
    this.shownServiceId = this.activeUser.getCustomerService().id;
    this.cmsPage.set(dashboard);
    this.cmsContentModules.set(modules);
    afterNextRender(() => void this.place(modules), { injector: this.injector });
  }

  /** Its blocks take the active line. On a phone that may be the one of the page above, or of a link. */
  private isOfActiveLine(dashboard: DashboardDataModel): boolean {
    return !this.isPhone || dashboard.isOf(this.activeUser.getCmsProfile(), this.activeUser.getPhoneNumber());
  }

  /**
   * The header stays as it is while only the content changes, so that the line selector keeps its place. A browser's holds
   * the main links, and there are more of them once the first line has come.
   */
  private async place(modules: readonly JsonRecord[]): Promise<void> {
    if (modules !== this.cmsContentModules()) return;
    const links = this.isPhone ? '' : JSON.stringify(headersOf(modules));
    const onlyContent = this.drawnHeader === links && !this.deeplinks.dashboardDrawFromDeeplink;
    const header = this.header();
    const first = this.isPhone && this.drawnHeader === undefined ? countersEndIn(modules) : 0;
    this.placement.clearDinamicViewsReferenceGrid(this.anchors(), this.footer(), onlyContent ? undefined : header);
    if (first) {
      // After the sign-in a slow phone shows how much is left before it builds the other cards.
      this.placement.setRootViewContainerRefGrid(this.anchors(), this.footer(), header);
      await this.placement.presentDinamicPageModules(modules.slice(0, first));
      await untilShown();
      if (modules !== this.cmsContentModules()) return;
    }
    this.placement.setRootViewContainerRefGrid(this.anchors().slice(first), this.footer(), header);
    this.drawnHeader = links;
    this.deeplinks.dashboardDrawFromDeeplink = false;
    await this.placement.presentDinamicPageModules(modules.slice(first), onlyContent);
    this.tell('entered');
  }

  private audienceOf(): DashboardAudience {
    if (this.isPhone) return 'phone';
    if (this.activeUser.getCmsProfile() === CmsProfile.BAJA) return 'formerCustomer';
    return this.customerView.getAppServices().length ? 'withLines' : 'withoutLines';
  }

  /** The customer comes back to the app, perhaps after days: the figures on screen are old. The network may come later. */
  protected onReturn(moment: 'entered' | 'connected' = 'entered'): void {
    // Should the session have ended, a read would close a payment above, which the customer has just approved elsewhere.
    if (document.visibilityState === 'visible' && this.isOnTop && !this.leaveQuestion.isOpen) this.tell(moment);
  }
}
