import { Injectable, inject, signal } from '@angular/core';
import { environment } from '@env';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { CmsEventAnalyticModel } from '@app/cms/models/cms-event-analytic.model';
import { RateAppPrompt } from '@app/customer/side-menu/rate-app';
import { DeviceAndroidProvider } from '@app/device/device-info/device-android.provider';
import { DeviceInfoProvider } from '@app/device/device-info/device-info.provider';
import { DeviceIosProvider } from '@app/device/device-info/device-ios.provider';
import { checkVersionProvider } from '@app/device/version/check-version.provider';
import { Analytics } from '@app/shell/analytics/analytics';
import { openExternally } from '@app/shell/native/system-browser';
import { injectOpenLinkBeneath } from '@app/signin/session/link-beneath';
import { brandContacts } from './brand-contacts';
import { ModalRateAppProvider } from './modal-rate-app.provider';
import { RateAppAnswer } from './rate-app-answer';

const MAIL = '?subject=Sugerencias%20de%20la%20App&body=Nombre: %0D%0ATeléfono: %0D%0ASugerencias: %0D%0A';

/** The editors' tool keeps these two signs out of its texts. */
const decodeHtml = (html: string) => html.replaceAll('#2', '"').replaceAll('#0', '=');

/** Invites the customer to rate the app, and leads on from each answer. */
@Injectable({ providedIn: 'root' })
export class RateAppStorageProvider implements RateAppPrompt {
  private readonly config = inject(GlobalAppConfigProvider);
  private readonly modals = inject(ModalRateAppProvider);
  private readonly deviceInfo = inject(DeviceInfoProvider);
  private readonly android = inject(DeviceAndroidProvider);
  private readonly ios = inject(DeviceIosProvider);
  private readonly versions = inject(checkVersionProvider);
  private readonly openLinkBeneath = injectOpenLinkBeneath();
  private readonly analytics = inject(Analytics);
  private readonly answer = new RateAppAnswer(this.config.getConfigModel().dateForceRateApp);

  readonly showNotification = signal(true);

  constructor() {
    if (!environment.env.browserMode) this.answer.rememberVersion(this.deviceInfo.getAppVersionName());
  }

  checkNotification(): void {
    const installed = this.deviceInfo.getAppVersionName();
    if (this.versions.compareVersions(installed.split('.'), this.answer.version.split('.'))) {
      this.answer.startOver(installed);
      this.showNotification.set(true);
    }
    this.showNotification.update((current) => this.answer.isInvitationDue() ?? current);
  }

  presentNotificationRateApp(event: CmsEventAnalyticModel): void {
    event.sendEvent(this.analytics);
    const texts = this.config.getConfigModel();
    this.modals.openModalRate({
      title: texts.literalDoYouLikeAppTitle,
      htmlBody: decodeHtml(texts.literalOptionImageRateApp),
      imageOk: GlobalAppConfigProvider.iconLikeApp,
      imageKo: GlobalAppConfigProvider.iconDisLikeApp,
      responseLater: texts.literalOptionLater,
      responseNotAsk: texts.literalOptionDontAsk,
      rateAppOk: () => this.askForRating(),
      rateAppKo: () => this.askForComment(),
      responseLaterEvent: () => {
        this.answer.postpone();
        this.showNotification.set(false);
      },
      responseNotAskEvent: () => this.rememberAnswer(),
    });
  }

  private askForRating(): void {
    const texts = this.config.getConfigModel();
    this.modals.openModalRateOk({
      title: texts.literalRateAppTitle,
      htmlBody: decodeHtml(texts.literalOptionRateAppMessage),
      imageCenter: GlobalAppConfigProvider.imageConfirmOk,
      btnLiteralNot: texts.literalOptionCloseRateApp,
      btnLiteralRate: texts.literalOptionRateApp,
      responseRateAppMarketEvent: () => {
        this.rememberAnswer();
        openExternally(this.getSoUrl());
      },
    });
  }

  private askForComment(): void {
    const texts = this.config.getConfigModel();
    this.modals.openModalRateKo({
      title: texts.literalProposalAppTitle,
      htmlBody: decodeHtml(texts.literalOptionProposalMessage),
      htmlBody2: decodeHtml(texts.literalOptionProposalMessage2),
      sendComment: texts.literalOptionComentApp,
      btnCall: texts.showLinkChatbot ? texts.linkChatbot.title : texts.literalCallSupport,
      responseSendComment: () => this.announceMail(),
      responseCall: () => {
        this.rememberAnswer();
        this.goToSupport();
      },
    });
  }

  private announceMail(): void {
    const texts = this.config.getConfigModel();
    this.modals.openModalRateSendComment({
      title: texts.literalTitileInfoBeforeFeedback,
      htmlBody: decodeHtml(texts.literalInfoBeforeFeedback),
      imageCenter: GlobalAppConfigProvider.imageSendCommentKo,
      btnSend: texts.literalBtnSend,
      responseOpenMailSendCommentEvent: () => {
        this.rememberAnswer();
        openExternally(`mailto:${this.config.getConfigModel().emailRateApp}${MAIL}`);
      },
    });
  }

  private rememberAnswer(): void {
    this.answer.remember();
    this.showNotification.set(false);
  }

  private goToSupport(): void {
    const { showLinkChatbot, linkChatbot } = this.config.getConfigModel();
    if (showLinkChatbot) this.openLinkBeneath(linkChatbot);
    else openExternally(`tel:${brandContacts.customerService}`);
  }

  private getSoUrl(): string {
    const { urlIosStoreAppLink, urlHuaweiStoreAppLink, urlGoogleStoreAppLink } = this.config.getConfigModel();
    if (this.ios.isIosDevice()) return urlIosStoreAppLink.url || this.ios.getUrlStore();
    if (!this.android.isAndroidDevice()) return brandContacts.appDownload;
    return this.android.isHmsDevice()
      ? urlHuaweiStoreAppLink.url || this.android.getHuaweiStoreUrl()
      : urlGoogleStoreAppLink.url || this.android.getGoogleStoreUrl();
  }
}
