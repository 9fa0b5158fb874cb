import { Injectable, inject } from '@angular/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { CmsPageId } from '@app/cms/cms-page-id';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { injectLate } from '@app/shell/late-service';
import { PageAddress } from '@app/shell/navigation/page-address';
import { PageStack } from '@app/shell/navigation/page-stack';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { AppTexts } from '@app/shell/overlays/app-texts';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { SessionState } from '@app/shell/session/session-state';

/** The phone's back button and the browser's: each press closes the one thing on top. */
@Injectable({ providedIn: 'root' })
export class BackNavigationProvider {
  private readonly navigation = inject(NavigationProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly modals = inject(ModalProvider);
  private readonly menu = inject(MenuController);
  private readonly address = inject(PageAddress);
  private readonly session = inject(SessionState);
  private readonly texts = inject(AppTexts);
  private readonly bus = inject(EventBus);
  private readonly logoutNotice = injectLate(() =>
    import('@app/signin/logout/modal-logout-pomel.provider').then((m) => m.ModalLogoutPomelProvider),
  );

  async onAndroidBackButtonPressed(stack: PageStack): Promise<void> {
    if (this.navigation.getCurrentCmsPageId() === CmsPageId.AUTOLOGIN) return;
    if (this.alerts.dismissCurrentAlertOverlay()) return;
    if (this.modals.getModalStackLenght()) return void this.modals.popModalView();
    await this.menu.close();
    if (NavigationProvider.iframeCustomNavigationActive || (await stack.canGoBack()))
      return this.navigation.onNavBarBackPressed(stack, this.session.signedIn());
    const notice = await this.logoutNotice();
    if (notice.getData()) notice.presentNotificationBackButtonLogOut();
    else this.showExitAppAlert();
  }

  /** The browser went one entry back in its history, by its own button. */
  async onBrowserBack(): Promise<void> {
    await this.menu.close();
    if (this.modals.getModalStackLenght()) void this.modals.popModalView();
    else {
      this.address.steppedBack();
      this.bus.publish(AppEvents.browserOnHistoryPopState, true);
    }
    this.alerts.dismissCurrentAlertOverlay();
  }

  private showExitAppAlert(): void {
    this.alerts.presentConfirm(
      this.texts.get('literalExitAppTitle'),
      this.texts.get('literalExitAppDescription'),
      () => void import('@capacitor/app').then(({ App }) => App.exitApp()),
      this.texts.get('literalLogoutOkButton'),
      undefined,
      this.texts.get('literalLogoutCancelButton'),
    );
  }
}
