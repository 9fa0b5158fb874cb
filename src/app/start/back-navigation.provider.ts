import { DOCUMENT, Injectable, inject } from '@angular/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { CmsPageId } from '@app/cms/cms-page-id';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { ComingPages } from '@app/cms/navigation/coming-pages';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { PageExit } from '@app/cms/navigation/page-exit';
import { injectExitApp } from '@app/device/exit-app';
import { ChangesUnderWay } from '@app/shell/change/changes-under-way';
import { DeeplinkProvider } from '@app/shell/deep-links/deeplink.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { injectLate } from '@app/shell/late-service';
import { closeMenu } from '@app/shell/menu/close-menu';
import { BrowserHistory } from '@app/shell/navigation/browser-history';
import { PageAddress } from '@app/shell/navigation/page-address';
import { PageStack } from '@app/shell/navigation/page-stack';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LeaveQuestion } from '@app/shell/overlays/leave-question';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { PopoverProvider } from '@app/shell/overlays/popover.provider';
import { SessionState } from '@app/shell/session/session-state';

/** The phone's back button and the browser's: each press closes the one thing on top. */
@Injectable({ providedIn: 'root' })
export class BackNavigationProvider {
  private readonly document = inject(DOCUMENT);
  private readonly navigation = inject(NavigationProvider);
  private readonly exit = inject(PageExit);
  private readonly coming = inject(ComingPages);
  private readonly alerts = inject(AlertProvider);
  private readonly modals = inject(ModalProvider);
  private readonly popovers = inject(PopoverProvider);
  private readonly changes = inject(ChangesUnderWay);
  private readonly leaveQuestion = inject(LeaveQuestion);
  private readonly menu = inject(MenuController);
  private readonly history = inject(BrowserHistory);
  private readonly address = inject(PageAddress);
  private readonly deeplinks = inject(DeeplinkProvider);
  private readonly session = inject(SessionState);
  private readonly config = inject(GlobalAppConfigProvider);
  private readonly bus = inject(EventBus);
  private readonly exitApp = injectExitApp();
  private readonly logoutNotice = injectLate(() =>
    import('@app/signin/logout/modal-logout-pomel.provider').then((m) => m.ModalLogoutPomelProvider),
  );

  async onAndroidBackButtonPressed(stack: PageStack): Promise<void> {
    if (this.navigation.getCurrentCmsPageId() === CmsPageId.AUTOLOGIN) return;
    if (this.alerts.dismissCurrentAlertOverlay() || this.popovers.closeLast()) return;
    if (this.changes.any || this.modals.isClosing || this.exit.isClosing(stack)) return;
    const dialog = this.document.querySelector<HTMLDialogElement>('ion-app dialog[open]');
    if (dialog) return dialog.close();
    if (this.leaveQuestion.isOpen) return void this.askAndGoBack(stack);
    if (this.modals.getModalStackLenght()) return void this.modals.popModalView();
    const besideShortcuts = this.document.querySelector<HTMLElement>('ion-app fab-button.open .backdrop');
    if (besideShortcuts) return besideShortcuts.click();
    await closeMenu(this.menu);
    if (NavigationProvider.iframeCustomNavigationActive || (await stack.canGoBack()))
      return this.navigation.onNavBarBackPressed(stack, this.session.signedIn());
    // A line that is on its way to the dashboard comes all the same.
    if (this.coming.callOff() || this.session.comingLine) return;
    const notice = await this.logoutNotice();
    if (notice.getData()) notice.presentNotificationBackButtonLogOut();
    else this.showExitAppAlert();
  }

  /** The customer moved in the browser's history, by its own buttons, or entered an address. */
  async onBrowserStep(stack: PageStack, { state }: PopStateEvent): Promise<void> {
    const address = location.href;
    if (this.changes.any && this.history.undoStepBack(state)) return;
    if (this.leaveQuestion.isOpen && this.history.undoStepBack(state)) return this.askAndStepBack();
    // On the way may lie what is unsaved: only the page on top closes, and the next step asks.
    if (this.leaveQuestion.isSet && this.history.isLongWayBack(state) && this.history.undoStepBack(state))
      return history.back();
    const isClosed = this.history.isClosed(state);
    const steps = this.history.follow(state);
    if (steps < 0) return this.openAddress(stack, isClosed ? '' : address, -steps);
    if (!steps) return;
    // Nothing is waited for: the next step may follow at once, and must not find a modal whose entry is gone.
    void closeMenu(this.menu);
    this.popovers.closeLast();
    for (let left = steps; left > 0; left--) this.leaveTop();
    // Before the sign-in page there is nothing but the logo beneath an alert, whose buttons are the only way on.
    if (this.navigation.getCurrentCmsPageId() !== CmsPageId.AUTOLOGIN) this.alerts.dismissCurrentAlertOverlay();
  }

  /** Nobody waits for it: the phone passes no further press on until this one is done, and the next may be the answer. */
  private async askAndGoBack(stack: PageStack): Promise<void> {
    if (await this.leaveQuestion.mayLeave()) await this.onAndroidBackButtonPressed(stack);
  }

  /** A hurried second press asks for the same step. */
  private async askAndStepBack(): Promise<void> {
    if (!this.leaveQuestion.isAsked && (await this.leaveQuestion.mayLeave())) history.back();
  }

  private leaveTop(): void {
    if (this.modals.getModalStackLenght()) return void this.modals.popModalView();
    this.address.steppedBack();
    this.bus.publish(AppEvents.browserOnHistoryPopState, true);
  }

  /** The page of an entry ahead is gone: it opens anew, as if a link had led there, and gets an entry of its own. */
  private async openAddress(stack: PageStack, address: string, steps: number): Promise<void> {
    for (let left = steps; left > 0; left--) await this.history.dropEntry();
    // The entry of a modal bears the address of the page beneath it.
    if (address === location.href || !address.includes('#/Home/')) return;
    if (!(await this.leaveQuestion.mayLeave())) return;
    this.navigation.uncoverPages();
    if (!this.deeplinks.recordAddress(address)) await this.navigation.popToHome(stack);
    else if (this.session.signedIn()) await this.navigation.goToDeeplinkPage(stack);
    else await this.navigation.goToPublicDeeplinkPage(stack);
  }

  private showExitAppAlert(): void {
    const texts = this.config.getConfigModel();
    this.alerts.presentConfirm(
      texts.literalExitAppTitle,
      texts.literalExitAppDescription,
      () => this.exitApp(),
      texts.literalLogoutOkButton,
      undefined,
      texts.literalLogoutCancelButton,
    );
  }
}
