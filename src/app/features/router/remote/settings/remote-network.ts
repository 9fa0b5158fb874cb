import { WritableSignal } from '@angular/core';
import { navParam } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { RouterReading, WifiConfigurationModel } from '../reading/router-reading.model';

/** A network with the line that it was read on: what is changed goes there, whichever line is active by then. */
export interface RemoteNetwork extends WifiConfigurationModel {
  readonly phoneNumber: string;
}

export const networksOf = (reading: RouterReading, phoneNumber: string): RemoteNetwork[] =>
  reading.getAllWifiConfiguration().map((network) => ({ ...network, phoneNumber }));

export const networkParam = navParam<RemoteNetwork>(SharedNavParamKey.wifiConfigurationComponent);

/** The page beneath shows what is written into it. */
export const editedNetworkParam = navParam<WritableSignal<RemoteNetwork>>(SharedNavParamKey.wifiChangeNameComponent);
