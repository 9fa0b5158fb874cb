import {
  ChangeDetectionStrategy,
  Component,
  OnDestroy,
  afterNextRender,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { IonApp } from '@ionic/angular/ion-app';
import { IonContent } from '@ionic/angular/ion-content';
import { IonMenu } from '@ionic/angular/ion-menu';
import { IonNav } from '@ionic/angular/ion-nav';
import { environment } from '@env';
import { NavigationProvider } from './cms/navigation/navigation.provider';
import { SideMenuContentComponent } from './customer/side-menu/side-menu-content/side-menu-content.component';
import { SideMenuHeaderComponent } from './customer/side-menu/side-menu-header/side-menu-header.component';
import { NetworkInfoProvider } from './device/network/network-info.provider';
import { DeeplinkProvider } from './shell/deep-links/deeplink.provider';
import { AppEvents } from './shell/events/app-events';
import { EventBus } from './shell/events/event-bus';
import { AppUtilsProvider } from './shell/format/app-utils.provider';
import { LogsProvider } from './shell/logs/logs.provider';
import { FocusMemory } from './shell/overlays/focus-memory';
import { NewVersionComponent } from './shell/overlays/new-version.component';
import { WlConnectionProvider } from './shell/platform-client/wl-connection.provider';
import { AppStartProvider } from './start/app-start.provider';

/** The root of all screens: the page stack and the side menu beside it. */
@Component({
  selector: 'app-root',
  imports: [
    IonApp,
    IonContent,
    IonMenu,
    IonNav,
    NewVersionComponent,
    SideMenuContentComponent,
    SideMenuHeaderComponent,
  ],
  templateUrl: './app.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppComponent implements OnDestroy {
  private readonly logs = inject(LogsProvider);
  private readonly bus = inject(EventBus);
  private readonly start = inject(AppStartProvider);
  private readonly navigation = inject(NavigationProvider);
  private readonly network = inject(NetworkInfoProvider);
  private readonly focus = inject(FocusMemory);
  private readonly stack = viewChild.required(IonNav);

  protected readonly appReady = signal(false);
  protected readonly isPhone = inject(AppUtilsProvider).hasAppInDevice();

  constructor() {
    this.logs.componentsLifeCycleLog('AppComponent', `ENTORNO ACTIVO: ${environment.env.buildModeName}`);
    inject(WlConnectionProvider).addMobilePlatformScriptToIndex();
    inject(DeeplinkProvider).checkStartFromDeeplink(true);
    this.start.requestConfiguration();
    afterNextRender(() => void this.initialize());
  }

  ngOnDestroy(): void {
    this.network.unsubscribeNativeNetworkListeners();
  }

  /** As it begins to open: a quick tap in it may have brought an alert by the time it is open. */
  protected onOpenSideMenu(): void {
    this.bus.publish(AppEvents.onOpenSideMenu);
  }

  /** The framework focuses the menu as a whole, which doesn't show. */
  protected focusMenu(menu: HTMLElement): void {
    menu.querySelector('button')?.focus();
  }

  protected onCloseSideMenu(): void {
    this.bus.publish(AppEvents.onCloseSideMenu);
    this.focus.restore();
  }

  private async initialize(): Promise<void> {
    const stack = this.stack();
    const firstPage = this.navigation.goToHome(stack);
    await this.start.initializeApp(stack);
    await firstPage;
    document.getElementById('start-picture')?.remove();
    this.appReady.set(true);
  }
}
