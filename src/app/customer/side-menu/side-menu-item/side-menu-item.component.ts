/*
 * Draws one row of the menu and carries out the tap on it. A link row goes through onItemClick,
 * which picks between signing out, going home, the rating invitation and plain navigation by the
 * marks on the link. A line row goes through onUserLineClick, which changes the active line and
 * then has the dashboard refreshed. Both start closing the menu first and do not wait for it. The
 * code for the sign-out notice is loaded late, and the sign-out row asks for it as soon as it is
 * created.
 */
import { ChangeDetectionStrategy, Component, OnInit, computed, inject, input } from '@angular/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { CmsPageId } from '@app/cms/cms-page-id';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { isCidIn } from '@app/cms/models/cms-base.model';
import { LinkNavigationProvider } from '@app/cms/navigation/link-navigation.provider';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { Analytics } from '@app/shell/analytics/analytics';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { injectLate } from '@app/shell/late-service';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { closeMenu } from '@app/shell/menu/close-menu';
import { PageStack } from '@app/shell/navigation/page-stack';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LoginProvider } from '@app/signin/login.provider';
import { ChangeActiveServiceProvider } from '../../active-line/change-active-service.provider';
import { LineAvatarComponent } from '../../line-selector/line-avatar/line-avatar.component';
import { LineSelectorItemViewModel } from '../../line-selector/line-selector-item.view-model';
import { RateAppInvitation } from '../rate-app';
import { SideMenuItemLinkModel } from '../side-menu-item-link.model';
import { SideMenuItemViewModel, SideMenuItemViewTypes } from './side-menu-item.view-model';

const dashboards: readonly string[] = [CmsPageId.DASHBOARD, CmsPageId.DASHBOARDWEB];

/** One row of the side menu, with what a tap on it does. */
@Component({
  selector: 'side-menu-item',
  imports: [LineAvatarComponent, PhoneNumberPipe],
  templateUrl: './side-menu-item.component.html',
  styleUrl: './side-menu-item.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SideMenuItem implements OnInit {
  readonly sideMenuItemViewModel = input.required<SideMenuItemViewModel>();
  readonly stack = input.required<PageStack>();

  private readonly menu = inject(MenuController);
  private readonly config = inject(GlobalAppConfigProvider);
  private readonly links = inject(LinkNavigationProvider);
  private readonly navigation = inject(NavigationProvider);
  private readonly login = inject(LoginProvider);
  private readonly changeActiveService = inject(ChangeActiveServiceProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly analytics = inject(Analytics);
  private readonly bus = inject(EventBus);
  private readonly logs = inject(LogsProvider);
  /**
   * The import is dynamic, so this code is fetched on the first call and not with the menu.
   */
  private readonly logoutNotice = injectLate(() =>
    import('@app/signin/logout/modal-logout-pomel.provider').then((m) => m.ModalLogoutPomelProvider),
  );
  protected readonly rateApp = inject(RateAppInvitation);
  protected readonly types = SideMenuItemViewTypes;

  /**
   * Testing the view type first narrows the union; separators and line rows have no
   * sideMenuItemModel to read a number from.
   */
  protected readonly isHighlighted = computed(() => {
    const row = this.sideMenuItemViewModel();
    return (
      row.sideMenuViewType === SideMenuItemViewTypes.MENU_ITEM &&
      isCidIn(row.sideMenuItemModel.cid, this.config.getConfigModel().sideMenuhighlightItem)
    );
  });

  ngOnInit(): void {
    // A required input cannot be read in the constructor, so the earliest place to look at the row
    // is here.
    const row = this.sideMenuItemViewModel();
    const signsOut = row.sideMenuViewType === SideMenuItemViewTypes.MENU_ITEM && row.sideMenuItemModel.isLogoutItem;
    // By the time of the tap the network may be gone.
    if (signsOut) this.logoutNotice().catch(() => undefined);
  }

  protected async onItemClick(link: SideMenuItemLinkModel): Promise<void> {
    void closeMenu(this.menu);
    // markBy sets at most one of these marks, so the order of the three tests does not matter. A
    // link with none of them is an ordinary one and navigates.
    if (link.isLogoutItem) return this.logoutItemAction(link);
    if (link.isStartItem) return this.navigation.popToHome(this.stack());
    if (link.isRateAppItem) return this.rateApp.present(link.eventAnalytic);
    await this.links
      .navigateToLinkUrl(link, this.stack())
      .catch(() => this.logs.errorLog('SideMenuItem', 'navigateToSidemMenuItemLink KO'));
  }

  /** The line selector hears of the change and brings the line's dashboard. */
  protected async onUserLineClick({ customerViewService }: LineSelectorItemViewModel): Promise<void> {
    void closeMenu(this.menu);
    // The change must be finished before the refresh is published, or the carousel could load for
    // the former line. If it fails, neither the event nor the navigation happens.
    await this.changeActiveService.changeActiveService(customerViewService);
    this.bus.publish(AppEvents.refreshDashboardCarousel, true);
    // A customer who is on a dashboard already stays there; from other pages the stack goes back
    // home.
    if (!dashboards.includes(this.navigation.getCurrentCmsPageId())) await this.navigation.popToHome(this.stack());
  }

  private async logoutItemAction({ eventAnalytic }: SideMenuItemLinkModel): Promise<void> {
    const { category, action, label } = eventAnalytic;
    this.analytics.sendEventTrack(category, action, label);
    // The user id is taken from the login data before any sign-out can start. It is stored even if
    // the customer then cancels.
    this.navigation.writeSharedNavParams(SharedNavParamKey.newPasswordUserId, this.login.getLoginDataModel().userId);
    const notice = await this.logoutNotice();
    // A notice that has data replaces the plain confirmation below, so the customer is not asked
    // twice.
    if (notice.getData()) return notice.presentNotificationLogOut();
    const texts = this.config.getConfigModel();
    this.alerts.presentConfirm(
      texts.literalLogoutTitle,
      texts.literalLogoutMessage,
      () => void this.login.appLogout(this.stack()),
      texts.literalLogoutOkButton,
      undefined,
      texts.literalLogoutCancelButton,
    );
  }
}
