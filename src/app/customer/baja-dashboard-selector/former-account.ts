import { Injectable, inject } from '@angular/core';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { CustomerViewProvider } from '../customer-view/customer-view.provider';

const { customerBillIdBajaTarget } = SharedNavParamKey;
const KEPT = 'formerAccount';

/**
 * The billing account that a former customer has chosen, the first until then. They have no line by which an address
 * could tell it, so this window keeps it for a reload.
 */
@Injectable({ providedIn: 'root' })
export class FormerAccount {
  private readonly customerView = inject(CustomerViewProvider);
  private readonly navigation = inject(NavigationProvider);

  /** "" without any account. */
  id(): string {
    const ids = this.customerView.getBillingAccountsId();
    const chosen =
      this.navigation.readSharedNavParams<string>(customerBillIdBajaTarget) || sessionStorage.getItem(KEPT);
    return ids.find((id) => id === chosen) ?? ids[0] ?? '';
  }

  choose(id: string): void {
    this.navigation.writeSharedNavParams(customerBillIdBajaTarget, id);
    sessionStorage.setItem(KEPT, id);
  }

  /** The customer signs out. */
  forget(): void {
    sessionStorage.removeItem(KEPT);
  }
}
