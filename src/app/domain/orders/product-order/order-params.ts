import { navParam } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';

/** What the card of an order hands to a page that changes it. */
export interface OrderDataParamsModel {
  orderId: string;
  /** Item ids of the devices to change, and the product id of each at the same position. */
  devicesIds: string[];
  devicesProductIds: string[];
}

/** For the pages of the address and of the contact person; without devices. */
export const orderParam = navParam<OrderDataParamsModel>(SharedNavParamKey.modifyOrderContactData);
export const deviceParam = navParam<OrderDataParamsModel>(SharedNavParamKey.devicesStatusComponent);
/** The order's id. */
export const cancelPortabilityParam = navParam<string>(SharedNavParamKey.cancelPortability);
