/*
 * Links the customer's lines to the billing accounts that pay for them. The link runs through the
 * packet that holds a line: its billing account's id is looked up among the customer's accounts.
 */
import { CmsProfile } from '@app/shell/session/line-profile';
import { BillingAccountModel } from '../billing-account/billing-account.model';
import { CvProductModel } from './cv-product.model';
import { CvCustomerModel } from './customer-view.model';

/** The lines that one account pays for. */
export interface BillingAccountServicesModel {
  readonly billingAccountId: string;
  readonly servicesRelatedToBillingAccount: CvProductModel[];
}

const listedKinds = [CmsProfile.MOBILE, CmsProfile.LANDLINE, CmsProfile.TV, CmsProfile.TV_BRIV, CmsProfile.BROADBAND];

export const billingAccountIdOf = ({ product }: CvCustomerModel, service: CvProductModel): string =>
  product.getPacketByService(service).billingAccount.id;

export function billingAccountOf(customer: CvCustomerModel, service: CvProductModel): BillingAccountModel {
  const id = billingAccountIdOf(customer, service);
  // Without an id there is no search, so an account whose own id is empty can't match by accident.
  // The caller then gets an empty account, never undefined.
  const account = id ? customer.billingAccount.find((candidate) => candidate.id === id) : undefined;
  return account ?? new BillingAccountModel();
}

/** One entry for each account, those without lines too. */
export function servicesByBillingAccount(customer: CvCustomerModel): BillingAccountServicesModel[] {
  const groups = customer.billingAccount.map(({ id }) => ({
    billingAccountId: id,
    servicesRelatedToBillingAccount: [] as CvProductModel[],
  }));
  // The map holds the very arrays of the groups, so a push through it fills the result. Of
  // accounts with the same id, the last gets the lines.
  const byId = new Map(groups.map((group) => [group.billingAccountId, group.servicesRelatedToBillingAccount]));
  // Lines without an account have an empty id and would otherwise gather under an account without
  // one.
  byId.delete('');
  for (const service of customer.product.getAllLineServices(listedKinds)) {
    byId.get(billingAccountIdOf(customer, service))?.push(service);
  }
  return groups;
}
