import { inject } from '@angular/core';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { LoginProvider } from '@app/signin/login.provider';

/** What an invitation carries, and what the friend types to activate it. */
export interface Member {
  readonly documentId: string;
  /** The first landline, else the first mobile. */
  readonly phoneNumber: string;
}

/** The signed-in customer as the friend plan knows them. */
export function injectMember(): () => Promise<Member> {
  const customer = inject(CustomerViewProvider);
  const utils = inject(AppUtilsProvider);
  return async () => {
    await customer.getData();
    return { documentId: customer.getDocId(), phoneNumber: utils.getFixedOrMobile(customer.getAppServices()) };
  };
}

/** Editors may keep a box for a few customers, by their login ids. */
export function injectIsListed(loginIds: readonly string[]): boolean {
  return inject(AppUtilsProvider).checkListUser(loginIds, inject(LoginProvider).getLoginDataModel().userId);
}
