import { Injectable, inject, signal } from '@angular/core';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { CmsProvider } from '@app/cms/page-client/cms.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { ResourceClient } from '@app/shell/http/resource-client';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LoadingProvider, LoadingSpinner } from '@app/shell/overlays/loading.provider';
import { SessionState } from '@app/shell/session/session-state';
import { within } from '@app/shell/within';
import { FirstLine } from '@app/signin/session/first-line';
import { ActiveUserProvider } from '../active-line/active-user.provider';
import { ChangeActiveServiceProvider } from '../active-line/change-active-service.provider';
import { CustomerViewProvider } from '../customer-view/customer-view.provider';
import { CvProductModel } from '../customer-view/cv-product.model';
import { DashboardViews } from '../dashboard/dashboard-views';
import { DashboardProvider } from '../dashboard/dashboard.provider';
import { MassiveProfileProvider } from '../segments/massive-profile.provider';
import { LineSelectorItemViewModel } from './line-selector-item.view-model';

/** A dashboard that the phone has stored is there by then, and building a spinner would only hold it up. */
const SPINNER_AFTER = 100;

/** What the customer reads when a line cannot be shown. */
interface LineChangeTexts {
  literalErrorTitle: string;
  literalErrorSubtitle: string;
}

/** How a change ends: its dashboard has come or can't be had, or another line or page has taken its place. */
type Outcome = 'there' | 'missing' | 'unwanted';

/**
 * Brings another line's dashboard and only then makes that line the active one, so that no screen shows one line's
 * data under another's name. Of several changes the latest counts. It outlives the line selector, which the home
 * page may build anew in the middle of a change.
 */
@Injectable({ providedIn: 'root' })
export class LineChange {
  private readonly customerView = inject(CustomerViewProvider);
  private readonly segments = inject(MassiveProfileProvider);
  private readonly dashboard = inject(DashboardProvider);
  private readonly activeUser = inject(ActiveUserProvider);
  private readonly changeActiveService = inject(ChangeActiveServiceProvider);
  private readonly config = inject(GlobalAppConfigProvider);
  private readonly views = inject(DashboardViews);
  private readonly loading = inject(LoadingProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly session = inject(SessionState);
  private readonly resources = inject(ResourceClient);
  private readonly firstLine = inject(FirstLine);

  private readonly target = signal('');
  /** Id of the line that the selector stands on: the one on screen, or the one that is on its way. */
  readonly serviceId = this.target.asReadonly();
  private onScreen = new LineSelectorItemViewModel();
  private texts?: LineChangeTexts;
  private latest = 0;
  private spinner?: LoadingSpinner;
  private running?: Promise<void>;
  /** Another page has taken the home page's place. */
  private isLeft = false;

  constructor() {
    // A change that is still under way is none of the next customer's, nor is the line on screen.
    inject(EventBus).subscribe(AppEvents.changeSideMenuMode, () => {
      this.latest++;
      this.onScreen = new LineSelectorItemViewModel();
      this.uncover();
    });
  }

  /** The home page has just been drawn: for the active line, unless a link has changed that since. */
  startFromActiveLine(texts: LineChangeTexts): void {
    this.texts = texts;
    const service = this.activeUser.getCustomerService();
    const profile = this.activeUser.getCmsProfile();
    const phoneNumber = this.activeUser.getPhoneNumber();
    const isOfLine = this.dashboard.getDashboardDataModel()?.isOf(profile, phoneNumber);
    if (!isOfLine && this.onScreen.customerViewService.id) return;
    this.onScreen = new LineSelectorItemViewModel(service, phoneNumber, true, profile);
    this.target.set(service.id);
    if (isOfLine) this.activeUser.setDashboardCarouselActiveServiceId(service.id);
  }

  /** The customer's choice. */
  changeTo(line: LineSelectorItemViewModel): Promise<void> {
    this.alerts.dismissCurrentAlertOverlay();
    this.views.send(line.cmsProfile);
    return (this.running = this.bring(line));
  }

  /**
   * The home page is on top again: the active line may have changed elsewhere, by a link or on another page. One that was
   * built anew during a change is blank, and waits for its end.
   */
  async follow(isBlank = false): Promise<void> {
    this.isLeft = false;
    if (this.session.comingLine) {
      this.cover();
      if (isBlank) await this.running;
    }
    const service = this.activeUser.getCustomerService();
    // Chosen in the menu, it is on its way already.
    if (this.session.comingLine && this.target() === service.id) return;
    const [phoneNumber, profile] = [this.activeUser.getPhoneNumber(), this.activeUser.getCmsProfile()];
    const isThere = !isBlank || this.dashboard.getDashboardDataModel()?.isOf(profile, phoneNumber);
    if (isThere && this.activeUser.isEqualActiveCustomerServiceAndCarouselService()) return;
    await (this.running = this.bring(new LineSelectorItemViewModel(service, phoneNumber, true, profile)));
  }

  /**
   * The customer's lines may be others by now. If the one on screen is gone or has got another number, or if there was none
   * and now there is, the dashboard comes anew.
   */
  async keepUp(): Promise<void> {
    const { comingLine, hasLines } = this.session;
    const line = comingLine ?? this.session.activeLine();
    const isSame = (!!comingLine || hasLines()) && this.isOfToday(line.service as CvProductModel | undefined);
    if (isSame || !this.customerView.getAppServices().length) return;
    // Whoever has a line belongs to other segments, for which the editors have other pages.
    if (!hasLines()) this.resources.cleanAll('');
    const { phoneNumber, profile, service } = this.customerView.getLine(this.firstLine.findNext(line));
    this.isLeft = false;
    await (this.running = this.bring(new LineSelectorItemViewModel(service, phoneNumber, true, profile), true));
  }

  private isOfToday(service?: CvProductModel): boolean {
    if (!service?.id) return true;
    const today = this.customerView.getAppServices().find(({ id }) => id === service.id);
    if (!today) return !this.customerView.isGone(service);
    const { linkNumber } = this.customerView.getLine(today);
    // A television's may have been left out of the answer.
    return !linkNumber || linkNumber === this.customerView.getLine(service).linkNumber;
  }

  private async bring(line: LineSelectorItemViewModel, isByItself = false): Promise<void> {
    const change = ++this.latest;
    const activeBefore = this.activeUser.getCustomerService().id;
    this.target.set(line.customerViewService.id);
    this.session.comingLine = this.customerView.getLine(line.customerViewService);
    // Until the dashboard of a line that is active already is there, the former line's cards would lead to its pages.
    this.cover(line.customerViewService.id === activeBefore ? 0 : SPINNER_AFTER);
    const loaded = this.loadDashboard(line, change);
    this.dashboard.fetchFiguresAhead(line.cmsProfile, line.phoneNumber);
    const isLoaded = await within(this.patience(), loaded).catch(() => false);
    // The later change has closed this one's spinner.
    if (change !== this.latest) return;
    this.session.comingLine = undefined;
    this.uncover();
    const outcome = this.outcomeOf(line, activeBefore, isLoaded);
    if (outcome === 'there') this.show(line);
    else if (outcome === 'missing' && !isByItself) await this.goBack();
    else await this.keepLineOnScreen();
  }

  /** The active line may be that of the page above by now. The home page follows it when it is entered. */
  private outcomeOf(line: LineSelectorItemViewModel, activeBefore: string, isLoaded: boolean): Outcome {
    const active = this.activeUser.getCustomerService().id;
    const isActive = active === line.customerViewService.id;
    if (!isActive && (this.isLeft || active !== activeBefore)) return 'unwanted';
    if (isLoaded) return 'there';
    return this.isLeft ? 'unwanted' : 'missing';
  }

  private async loadDashboard(
    { cmsProfile, phoneNumber }: LineSelectorItemViewModel,
    change: number,
  ): Promise<boolean> {
    const document = this.customerView.getDocId();
    try {
      const segments = await this.segments.getAllCustomerSegmentsOrdered(document, phoneNumber);
      if (change !== this.latest) return false;
      await this.dashboard.changeActiveDashboard(cmsProfile, segments, phoneNumber);
      return true;
    } catch {
      return false;
    }
  }

  private show(line: LineSelectorItemViewModel): void {
    this.onScreen = line;
    this.target.set(line.customerViewService.id);
    this.session.hasLines.set(true);
    this.makeActive(line);
    this.dashboard.refreshDashboardModules();
  }

  /** The home page makes way for another, where a line that is still coming changes nothing. */
  leave(): void {
    this.isLeft = true;
    this.uncover();
  }

  private cover(delay = 0): void {
    this.uncover();
    const spinner = (this.spinner = this.createSpinner());
    setTimeout(() => this.loading.presentLoadingSpinner(spinner), delay);
  }

  private uncover(): void {
    this.loading.dismissLoadingSpinner(this.spinner);
    this.spinner = undefined;
  }

  /** The former line's page is still on screen; it only has to become the current one again. */
  private goBack(): Promise<void> {
    const { texts } = this;
    if (texts) this.alerts.presentError(texts.literalErrorTitle, texts.literalErrorSubtitle, undefined, true);
    // The menu makes a line the active one before its dashboard is there.
    if (this.activeUser.getCustomerService().id !== this.onScreen.customerViewService.id)
      this.makeActive(this.onScreen);
    return this.keepLineOnScreen();
  }

  private async keepLineOnScreen(): Promise<void> {
    this.target.set(this.onScreen.customerViewService.id);
    await this.loadDashboard(this.onScreen, ++this.latest);
  }

  private makeActive({ customerViewService }: LineSelectorItemViewModel): void {
    void this.changeActiveService.changeActiveServiceFromCarousel(customerViewService, customerViewService.id);
  }

  private createSpinner(): LoadingSpinner {
    return this.loading.createCustomLoadingSpinner(this.config.getConfigModel().literalChangeUserLine, this.patience());
  }

  private patience(): number {
    return CmsProvider.cmsLoadingSpinnerTimeout + this.segments.getCustomApiTimeout();
  }
}
