import { Injectable, inject } from '@angular/core';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { GoogleAnalyticsProvider } from '@app/device/analytics/google-analytics.provider';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { LoginErrorModel } from '../identity/login-root.model';
import { LoginDataModel } from '../login-data/login-data.model';

/** Tells the page's tag manager how sign-ins end. */
@Injectable({ providedIn: 'root' })
export class SignInReports {
  private readonly analytics = inject(GoogleAnalyticsProvider);
  private readonly customerView = inject(CustomerViewProvider);
  private readonly utils = inject(AppUtilsProvider);

  /** Goes out once the customer is known. */
  async sendLogin(loginData: LoginDataModel, automatic: boolean): Promise<void> {
    try {
      await this.customerView.getData(loginData);
      this.analytics.logEvent('login', {
        method: automatic ? 'Auto' : this.utils.getLiteralLoginType(loginData.loginType),
        crm_id: this.customerView.getCustomerId(),
        state: this.customerView.getClientStatus(),
      });
    } catch {
      this.sendError('Error');
    }
  }

  sendRefusal({ code, description }: LoginErrorModel): void {
    this.sendError(code ? `${code}-${description}` : 'Error');
  }

  private sendError(reason: string): void {
    this.analytics.logEvent('web_error', { content_type: `LOGIN:${reason}` });
  }
}
