import { Injectable, inject, signal } from '@angular/core';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { ActiveUserProvider } from '@app/customer/active-line/active-user.provider';
import { ChangeActiveServiceProvider } from '@app/customer/active-line/change-active-service.provider';
import { BillingAccountModel } from '@app/customer/billing-account/billing-account.model';
import { FormerAccount } from '@app/customer/baja-dashboard-selector/former-account';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { CmsProfile } from '@app/shell/session/line-profile';

/**
 * The billing account that bills, payments and billing settings are about. It keeps nothing of its own, so nothing
 * outlives a session. Wait for the customer view's `getData` first; views and computed values follow a change.
 */
@Injectable({ providedIn: 'root' })
export class BilledAccount {
  private readonly customerView = inject(CustomerViewProvider);
  private readonly activeUser = inject(ActiveUserProvider);
  private readonly lineChange = inject(ChangeActiveServiceProvider);
  private readonly navigation = inject(NavigationProvider);
  private readonly formerAccount = inject(FormerAccount);
  /** The navigation parameters are no signals: this one stands in for them. */
  private readonly formerCustomersChoices = signal(0);

  constructor() {
    onBusEvent(AppEvents.refreshDashboardBaja, () => this.formerCustomersChoices.update((count) => count + 1));
  }

  /** "" when there is none: send nothing then. */
  id(): string {
    this.formerCustomersChoices();
    if (this.isFormerCustomer()) return this.formerAccount.id();
    const [first = ''] = this.customerView.getBillingAccountsId();
    const line = this.activeUser.getCustomerService();
    const opened = this.navigation.readSharedNavParams<string>(SharedNavParamKey.billinAccount);
    return this.customerView.getBillingAccountId(line) || opened || (line.id ? '' : first);
  }

  /** Its record, or that of another account; one that tells only the id when the customer view has none. */
  account(id = this.id()): BillingAccountModel {
    const accounts = this.customerView.getBillingAccounts();
    return accounts.find((account) => account.id === id) ?? new BillingAccountModel({ id });
  }

  isFormerCustomer(): boolean {
    return this.activeUser.getCmsProfile() === CmsProfile.BAJA;
  }

  /** The lines that an account pays for, the mobile ones first. */
  linesOf(id: string): CvProductModel[] {
    return this.customerView.getAppServices().filter((line) => this.customerView.getBillingAccountId(line) === id);
  }

  /** Makes a line of that account the active one, unless one is. A former customer would lose the profile by it. */
  async choose(id: string): Promise<void> {
    const isActive = this.customerView.getBillingAccountId(this.activeUser.getCustomerService()) === id;
    const [line] = this.linesOf(id);
    if (line && !isActive && !this.isFormerCustomer()) await this.lineChange.changeActiveService(line);
  }
}
