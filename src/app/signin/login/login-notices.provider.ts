import { Injectable, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { environment } from '@env';
import { PublishedPlugins } from '@app/device/published-plugins';
import { closeCross } from '@app/shell/overlays/alert-content';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { AppTexts } from '@app/shell/overlays/app-texts';
import { LoginBoxCmsModel } from './login-box.cms-model';

/** What the sign-in page says in alerts. */
@Injectable({ providedIn: 'root' })
export class LoginNotices {
  private readonly alerts = inject(AlertProvider);
  private readonly texts = inject(AppTexts);
  private readonly platform = inject(Platform);
  private readonly plugins = inject(PublishedPlugins);

  showMaintenance(): void {
    const [title, message] = ['literalMaintenanceTitle', 'literalMaintenanceSubtitle'].map((key) =>
      this.texts.get(key),
    );
    this.alerts.presentInfoBrivonaStyle(title, message, undefined, this.texts.get('networkErrorOk'));
  }

  showNetworkError(): void {
    const [title, message, ok, exit] = [
      'networkErrorTitle',
      'networkErrorDescription',
      'networkErrorOk',
      'networkErrorExit',
    ].map((key) => this.texts.get(key));
    if (this.platform.is('ios')) this.alerts.presentInfoBrivonaStyle(title, message, undefined, ok);
    else this.alerts.presentConfirm(title, message, undefined, ok, () => this.exit(), exit);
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

  private exit(): void {
    if (!environment.env.browserMode) void this.plugins.app().then(({ App }) => App.exitApp());
  }
}
