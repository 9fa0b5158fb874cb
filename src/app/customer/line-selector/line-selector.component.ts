/*
 * Keeps the customer's lines in a signal and derives from it which one is in the middle and which
 * one is active. Sliding only moves the centred id; a tap or the end of a slide hands the line to
 * `LineChange`, which holds the id that counts as current. The list starts with the lines already
 * known and is replaced when a load answers, with contacts laid over it afterwards. Bus and page
 * events lead to the same few private methods, which either learn new lines, renew the whole list
 * or follow the active line.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { injectCmsModule, onPage, onPageEntered } from '@app/cms/block/block';
import { injectTurn } from '@app/cms/block/turn';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { FeatureTogglesProvider } from '@app/device/toggles/feature-toggles.provider';
import { checkVersionProvider } from '@app/device/version/check-version.provider';
import { Analytics } from '@app/shell/analytics/analytics';
import { ChangesUnderWay } from '@app/shell/change/changes-under-way';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { IconButtonComponent } from '@app/shell/icon/icon-button.component';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { ActiveUserProvider } from '../active-line/active-user.provider';
import { CustomerViewProvider } from '../customer-view/customer-view.provider';
import { CvProductModel } from '../customer-view/cv-product.model';
import { MenuButtonComponent } from '../side-menu/menu-button/menu-button.component';
import { RateAppInvitation } from '../side-menu/rate-app';
import { buildVersion } from './build-version';
import { CustomerLines, withContacts } from './customer-lines';
import { MenuPrivateWebComponent } from './header-bar-web/header-bar-web.component';
import { LineCarouselComponent } from './line-carousel/line-carousel.component';
import { LineChange } from './line-change';
import { LineSelectorItemViewModel } from './line-selector-item.view-model';
import { LineSelectorCmsModel } from './line-selector.cms-model';
import { UnreadMessagesProvider } from './unread-messages.provider';

/** The same for the same lines, in whatever order an answer names them. */
const identify = (lines: readonly LineSelectorItemViewModel[]) =>
  String(lines.map(({ customerViewService, phoneNumber }) => `${customerViewService.id} ${phoneNumber}`).sort());

/** The head of the dashboard: on a phone the customer's lines, in a browser the main links and a greeting. */
@Component({
  selector: 'line-selector',
  imports: [IconButtonComponent, LineCarouselComponent, MenuButtonComponent, MenuPrivateWebComponent, PhoneNumberPipe],
  providers: [UnreadMessagesProvider],
  templateUrl: './line-selector.component.html',
  styleUrl: './line-selector.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LineSelectorComponent {
  protected readonly cms = injectCmsModule(new LineSelectorCmsModel());
  private readonly customerLines = inject(CustomerLines);
  private readonly change = inject(LineChange);
  private readonly activeUser = inject(ActiveUserProvider);
  private readonly customerView = inject(CustomerViewProvider);
  private readonly changes = inject(ChangesUnderWay);
  private readonly inTurn = injectTurn();
  private readonly openLink = injectOpenLink();
  private readonly analytics = inject(Analytics);
  protected readonly unread = inject(UnreadMessagesProvider);

  protected readonly isPhone = inject(AppUtilsProvider).hasAppInDevice();
  /**
   * Read once, while the component is created; a toggle that changes later has no effect on this
   * instance.
   */
  protected readonly notificationBellVisible = inject(FeatureTogglesProvider).featuresTogglesModel.notificacionesPush;
  protected readonly versionText = `Version: ${Object.values(buildVersion).join(' ')}`;
  /**
   * The greeting inserts the name through a function, because a replacement string would expand
   * patterns such as "$&" inside it. Without a name, the pattern also takes the comma and space
   * before "$1", so "Hola, $1" becomes "Hola".
   */
  private readonly customerName = this.customerView.getCustomerPersonalData().name;
  /** "Hola, Ana", or "Hola" when nobody knows the name. */
  protected readonly greeting = this.cms.helloClient.replace(
    this.customerName ? '$1' : /[\s,]*\$1/,
    () => this.customerName,
  );

  /**
   * Starts with what is known already, so that something can be drawn before the first load
   * answers.
   */
  private readonly lines = signal(this.customerLines.getKnown());
  /** The line in the middle. While the customer slides it runs ahead of the change. */
  private readonly centredId = linkedSignal(this.change.serviceId);
  /**
   * `centredId` follows the service id of the change again as soon as that id changes, whatever a
   * slide had set. An id that is not in the list gives -1, which becomes 0, so the first line
   * counts as selected.
   */
  protected readonly selectedIndex = computed(() => Math.max(0, this.findIndex(this.centredId())));
  protected readonly lineSelectorViewItems = computed(() =>
    this.lines().map((line, index) => line.select(index === this.selectedIndex())),
  );

  /** A browser has none until the customer opens a page of one of the lines. */
  protected readonly activeLine = computed(() =>
    this.lines().find(({ customerViewService }) => customerViewService.id === this.activeUser.getCustomerService().id),
  );

  /**
   * The `inject` calls belong here and not in a callback, since Angular allows them only in an
   * injection context. The load isn't awaited, so the events are subscribed before its answer
   * arrives.
   */
  constructor() {
    this.change.startFromActiveLine(this.cms);
    void this.setLineSelectorViewsFromCustomerView();
    void inject(RateAppInvitation).check();
    inject(checkVersionProvider).isLastVersionForApp();
    if (this.notificationBellVisible) this.countUnread();
    onBusEvent(AppEvents.refreshNotificationBellCounter, () => this.countUnread(true));
    onBusEvent(AppEvents.refreshDashboardCarousel, () => this.followActiveLine());
    onBusEvent(AppEvents.changeItemSelection, (service: CvProductModel) => this.changeSelectedItem(service));
    onBusEvent(AppEvents.customerIsBack, () => void this.renewLines());
    onBusEvent(AppEvents.onCloseSideMenu, () => void this.renewLines());
    onPage('entering', () => void this.renewLines());
    // Learns lines only once the customer's data is there. A failed request is swallowed and
    // leaves the list as it is.
    onPageEntered(
      () =>
        void this.customerView.getData().then(
          () => this.learnLines(),
          () => undefined,
        ),
    );
  }

  protected slideMoved(index: number): void {
    // Moves the selection without changing the line yet. The index has to be that of a shown line.
    this.centredId.set(this.lines()[index].customerViewService.id);
  }

  protected slideChanged(): void {
    // A slide that ends on the line it started from changes nothing.
    if (this.centredId() !== this.change.serviceId()) this.changeTo(this.selectedIndex());
  }

  protected slideTap(index: number): void {
    this.changeTo(index);
  }

  protected goToLink(link: CmsLinkModel): void {
    const { eventAction, eventLabel } = this.cms;
    const category = this.cms.getEventCategory(this.activeUser.getCmsProfile());
    this.analytics.sendEventTrack(category, eventAction, eventLabel);
    void this.openLink(link);
  }

  protected goToUnreadNotificationsList(): void {
    void this.openLink(this.cms.cmsLinkNotifications);
  }

  private async setLineSelectorViewsFromCustomerView(): Promise<void> {
    // When the load fails, the lines on screen stay, and their contacts are still refreshed.
    const lines = await this.customerLines.load().catch(() => this.lines());
    this.lines.set(lines);
    // Contacts may arrive after the list has been replaced, so they are merged into the lines
    // shown at that moment and not into the loaded ones.
    await this.customerLines.refreshContacts(lines, (contacts) =>
      this.lines.update((shown) => withContacts(shown, contacts)),
    );
  }

  /** An order may have brought a line, such as a television, since the selector was drawn. */
  private learnLines(): void {
    // Looks in one direction only: a known line that isn't shown counts as news, a shown line that
    // is no longer known does not. Removal is left to `renewLines`.
    const known = this.customerLines.getKnown();
    if (known.every(({ customerViewService }) => this.findIndex(customerViewService.id) >= 0)) return;
    // The answer that has the first one came after the customer.
    if (!this.lines().length) void this.renewLines();
    // Set at once, before the load, so that `changeSelectedItem` finds a new line right after this
    // call.
    this.lines.set(known);
    void this.setLineSelectorViewsFromCustomerView();
  }

  /** Overnight a line may have gone, or got another number. Nothing moves beneath what the customer is at. */
  private async renewLines(): Promise<void> {
    // Lets changes under way finish first, because the list must not be replaced in the middle of
    // one.
    await this.changes.allClosed();
    // Checked after the wait, since the customer may have moved on meanwhile. With the side menu
    // open nothing happens; its closing event starts another attempt.
    if (!(await this.inTurn()) || document.querySelector('ion-menu.show-menu')) return;
    await this.change.keepUp();
    const known = this.customerLines.getKnown();
    // A shown line may be replaced if it is still known, or if the customer view reports it gone
    // and it isn't the current one. With A, B and C shown and A current, the list is renewed when
    // B has gone, but left alone when A has.
    const mayGo = ({ customerViewService }: LineSelectorItemViewModel) =>
      known.some((line) => line.customerViewService.id === customerViewService.id) ||
      (this.customerView.isGone(customerViewService) && customerViewService.id !== this.change.serviceId());
    // `identify` sorts, so a mere change of order reloads nothing and the lines keep their places.
    // A new number under the same id does count as a difference.
    if (identify(known) !== identify(this.lines()) && this.lines().every(mayGo))
      await this.setLineSelectorViewsFromCustomerView();
  }

  /** A browser has one dashboard for all lines. */
  private followActiveLine(): void {
    if (this.isPhone && !this.activeUser.isEqualActiveCustomerServiceAndCarouselService())
      this.changeSelectedItem(this.activeUser.getCustomerService());
  }

  /** A line that the selector doesn't know gives way to the first one. */
  private changeSelectedItem(service: CvProductModel): void {
    // Learns first, or a line that was just added would not be found and the first one would be
    // chosen instead.
    this.learnLines();
    this.changeTo(Math.max(0, this.findIndex(service.id)));
  }

  private changeTo(index: number): void {
    // Undefined when the list is empty, because callers turn "not found" into 0. Asking for the
    // current line again is ignored as well.
    const line = this.lines()[index];
    if (line && line.customerViewService.id !== this.change.serviceId()) void this.change.changeTo(line);
  }

  private findIndex(serviceId: string): number {
    return this.lines().findIndex((line) => line.customerViewService.id === serviceId);
  }

  private countUnread(askAgain = false): void {
    // `askAgain` makes the provider clear the inbox's cached requests first; the count at creation
    // does without that.
    void this.unread.refresh(this.cms.notificacionsForMonths, askAgain);
  }
}
