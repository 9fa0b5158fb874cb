import { navParam } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';

/** A card that has been sent and waits to be activated. */
export interface LinkSimItemViewModel {
  phoneNumber: string;
}

/** An eSIM that waits to be installed. */
export interface QrEsimOrderModel {
  phoneNumber: string;
  iccid: string;
}

export const simOrderParam = navParam<LinkSimItemViewModel>(SharedNavParamKey.simOrder);
export const esimOrderParam = navParam<QrEsimOrderModel>(SharedNavParamKey.simOrderQR);
