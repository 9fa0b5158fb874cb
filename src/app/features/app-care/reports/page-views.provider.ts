import { Injectable, inject } from '@angular/core';
import dayjs from 'dayjs';
import { PageViews } from '@app/cms/page/page-views';
import { AgreementConsentRootModel } from '@app/domain/agreements/agreement.model';
import { AgreementProvider } from '@app/domain/agreements/agreement.provider';
import { ActiveUserProvider } from '@app/customer/active-line/active-user.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { CustomerViewKov7rProvider } from '@app/customer/instalments/customer-view-kov7r.provider';
import { GoogleAnalyticsProvider } from '@app/device/analytics/google-analytics.provider';
import { DeeplinkProvider } from '@app/shell/deep-links/deeplink.provider';
import { isTvProfile } from '@app/shell/session/line-profile';
import { LoginProvider } from '@app/signin/login.provider';
import { LastBillProvider } from './last-bill.provider';
import { pageHasItsData, pageIsUp } from './moments';

interface Figures {
  devices: string;
  permanence: string;
  bill: number | null;
}

const noFigures: Figures = { devices: '', permanence: '', bill: null };

/** Reports each page that a customer enters, with three figures about the active line. */
@Injectable({ providedIn: 'root' })
export class PageViewsProvider implements PageViews {
  private readonly login = inject(LoginProvider);
  private readonly activeUser = inject(ActiveUserProvider);
  private readonly customerView = inject(CustomerViewProvider);
  private readonly instalments = inject(CustomerViewKov7rProvider);
  private readonly agreements = inject(AgreementProvider);
  private readonly lastBill = inject(LastBillProvider);
  private readonly analytics = inject(GoogleAnalyticsProvider);
  private readonly deeplinks = inject(DeeplinkProvider);

  async sendPageView(pageTitle: string): Promise<void> {
    const isLogged = this.login.isUserLogged();
    if (isLogged && !this.activeUser.getPhoneNumber()) return;
    await pageIsUp();
    const path = this.deeplinks.getCurrentRelativePath();
    await pageHasItsData();
    if (isLogged !== this.login.isUserLogged()) return;
    const customerId = isLogged ? this.customerView.getCustomerId() : '';
    const { devices, permanence, bill } = isLogged ? await this.getFigures().catch(() => noFigures) : noFigures;
    this.analytics.sendPageViewTrack(pageTitle, path, '', customerId, devices, permanence, bill, isLogged);
  }

  private async getFigures(): Promise<Figures> {
    const phoneNumber = this.activeUser.getPhoneNumber();
    const profile = this.activeUser.getCmsProfile();
    const lineNumber = this.getLineNumber();
    const [view, bill, agreements] = await Promise.all([
      this.instalments.getData(phoneNumber, ({ customer }) => customer.products.getAllProducts()),
      this.lastBill.getAmount(),
      isTvProfile(profile) ? new AgreementConsentRootModel() : this.agreements.getData(phoneNumber, profile),
    ]);
    return {
      devices: String(this.instalments.getProductByActiveNumber(view, phoneNumber).length),
      permanence: `months:${this.getMonthsLeft(agreements)}_lineNumber:${lineNumber}`,
      bill,
    };
  }

  /** Whole months until the last agreement ends. */
  private getMonthsLeft({ Agreement }: AgreementConsentRootModel): number {
    return Math.max(0, dayjs(Agreement.getDeadlineDateFromAgreement()).diff(dayjs(), 'month'));
  }

  private getLineNumber(): number {
    const { id } = this.activeUser.getCustomerService();
    return this.customerView.getAppServices().findIndex((service) => service.id === id);
  }
}
