/*
 * Supplies the customer's document and whether the login is that of a company, for the requests
 * that read and write consents.
 */
import { inject } from '@angular/core';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { withoutFirstDash } from '@app/shell/format/documents';
import { LoginIdType } from '@app/shell/session/login-id-type';
import { LoginProvider } from '@app/signin/login.provider';

/** Whose consents they are, as the privacy services want to hear it. */
export function injectConsentHolder(): () => { document: string; isCompany: boolean } {
  const customer = inject(CustomerViewProvider);
  const login = inject(LoginProvider);
  // Injection happens once, but the values are read at each call, so a request gets the customer's
  // data as it is then.
  return () => ({
    document: withoutFirstDash(customer.getCustomerPersonalData().documentId),
    isCompany: login.getLoginType() === LoginIdType.CIF,
  });
}
