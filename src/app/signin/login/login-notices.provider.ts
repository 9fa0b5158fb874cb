import { Injectable, inject } from '@angular/core';
import { closeCross } from '@app/shell/overlays/alert-content';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LoginBoxCmsModel } from './login-box.cms-model';

/** What the sign-in page says in alerts. */
@Injectable({ providedIn: 'root' })
export class LoginNotices {
  private readonly alerts = inject(AlertProvider);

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
