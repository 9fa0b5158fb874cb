import { InjectionToken } from '@angular/core';
import { navParam } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';

/** A card that has been sent and waits to be activated. */
export interface LinkSimItemViewModel {
  id: string;
  phoneNumber: string;
}

/** An eSIM that waits to be installed. */
export interface QrEsimOrderModel {
  phoneNumber: string;
  iccid: string;
}

/** Ids of the orders whose card has just been activated: the backend may go on listing them for a while. */
export const ACTIVATED_SIM_ORDERS = new InjectionToken('activated SIM orders', {
  providedIn: 'root',
  factory: () => new Set<string>(),
});

export const simOrderParam = navParam<LinkSimItemViewModel>(SharedNavParamKey.simOrder);
export const esimOrderParam = navParam<QrEsimOrderModel>(SharedNavParamKey.simOrderQR);
