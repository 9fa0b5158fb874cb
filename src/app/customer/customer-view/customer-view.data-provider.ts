import { Injectable, inject } from '@angular/core';
import { ResourceClient } from '@app/shell/http/resource-client';
import { CUSTOMER_VIEW_API, CUSTOMER_VIEW_SERVICE_ID } from '@app/shell/http/resource-paths';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { LoginIdType } from '@app/shell/session/login-id-type';
import { LoginDataModel } from '@app/signin/login-data/login-data.model';
import { SessionDataProvider } from '../session-data/session-data.provider';
import { CustomerViewRootModel } from './customer-view.model';

const TAG = 'CustomerViewDataProvider';
const documents = [LoginIdType.NIF_NIE, LoginIdType.PASSPORT, LoginIdType.CIF];

/** Asks for the customer view, once a session. */
@Injectable({ providedIn: 'root' })
export class CustomerViewDataProvider {
  private readonly resource = inject(ResourceClient);
  private readonly session = inject(SessionDataProvider);
  private readonly logs = inject(LogsProvider);
  private asked = 0;
  private askedAt = 0;
  /** The answers with which long absences have ended. Of two that end together either may count. */
  private readonly confirmed = new WeakSet<CustomerViewRootModel>();

  doCustomerViewRequest(loginData: LoginDataModel): Promise<void> {
    return this.session.customerView.load(() => this.request(loginData));
  }

  renew(loginData: LoginDataModel, isByItself = false): Promise<void> {
    return this.session.customerView.renew(() =>
      isByItself ? this.requestByItself(loginData) : this.request(loginData),
    );
  }

  /** Since it was last asked for, whatever came of that. */
  get age(): number {
    return Date.now() - this.askedAt;
  }

  /** Only an answer that has ended an absence tells: any other may have left the line out. */
  isGone(serviceId: string): boolean {
    const view = this.getRootSessionModel();
    return this.confirmed.has(view) && !view.customer.product.servicesMap.has(serviceId);
  }

  getRootSessionModel(): CustomerViewRootModel {
    return this.session.customerView.model;
  }

  clean(): void {
    this.session.cleanCustomerViewSessionData();
  }

  /**
   * Before a line goes by itself, or all that it is made of, a second answer must lack that too. One without any line is a
   * fault, and changes nothing.
   */
  private async requestByItself(loginData: LoginDataModel): Promise<CustomerViewRootModel> {
    const held = this.getRootSessionModel();
    const ids = [...held.customer.product.servicesMap.keys()];
    let view = await this.request(loginData, true);
    const isWhole = (id: string, { customer: { product } } = view) => product.filterComponentsByService(id).length > 0;
    const has = (id: string) => view.customer.product.servicesMap.has(id) && (isWhole(id) || !isWhole(id, held));
    const missing = ids.filter((id) => !has(id));
    if (missing.length) view = await this.request(loginData, true);
    if (ids.length && !view.customer.product.servicesMap.size) return held;
    if (ids.every((id) => has(id) || missing.includes(id))) this.confirmed.add(view);
    return view;
  }

  private async request({ loginType, userId }: LoginDataModel, isByItself = false): Promise<CustomerViewRootModel> {
    // Without a user the session is over, and the screen that asks belongs to it.
    if (!userId) return Promise.reject();
    this.askedAt = Date.now();
    try {
      const view = await this.resource.get({
        serviceId: CUSTOMER_VIEW_SERVICE_ID,
        // The second "?" is what the backend expects.
        path: `${CUSTOMER_VIEW_API}/customerView/$1/$2?source=$3?onlyActive=$4`,
        values: [documents.includes(loginType) ? 'residential' : 'telephoneNumber', userId, 'quil', 'true'],
        // The session keeps the answer. A key of its own keeps a new request from joining an outdated one.
        key: String(++this.asked),
        useCache: false,
        timeout: 12000,
        retries: 1,
        read: (body) => new CustomerViewRootModel(body),
        isSuccess: (answer) => answer.error.isOk,
        // It never ends: whoever waited for it would wait for ever.
        onCancel: () => this.clean(),
        isByItself,
      });
      this.logs.debugLog(TAG, 'Get customerView OK');
      return view;
    } catch (failure) {
      this.logs.errorLog(TAG, `Get customerView KO: ${reasonOf(failure)}`);
      throw failure;
    }
  }
}

function reasonOf(failure: unknown): string {
  if (!(failure instanceof CustomerViewRootModel)) return 'Http Request Error or Timeout';
  const { code, message, description } = failure.error;
  return `errorCode: ${code} message: ${message} description: ${description}`;
}
