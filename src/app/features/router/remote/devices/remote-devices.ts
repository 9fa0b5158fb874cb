import { inject } from '@angular/core';
import { BlockData, blockDataAbout } from '@app/cms/block/block-data';
import { navParam } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { injectHomeLine } from '../../pieces/home-line';
import { RouterHostModel } from '../reading/router-reading.model';
import { RouterReadingProvider } from '../reading/router-reading.provider';
import { DeviceNamesStorageProvider } from './device-names-storage.provider';

/** A device with the line whose router knows it: what is changed goes there. */
export interface RemoteDevice {
  readonly phoneNumber: string;
  readonly macAddress: string;
  /** The customer's name for it, or else its own. */
  readonly name: string;
  /** Whether the router lets it in. */
  readonly enabled: boolean;
}

export const deviceParam = navParam<RemoteDevice>(SharedNavParamKey.wifiDeviceComponent);

/** One of the router's lists of devices, read anew at each entry of the page. Nothing without a line. */
export function injectRemoteDevices(list: 'connected' | 'blocked'): BlockData<RemoteDevice[]> | undefined {
  const line = injectHomeLine();
  const readings = inject(RouterReadingProvider);
  const names = inject(DeviceNamesStorageProvider);
  const conected = list === 'connected';

  async function describe({ macAddress, hostName }: RouterHostModel, phoneNumber: string): Promise<RemoteDevice> {
    const name = (await names.getData(macAddress)) ?? hostName;
    return { phoneNumber, macAddress, name, enabled: conected };
  }

  async function load(phoneNumber: string): Promise<RemoteDevice[]> {
    const reading = await readings.read(phoneNumber);
    const hosts = conected ? reading.getAllHostActive() : reading.getDevicesBlocked();
    const isTold = reading.test.isWhole && (conected || reading.isMacFilterKnown);
    if (!hosts.length && !isTold) throw new Error('the router has not told of its devices');
    return Promise.all(hosts.map((host) => describe(host, phoneNumber)));
  }

  return blockDataAbout(line, ({ phoneNumber }) => load(phoneNumber), {
    onEntry: true,
    isEmpty: (devices) => !devices.length,
  });
}
