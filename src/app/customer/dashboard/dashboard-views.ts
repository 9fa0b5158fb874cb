import { Injectable, inject } from '@angular/core';
import { GoogleAnalyticsProvider } from '@app/device/analytics/google-analytics.provider';
import { DeeplinkProvider } from '@app/shell/deep-links/deeplink.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { LoginProvider } from '@app/signin/login.provider';
import { CustomerViewProvider } from '../customer-view/customer-view.provider';

/** Reports each line's dashboard that the customer looks at; one page shows them all. */
@Injectable({ providedIn: 'root' })
export class DashboardViews {
  private readonly analytics = inject(GoogleAnalyticsProvider);
  private readonly deeplinks = inject(DeeplinkProvider);
  private readonly customerView = inject(CustomerViewProvider);
  private readonly login = inject(LoginProvider);

  send(profile: CmsProfile): void {
    const path = `${this.deeplinks.getCurrentRelativePath()}/${profile}/`;
    const customerId = this.customerView.getCustomerId();
    this.analytics.sendPageViewTrack('Dashboard', path, '', customerId, '', '', null, this.login.isUserLogged());
  }
}
