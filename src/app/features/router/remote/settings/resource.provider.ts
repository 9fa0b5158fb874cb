import { Injectable, inject } from '@angular/core';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { ApiErrorResponseModel } from '@app/shell/http/api-error.model';
import { ResourceClient } from '@app/shell/http/resource-client';
import { ACTIVATION_CONFIGURATION_API, ACTIVATION_CONFIGURATION_SERVICE_ID } from '@app/shell/http/resource-paths';
import { readRecord } from '@app/shell/json/read-json';
import { withoutEmpty } from '@app/shell/json/without-empty';
import { LastReset } from '../diagnosis/last-reset';
import { nothingIfLost } from '../diagnosis/run-test';
import { RouterReadingProvider } from '../reading/router-reading.provider';
import { RemoteNetwork } from './remote-network';

enum ResourceRequestName {
  RENAMESSID = 'setWifiParams_RenameSSID',
  SETSSID = 'setWifiParams_SetSSID',
  SETSSIDPASSWORD = 'setWifiParams_SetSSIDPASSWORD',
  MACFILTER = 'SetWifiParams_MACFILTER',
  REBOOT = 'reboot',
}

const TIMEOUT = 30000;
const NO_CODE = -1;

const createRequestSetBloqued = (index: string, macList: string) => ({ INDICE: index, MACLIST: macList, TEST: '0' });

/** Changes a line's router through the backend, which takes each change as a named record. */
@Injectable({ providedIn: 'root' })
export class ResourceProvider {
  private readonly resource = inject(ResourceClient);
  private readonly readings = inject(RouterReadingProvider);
  private readonly bus = inject(EventBus);
  private readonly lastReset = inject(LastReset);

  rename(network: RemoteNetwork, name: string): Promise<void> {
    return this.changeNetwork(network, ResourceRequestName.RENAMESSID, 'RENAMESSID', { SSID: name });
  }

  /** The network takes the name that is sent along: it must be its own. */
  switchNetwork(network: RemoteNetwork, on: boolean): Promise<void> {
    const values = { SSID: network.ssid, ENABLE: on ? '1' : '0' };
    return this.changeNetwork(network, ResourceRequestName.SETSSID, 'SETSSID', values);
  }

  setPassword(network: RemoteNetwork, password: string): Promise<void> {
    return this.changeNetwork(network, ResourceRequestName.SETSSIDPASSWORD, 'SETPASSWORD', { PASSWORD: password });
  }

  /** Keeps out the devices of the list, whose addresses have a "#" between them, and lets in all others. */
  setBloqued({ phoneNumber, index }: RemoteNetwork, macList: string): Promise<void> {
    const values = createRequestSetBloqued(index, macList);
    return this.putData(phoneNumber, ResourceRequestName.MACFILTER, 'MACFILTER', values);
  }

  async reboot(phoneNumber: string): Promise<void> {
    const reboot = this.putData(phoneNumber, ResourceRequestName.REBOOT, 'REBOOT');
    await reboot.catch(nothingIfLost);
    await this.lastReset.note(phoneNumber);
    return reboot;
  }

  private async changeNetwork(
    { phoneNumber, index }: RemoteNetwork,
    name: ResourceRequestName,
    action: string,
    values: Record<string, string>,
  ): Promise<void> {
    // Without an answer the change may have been made too.
    await this.putData(phoneNumber, name, action, { INDICE: index, ...values }).finally(() =>
      this.bus.publish(AppEvents.refreshWifiList),
    );
  }

  private async putData(
    phoneNumber: string,
    name: ResourceRequestName,
    action: string,
    values: Record<string, string> = {},
  ): Promise<void> {
    const characteristics = Object.entries({ ACCION_RED: action, TELEFONO: phoneNumber, ...values });
    try {
      await this.resource.put({
        serviceId: ACTIVATION_CONFIGURATION_SERVICE_ID,
        key: name,
        path: `${ACTIVATION_CONFIGURATION_API}/resource/12`,
        body: { name, resourceCharacteristic: characteristics.map(([name, value]) => withoutEmpty({ name, value })) },
        timeout: TIMEOUT,
        mock: { suffix: 'Post', remote: true },
        // An error part that names no code is no success.
        read: (body) => new ApiErrorResponseModel(NO_CODE).deserialize(readRecord(body)['error']),
        isSuccess: ({ code }) => code === 0,
      });
    } finally {
      this.readings.forget(phoneNumber);
    }
  }
}
