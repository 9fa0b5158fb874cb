import { Injectable, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { injectExitApp } from '@app/device/exit-app';
import { Analytics } from '@app/shell/analytics/analytics';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { LoginProvider } from '../login.provider';
import { injectOpenLinkBeneath } from '../session/link-beneath';
import { LoginSession } from '../session/login-session';
import { LogoutModalParams, ModalLogoutAppComponent } from './modal-logout-app/modal-logout-app.component';
import { ModalLogoutPomelCmsModel } from './modal-logout-pomel/modal-logout-pomel.cms-model';

/** Lets the event of a sign-out get away before the session ends. */
const LOGOUT_DELAY = 500;

type ModalLogoutPomelData = Omit<ModalLogoutPomelCmsModel, 'show'>;

/** Shows the editors' notices before a customer signs out or leaves the app, once a page has handed them over. */
@Injectable({ providedIn: 'root' })
export class ModalLogoutPomelProvider {
  private readonly login = inject(LoginProvider);
  private readonly session = inject(LoginSession);
  private readonly modals = inject(ModalProvider);
  private readonly closeApp = injectExitApp();
  private readonly analytics = inject(Analytics);
  private readonly config = inject(GlobalAppConfigProvider);
  private readonly platform = inject(Platform);
  private data?: ModalLogoutPomelData;
  private isSigningOut = false;

  readonly goToLink = injectOpenLinkBeneath();

  /** A module that stands on the page of `linkMovilizado` itself must not take that page's place. */
  setData(cms: ModalLogoutPomelCmsModel): void {
    const linkMovilizado = cms.show ? (this.data?.linkMovilizado ?? new CmsLinkModel()) : cms.linkMovilizado;
    this.data = Object.assign(new ModalLogoutPomelCmsModel(), cms, { linkMovilizado });
  }

  /** Nothing until a page with the notices was on screen: the app then asks in its own words. */
  getData(): ModalLogoutPomelData | undefined {
    return this.data;
  }

  presentNotificationLogOut(): void {
    const { data } = this;
    if (!data) return;
    if (this.isWebBrowser() && data.linkMovilizado.url)
      return this.goToLink(data.linkMovilizado, () => this.presentQuestion(data));
    this.presentQuestion(data);
  }

  presentNotificationBackButtonLogOut(): void {
    const { data } = this;
    if (!data) return;
    this.openModal({
      id: 'modalLogoutPomelBack',
      literalTitleHeader: data.literalTitleHeader,
      htmlBody: data.logoutQuestion,
      button: data.literalYes,
      button2: this.config.getConfigModel().literalLogoutCancelButton,
      image: data.image.url,
      clickButton: () => this.exitApp(),
      clickPromotion: () => this.goToLink(data.linkPromotionsPomel),
    });
  }

  exitApp(): void {
    const { eventCategoryCloseApp, eventActionCloseApp, eventLabelCloseApp } = this.data ?? {};
    this.report(eventCategoryCloseApp, eventActionCloseApp, eventLabelCloseApp);
    void this.closeApp();
  }

  /** Once, however often the customer taps before the session ends. */
  logOut(): void {
    if (this.isSigningOut) return;
    this.isSigningOut = true;
    const { data = new ModalLogoutPomelCmsModel() } = this;
    if (this.isWebBrowser())
      this.report(data.eventCategoryCloseSession, data.eventActionCloseSession, data.eventLabelCloseSession);
    else
      this.report(data.eventCategoryCloseSessionApp, data.eventActionCloseSessionApp, data.eventLabelCloseSessionApp);
    this.data = undefined;
    setTimeout(() => {
      this.isSigningOut = false;
      const { stack } = this.session;
      if (stack) void this.login.appLogout(stack);
    }, LOGOUT_DELAY);
  }

  openModal(params: LogoutModalParams): void {
    const { eventCategoryLoadModal, eventActionLoadModal, eventLabelLoadModal } = this.data ?? {};
    this.report(eventCategoryLoadModal, eventActionLoadModal, eventLabelLoadModal);
    void this.modals.createAndPresentModalWithOptions(
      ModalLogoutAppComponent,
      { ...params },
      {
        enableBackdropDismiss: true,
        showBackdrop: true,
        cssClass: 'nba-modal-default custom-modal-rate',
      },
    );
  }

  private presentQuestion(data: ModalLogoutPomelData): void {
    this.openModal({
      id: 'modalLogoutPomel',
      literalTitleHeader: data.literalTitleHeader,
      htmlBody: data.message,
      button: data.button,
      image: data.image.url,
      // Nobody has to stay because the page that says what signing out means can't be had.
      clickButton: () => (this.isWebBrowser() ? this.logOut() : this.goToLink(data.link, () => this.logOut())),
      clickPromotion: () => this.goToLink(data.linkPromotionsPomel),
    });
  }

  /** This asks for the platform, not for the build: a browser on a phone is one too. */
  private isWebBrowser(): boolean {
    return this.platform.is('desktop') || this.platform.is('mobileweb');
  }

  private report(category = '', action = '', label = ''): void {
    this.analytics.sendEventTrack(category, action, label);
  }
}
