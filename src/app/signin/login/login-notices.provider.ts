import { Injectable, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { injectExitApp } from '@app/device/exit-app';
import { closeCross } from '@app/shell/overlays/alert-content';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LoginBoxCmsModel } from './login-box.cms-model';

/** What the sign-in page says in alerts. */
@Injectable({ providedIn: 'root' })
export class LoginNotices {
  private readonly alerts = inject(AlertProvider);
  private readonly config = inject(GlobalAppConfigProvider);
  private readonly platform = inject(Platform);
  private readonly exitApp = injectExitApp();

  showNetworkError(): void {
    const {
      networkErrorTitle: title,
      networkErrorDescription: message,
      networkErrorOk: ok,
      networkErrorExit: exit,
    } = this.config.getConfigModel();
    if (this.platform.is('ios')) this.alerts.presentInfoBrivonaStyle(title, message, undefined, ok);
    else this.alerts.presentConfirm(title, message, undefined, ok, () => this.exitApp(), exit);
  }

  showBlocked({ literalErrorTitleBlocklist, literalErrorMessageBlocklist, literalButtonBlocklist }: LoginBoxCmsModel) {
    const close = () => undefined;
    this.alerts.presentNotification(
      literalErrorTitleBlocklist,
      close,
      literalErrorMessageBlocklist,
      close,
      literalButtonBlocklist,
      true,
      'clean-alert-notification-error custom-cancel-chanel',
    );
  }

  showPrivacy({ literalPrivacyPolicy, literalPrivacyPolicyTooltip }: LoginBoxCmsModel): void {
    this.alerts.presentAlert({
      title: literalPrivacyPolicy,
      message: literalPrivacyPolicyTooltip,
      cssClass: 'alert-default-background',
      buttons: [closeCross()],
    });
  }
}
