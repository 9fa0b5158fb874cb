import { Injectable, inject } from '@angular/core';
import { LoginIdType } from '@app/shell/session/login-id-type';
import { within } from '@app/shell/within';
import { LoginSession } from '@app/signin/session/login-session';
import { BillingAccountModel } from '../billing-account/billing-account.model';
import { PostalContactModel } from '../postal-contact/postal-contact.model';
import { CvBillingPeriodModel, getCurrentBillingCyclePeriod, getPreviousBillingCyclePeriod } from './billing-period';
import {
  BillingAccountServicesModel,
  billingAccountIdOf,
  billingAccountOf,
  servicesByBillingAccount,
} from './billing-queries';
import { CvCharacteristicModel } from './characteristics.model';
import { CustomerPersonalDataModel, holderOf, mainEmailOf, personalDataOf } from './customer-personal-data';
import { CustomerViewDataProvider } from './customer-view.data-provider';
import { CvCustomerModel } from './customer-view.model';
import { CvProductModel } from './cv-product.model';
import { CvProductsModel } from './cv-products.model';
import { LineQueries } from './line-queries';

/** The same in whatever order an answer names the products. Dates are left out: a missing one counts as now. */
const contentsOf = ({ product, ...others }: CvCustomerModel): string => {
  const { servicesMap, componentsMap, plansMap, packetsMap } = product;
  const products = [...servicesMap, ...componentsMap, ...plansMap, ...packetsMap].sort();
  return JSON.stringify([others, products], (key, value: unknown) => (key.includes('Date') ? undefined : value));
};

/**
 * What the app asks about the signed-in customer. Wait for `getData` first; the questions themselves are
 * answered at once, from what is loaded, and never fail: a product that is missing has an empty id. Who the
 * customer is follows from the sign-in, unless a caller knows it better.
 */
@Injectable({ providedIn: 'root' })
export class CustomerViewProvider extends LineQueries {
  private readonly data = inject(CustomerViewDataProvider);
  private readonly session = inject(LoginSession);

  /** Resolves once the customer's data is there. It is asked for once a session. */
  getData(loginData = this.session.loginData): Promise<void> {
    return this.data.doCustomerViewRequest(loginData);
  }

  /** Asks again. Until the answer is there, and where none comes, the old data stays in force. */
  renew({ isByItself = false } = {}): Promise<void> {
    return this.data.renew(this.session.loginData, isByItself);
  }

  /** In milliseconds. */
  get age(): number {
    return this.data.age;
  }

  /** Whether the answer in force is hardly a minute old. Another may have been asked for since. */
  get isFresh(): boolean {
    return Date.now() - this.data.getRootSessionModel().readAt < 60_000;
  }

  /** Asks again, and tells whether anything is different. */
  async findChanges(): Promise<boolean> {
    const before = this.customer;
    await this.renew({ isByItself: true });
    return contentsOf(this.customer) !== contentsOf(before);
  }

  /** For what others may have changed since the sign-in. Nobody waits long for it: then the old data has to do. */
  async lookAgain(): Promise<void> {
    await within(5000, this.renew({ isByItself: true })).catch(() => undefined);
  }

  /** The next `getData` asks again; until then the old data stays readable. */
  clean(): void {
    this.data.clean();
  }

  /** Whether the line went while the customer was away. */
  isGone(service: CvProductModel): boolean {
    return this.data.isGone(service.id);
  }

  // Who the customer is

  getCustomerId(): string {
    return this.customer.id;
  }

  getClientStatus(): string {
    return this.customer.status;
  }

  getClientType(): string {
    return this.customer.wzqConvergentType;
  }

  getCharacteristicByName(name: string): CvCharacteristicModel | undefined {
    return this.customer.customerCharacteristic.getCharacteristicByName(name);
  }

  /** The number of the customer's document, with the dashes that the backend writes. */
  getDocId(loginType = this.loginType): string {
    return holderOf(this.customer, loginType).id;
  }

  getDocIdWithoutDash(loginType = this.loginType): string {
    return this.getDocId(loginType).replaceAll('-', '');
  }

  getWzqIDtype(loginType = this.loginType): string {
    return holderOf(this.customer, loginType).wzqIDtype;
  }

  getCustomerPersonalData(loginType = this.loginType): CustomerPersonalDataModel {
    return personalDataOf(this.customer, loginType);
  }

  getMainCustomerEmail(): string {
    return mainEmailOf(this.customer);
  }

  generateFullBillingAccountAddress(contact: PostalContactModel): string {
    return contact.getStringAddress();
  }

  // How the customer pays

  getBillingAccounts(): BillingAccountModel[] {
    return [...this.customer.billingAccount];
  }

  getBillingAccountsId(): string[] {
    return this.customer.billingAccount.map((account) => account.id);
  }

  getBillingAccountId(service: CvProductModel): string {
    return billingAccountIdOf(this.customer, service);
  }

  getBillingAccount(service: CvProductModel): BillingAccountModel {
    return billingAccountOf(this.customer, service);
  }

  /** Whether the account is paid by direct debit. */
  hasDomiciliationBank(billingAccountId: string): boolean {
    return this.customer.billingAccount.some(
      ({ id, paymentMean }) => id === billingAccountId && paymentMean.filterContractByTypeMethodPayment(),
    );
  }

  getCustomerServicesRelatedWithBillingAccountId(): BillingAccountServicesModel[] {
    return servicesByBillingAccount(this.customer);
  }

  getCustomerBillingCycle(service: CvProductModel): string {
    return this.getBillingAccount(service).customerBillingCycleSpecification.name;
  }

  getCurrentBillingPeriod(service: CvProductModel): CvBillingPeriodModel {
    return getCurrentBillingCyclePeriod(this.cycleOf(service));
  }

  getPreviousBillingPeriod(service: CvProductModel): CvBillingPeriodModel {
    return getPreviousBillingCyclePeriod(this.cycleOf(service));
  }

  /** A browser starts without an active line: the periods are then those of the first account. */
  private cycleOf(service: CvProductModel): string {
    const [first = new BillingAccountModel()] = this.customer.billingAccount;
    return this.getCustomerBillingCycle(service) || first.customerBillingCycleSpecification.name;
  }

  private get loginType(): LoginIdType {
    return this.session.loginData.loginType;
  }

  private get customer(): CvCustomerModel {
    return this.data.getRootSessionModel().customer;
  }

  protected override get products(): CvProductsModel {
    return this.customer.product;
  }
}
