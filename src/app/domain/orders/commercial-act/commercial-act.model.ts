import { CaCartItemGroupModel, CaNameValueModel } from './cart.model';

/** An act takes effect when it is "Open": at once, or after the other two where a contract is shown first. */
type CommercialActStatus = 'Validated' | 'Pending Documentation' | 'Open';

interface CaAcProductOrderModel {
  contactMedium: { id: string; type: string }[];
  cartItem: CaCartItemGroupModel[];
  customer: { id: string; status: string };
}

interface CaIndividualModel {
  id: string;
  wzqIDtype: string;
  firstName?: string;
  lastName?: string;
  characteristic: CaNameValueModel[];
}

interface CaAcCustomerManagementModel {
  id: number;
  status: string;
  telephoneNumber: { type: string; number: string }[];
  emailContact: { preferred: true; eMailAddress: string }[];
  individual: CaIndividualModel;
  characteristic?: CaNameValueModel[];
}

/** The sales record of a change of contract, under the backend's own names. */
export interface CommercialActModel {
  processSystem: string;
  login?: string;
  status: CommercialActStatus;
  public_id_type: string;
  public_id: string;
  channel: string;
  external_system: string;
  ac_product_order: CaAcProductOrderModel;
  ac_customer_management: CaAcCustomerManagementModel;
  hash?: string;
  crmProcessId?: string;
}

/** What the backend adds to an act. The hash opens the contract's document: keep it out of logs. */
export interface CommercialActReceipt {
  id: string;
  hash: string;
  crmProcessId: string;
}

/** An act whose contract waits to be read. `putDataUpdate(act, id)` concludes it. */
export interface PendingContract {
  act: CommercialActModel & { hash: string; crmProcessId: string };
  id: string;
}
