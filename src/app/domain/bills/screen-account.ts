import { inject } from '@angular/core';
import { BillingAccountModel } from '@app/customer/billing-account/billing-account.model';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { BilledAccount } from './billed-account';

/**
 * Loads the account that a screen pays or changes, as it is now. It stays the same account though a message makes
 * another line active meanwhile. Rejects when nobody knows its id, so that nothing is sent without it.
 */
export function injectScreenAccount(givenId = ''): () => Promise<BillingAccountModel> {
  const customerView = inject(CustomerViewProvider);
  const billed = inject(BilledAccount);
  let id = givenId;
  return async () => {
    await customerView.getData();
    id ||= billed.id();
    if (!id) throw new Error('no billing account');
    return billed.account(id);
  };
}
