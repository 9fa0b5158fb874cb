/*
 * Decides which rows the side menu lists and keeps them in step with the active line and the
 * sign-in state. App events and configuration changes lead to refreshSideMenuContentValues, which
 * puts a private or public menu into the page signal; computed signals turn that page into rows. A
 * second mode, switched by an event, lists the customer's other lines from otherLines instead.
 * Refreshes may overlap, so each takes a number from latestRequest and gives up its result when a
 * newer one has started. A page is checked against the current line both when it arrives by event
 * and when it is drawn.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { CmsPageId } from '@app/cms/cms-page-id';
import { onConfigChange } from '@app/cms/config/on-config-change';
import { CmsProvider } from '@app/cms/page-client/cms.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { inPortions } from '@app/shell/in-portions';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { PageStack } from '@app/shell/navigation/page-stack';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { LoginProvider } from '@app/signin/login.provider';
import { ActiveUserProvider } from '../../active-line/active-user.provider';
import { CustomerViewProvider } from '../../customer-view/customer-view.provider';
import { CustomerLines, withContacts } from '../../line-selector/customer-lines';
import { LineSelectorItemViewModel } from '../../line-selector/line-selector-item.view-model';
import { MassiveProfileProvider } from '../../segments/massive-profile.provider';
import { SideMenuItem } from '../side-menu-item/side-menu-item.component';
import { SideMenuItemViewModel, SideMenuItemViewTypes } from '../side-menu-item/side-menu-item.view-model';
import { SideMenuItemLinkModel } from '../side-menu-item-link.model';
import { SideMenuPageModel, SideMenuType } from '../side-menu-page.model';
import { SideMenuProvider } from '../side-menu.provider';

const { MENU_ITEM, SEPARATOR, LINE_SELECTOR_ITEM } = SideMenuItemViewTypes;

/** They fill the menu. Who has more finds a line in the list sooner than on the dashboard. */
const LINES_AT_ONCE = 12;

const toRow = (sideMenuItemModel: SideMenuItemLinkModel, showLeftAvatar: boolean): SideMenuItemViewModel => ({
  sideMenuViewType: MENU_ITEM,
  sideMenuItemModel,
  showLeftAvatar,
});

/** Stands in for a menu that is not to be had: nobody may be kept from signing out. */
const signOutRow = toRow(
  Object.assign(new SideMenuItemLinkModel(), { title: 'Cerrar sesión', isLogoutItem: true }),
  true,
);

/** The list in the side menu: its links, or the customer's other lines while they are choosing one. */
@Component({
  selector: 'side-menu-content',
  imports: [SideMenuItem],
  templateUrl: './side-menu-content.component.html',
  styleUrl: './side-menu-content.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SideMenuContentComponent {
  /** Where the links open their pages. */
  readonly stack = input.required<PageStack>();

  private readonly menus = inject(SideMenuProvider);
  private readonly login = inject(LoginProvider);
  private readonly activeUser = inject(ActiveUserProvider);
  private readonly customerView = inject(CustomerViewProvider);
  private readonly customerLines = inject(CustomerLines);
  private readonly segments = inject(MassiveProfileProvider);
  private readonly cms = inject(CmsProvider);
  private readonly logs = inject(LogsProvider);

  private readonly page = signal<SideMenuPageModel | undefined>(undefined);
  private readonly otherLines = signal<readonly LineSelectorItemViewModel[]>([]);
  private readonly drawnLines = inPortions(this.otherLines, LINES_AT_ONCE);
  protected readonly sideMenuLineSelectorEnabled = signal(false);
  protected readonly dataLoading = signal(false);
  /**
   * Number of the newest refresh. A call that finds a higher number here after an await is
   * outdated and must leave page and dataLoading alone.
   */
  private latestRequest = 0;

  /**
   * A signed-in menu with both lists empty can still yield one separator row. Rows without any
   * MENU_ITEM therefore count as none, so that isMenuMissing turns true and the sign-out row can
   * step in.
   */
  private readonly menuRows = computed(() => {
    const page = this.page();
    const rows = page && this.isWanted(page) ? this.createMenuRows(page) : [];
    return rows.some(({ sideMenuViewType }) => sideMenuViewType === MENU_ITEM) ? rows : [];
  });
  /**
   * While a load is running the menu does not count as missing; otherwise the lone sign-out row
   * would appear at a change of line until the new menu came.
   */
  protected readonly isMenuMissing = computed(
    () => !this.dataLoading() && !this.sideMenuLineSelectorEnabled() && !this.menuRows().length,
  );
  protected readonly sideMenuItemViewModels = computed<readonly SideMenuItemViewModel[]>(() => {
    if (this.sideMenuLineSelectorEnabled())
      return this.drawnLines().map((lineSelectorItem) => ({ sideMenuViewType: LINE_SELECTOR_ITEM, lineSelectorItem }));
    return this.isMenuMissing() && this.login.isUserLogged() ? [signOutRow] : this.menuRows();
  });

  constructor() {
    const alerts = inject(AlertProvider);
    const returnToMenu = () => {
      this.sideMenuLineSelectorEnabled.set(false);
      void this.refreshSideMenuContentValues();
    };
    onBusEvent(AppEvents.changeSideMenuMode, returnToMenu);
    onBusEvent(AppEvents.changeAppActiveService, returnToMenu);
    onBusEvent(AppEvents.onCloseSideMenu, returnToMenu);
    onBusEvent(AppEvents.onOpenSideMenu, () => {
      alerts.dismissCurrentAlertOverlay();
      this.fetchListOfManyLines();
    });
    onBusEvent(AppEvents.toggleSideMenuLineSelector, () => this.toggleSideMenuLineSelector());
    onBusEvent(AppEvents.refreshFromCmsInfo, (page: SideMenuPageModel) => {
      if (this.isWanted(page)) this.page.set(page);
    });
    // The configuration says which links lead home or sign out.
    onConfigChange(() => void this.refreshSideMenuContentValues());
    // It cancels all requests, and those who wait for them hear nothing.
    onBusEvent(AppEvents.refreshDashboardBaja, () => {
      if (this.dataLoading()) void this.refreshSideMenuContentValues();
    });
    void this.refreshSideMenuContentValues();
  }

  /** What is on screen stays there until its successor comes, unless it is another line's. */
  protected async refreshSideMenuContentValues(): Promise<void> {
    const request = ++this.latestRequest;
    const held = this.page();
    // Loading is shown when nothing usable is held. With line A's menu held, a refresh for A
    // leaves the flag false and the old rows visible; after a change to line B it becomes true.
    this.dataLoading.set(!held || !this.isWanted(held));
    try {
      const page = await (this.login.isUserLogged() ? this.loadPrivateMenu(request) : this.menus.getMenuPublic());
      // loadPrivateMenu itself gives undefined just for an outdated request, so this test also
      // keeps that undefined out of page.
      if (request === this.latestRequest) this.page.set(page);
    } catch {
      // The held page stays after a failure. If it is another line's, isWanted refuses it and a
      // signed-in customer is left with the sign-out row.
      this.logs.errorLog('SideMenuContentComponent', 'no hay datos de cms o backup');
    }
    // Request 1 may end while request 2 is still under way; 1 differs from 2 then, and the flag is
    // left to the newer one.
    if (request === this.latestRequest) this.dataLoading.set(false);
  }

  private async loadPrivateMenu(request: number): Promise<SideMenuPageModel | undefined> {
    // Profile and number are read before the await, so the segments, the cancelling and the menu
    // request all concern the same line even if the active one changes meanwhile.
    const profile = this.activeUser.getCmsProfile();
    const phoneNumber = this.activeUser.getPhoneNumber();
    const document = this.customerView.getDocId();
    const segments = await this.segments.getAllCustomerSegmentsOrdered(document, phoneNumber);
    // Without this stop an outdated call would go on to cancel, and for the same line that could
    // hit the request its successor has just started.
    if (request !== this.latestRequest) return undefined;
    // Cancelling has to come before asking; the other way round it could hit the request just
    // made.
    this.menus.cancelMenuPrivateRequest(profile, phoneNumber);
    return this.menus.getMenuPrivate(profile, phoneNumber, segments);
  }

  private isWanted(page: SideMenuPageModel): boolean {
    if (!this.login.isUserLogged()) return page.menuType === SideMenuType.PUBLIC;
    const { activeUser } = this;
    return page.menuType === SideMenuType.PRIVATE && page.isOf(activeUser.getCmsProfile(), activeUser.getPhoneNumber());
  }

  /** Former customers have only the secondary links, strangers only the main ones. */
  private createMenuRows({ menuType, mainItems, secondaryItems }: SideMenuPageModel): SideMenuItemViewModel[] {
    const main = mainItems.map((item) => toRow(item, true));
    if (menuType === SideMenuType.PUBLIC) return main;
    const secondary = secondaryItems.map((item) => toRow(item, item.isLogoutItem || item.isRateAppItem));
    if (this.activeUser.getCmsProfile() === CmsProfile.BAJA) return secondary;
    return [...main, { sideMenuViewType: SEPARATOR }, ...secondary];
  }

  /** Its page comes while the menu slides in. */
  private fetchListOfManyLines(): void {
    // With up to 12 services the menu's own list is enough and nothing is fetched; from 13 on, the
    // page of all lines is asked for early.
    if (this.customerView.getAppServices().length <= LINES_AT_ONCE) return;
    const link = this.page()?.mainItems.find(
      ({ url }) => this.cms.getCmsPageIdFromCmsPageUrl(url) === CmsPageId.MY_LINES,
    );
    if (link) this.cms.getPageByUrl(link.url).catch(() => undefined);
  }

  private toggleSideMenuLineSelector(): void {
    this.sideMenuLineSelectorEnabled.update((enabled) => !enabled);
    if (this.sideMenuLineSelectorEnabled()) void this.showLineSelector();
  }

  private async showLineSelector(): Promise<void> {
    // Emptied first, or the former list would be visible while the new one loads, perhaps with the
    // line that is now active in it.
    this.otherLines.set([]);
    try {
      const lines = await this.customerLines.load();
      const active = this.activeUser.getCustomerService();
      this.otherLines.set(lines.filter((line) => line.customerViewService.id !== active.id));
      const contacts = await this.customerLines.findContacts(lines);
      this.otherLines.update((shown) => withContacts(shown, contacts));
    } catch {
      // If load fails the list stays empty; if only findContacts fails, the lines stay visible
      // without their contacts.
      this.logs.errorLog('SideMenuContentComponent', 'getActiveCustomerServices for lineSelector KO');
    }
  }
}
