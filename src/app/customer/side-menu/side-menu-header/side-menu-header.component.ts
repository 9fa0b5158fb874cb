/*
 * Shows whose line the menu belongs to, counts the customer's lines and switches the list below
 * between links and lines. The displayed values are computed from the sign-in state, the active
 * user and the configuration, while the count is fetched through CustomerViewProvider. Switching
 * is done by an event that the list component hears; this component keeps a flag of its own for
 * the same state. The two flags agree because both flip when that event is published and both fall
 * back to false on the same three events.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { LinkNavigationProvider } from '@app/cms/navigation/link-navigation.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus, onBusEvent } from '@app/shell/events/event-bus';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { IconComponent } from '@app/shell/icon/icon.component';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { closeMenu } from '@app/shell/menu/close-menu';
import { PageStack } from '@app/shell/navigation/page-stack';
import { CmsProfile } from '@app/shell/session/line-profile';
import { SessionState, tvNameOf } from '@app/shell/session/session-state';
import { LoginProvider } from '@app/signin/login.provider';
import { ActiveUserProvider } from '../../active-line/active-user.provider';
import { CustomerViewProvider } from '../../customer-view/customer-view.provider';
import { LineAvatarComponent } from '../../line-selector/line-avatar/line-avatar.component';
import { LineSelectorItemViewModel } from '../../line-selector/line-selector-item.view-model';
import { SideMenuProvider } from '../side-menu.provider';

/** The head of a phone's side menu: whose line it is, and the way to another one. */
@Component({
  selector: 'side-menu-header',
  imports: [IconComponent, LineAvatarComponent, PhoneNumberPipe],
  templateUrl: './side-menu-header.component.html',
  styleUrl: './side-menu-header.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SideMenuHeaderComponent {
  /** Where the picture's link opens its page. */
  readonly stack = input.required<PageStack>();

  private readonly login = inject(LoginProvider);
  private readonly session = inject(SessionState);
  private readonly activeUser = inject(ActiveUserProvider);
  private readonly customerView = inject(CustomerViewProvider);
  private readonly config = inject(GlobalAppConfigProvider);
  private readonly menus = inject(SideMenuProvider);
  private readonly menu = inject(MenuController);
  private readonly links = inject(LinkNavigationProvider);
  private readonly bus = inject(EventBus);
  private readonly logs = inject(LogsProvider);

  protected readonly showHeader = inject(AppUtilsProvider).hasAppInDevice();
  protected readonly privateModeEnabled = computed(() => this.login.isUserLogged());
  protected readonly clientBajaProfile = computed(
    () => this.privateModeEnabled() && this.activeUser.getCmsProfile() === CmsProfile.BAJA,
  );
  protected readonly activeUserLineSelectorViewModel = computed(() => {
    const { activeUser } = this;
    const line = new LineSelectorItemViewModel(
      activeUser.getCustomerService(),
      activeUser.getPhoneNumber(),
      true,
      activeUser.getCmsProfile(),
    );
    // The name from the address book wins; when it is missing or empty, the one derived from the
    // session's active line is used.
    const name = activeUser.getDeviceAdressBookName() || tvNameOf(this.session.activeLine());
    return line.rename(name, activeUser.getDeviceAdressBookImage());
  });
  /**
   * An empty address counts as none, hence || and not ??, and the built-in picture takes its
   * place.
   */
  protected readonly sideMenuAvatarNoLoggado = computed(
    () => this.config.getConfigModel().imageNoLoggado.url || GlobalAppConfigProvider.iconNoLoggado,
  );
  /**
   * Zero for strangers. Once signed in it is set after getData, and again from the services
   * already held whenever the menu opens.
   */
  protected readonly numberOfCustomerServices = signal(0);
  /** The list below shows the customer's other lines. */
  protected readonly showSideMenuLineSelector = signal(false);

  constructor() {
    // Runs once at the end of the constructor and again on a change of mode or line; the selector
    // closes at once, the count follows when the data is there.
    const refresh = () => {
      this.showSideMenuLineSelector.set(false);
      void this.retrieveNumberOfCustomerServices();
    };
    onBusEvent(AppEvents.changeSideMenuMode, refresh);
    onBusEvent(AppEvents.changeAppActiveService, refresh);
    // Lines come and go while the active one stays.
    onBusEvent(AppEvents.onOpenSideMenu, () =>
      this.numberOfCustomerServices.set(this.customerView.getAppServices().length),
    );
    onBusEvent(AppEvents.onCloseSideMenu, () => this.showSideMenuLineSelector.set(false));
    refresh();
  }

  /** The document of a customer who has no line, or what strangers read. */
  protected getSideMenuAvatarTitle(): string {
    if (this.privateModeEnabled()) return this.login.getLoginDataModel().userId;
    return this.config.getConfigModel().sideMenuPublicHeaderTitle;
  }

  protected onAvatarClick(): void {
    const link = this.menus.getMenuPrivateHeaderCmsLink();
    // The menu closes whether or not there is an address, and without waiting for the navigation,
    // whose failure is just logged.
    if (link.url)
      this.links
        .navigateToLinkUrl(link, this.stack())
        .catch(() => this.logs.errorLog('SideMenuHeaderComponent', 'onAvatarClick KO'));
    void closeMenu(this.menu);
  }

  protected onSideMenuHeaderClick(): void {
    void closeMenu(this.menu);
  }

  /**
   * Both this flag and the list's sideMenuLineSelectorEnabled are flipped rather than set, so they
   * must start out equal. Whatever resets one, such as onCloseSideMenu, has to reset the other;
   * otherwise the header would say one thing and the list show the other from then on.
   */
  protected toggleLineSelector(): void {
    this.bus.publish(AppEvents.toggleSideMenuLineSelector);
    this.showSideMenuLineSelector.update((shown) => !shown);
  }

  private async retrieveNumberOfCustomerServices(): Promise<void> {
    if (!this.login.isUserLogged()) return this.numberOfCustomerServices.set(0);
    try {
      await this.customerView.getData();
      this.numberOfCustomerServices.set(this.customerView.getAppServices().length);
    } catch {
      // The count shown before stays after a failure.
      this.logs.errorLog('SideMenuHeaderComponent', 'retrieveNumberOfCustomerServices for lineSelector header KO');
    }
  }
}
