import { Injectable, inject, linkedSignal } from '@angular/core';
import { ROUTER_DEVICES_KEY } from '@app/device/protected-store/home-router-store';
import { JsonRecord, readRecord, readText } from '@app/shell/json/read-json';
import { SessionState } from '@app/shell/session/session-state';
import { ConnectedDevice } from './plugin/router-answers';

export const deviceTypes = ['mobile', 'tablet', 'computer', 'tv', 'game', 'other'] as const;

/** What the customer has said of a device; "" for what they haven't. */
interface LocalDevice {
  hostName: string;
  type: string;
}

export const iconOfType = (type: string): string =>
  `assets/icon/ico_device_${deviceTypes.find((known) => known === type) ?? 'default'}.svg`;

const connectionIcons = new Map([
  ['Wifi', 'assets/icon/ico_device_wifi.svg'],
  ['Ethernet', 'assets/icon/ico_device_lan.svg'],
]);

function readStored(): JsonRecord {
  try {
    return readRecord(JSON.parse(localStorage.getItem(ROUTER_DEVICES_KEY) ?? ''));
  } catch {
    return {};
  }
}

/** The names and kinds that the customer gives to the router's devices. They stay on the phone. */
@Injectable({ providedIn: 'root' })
export class LocalDevices {
  /** Read anew for each customer: signing out empties the store. */
  private readonly records = linkedSignal({ source: inject(SessionState).document, computation: readStored });

  getLocalDevice({ physAddress }: ConnectedDevice): LocalDevice {
    const record = readRecord(this.records()[physAddress]);
    return { hostName: readText(record['hostName']), type: readText(record['type']) };
  }

  /** Throws when the phone has no room for it. */
  setLocalDevice({ physAddress }: ConnectedDevice, record: LocalDevice): void {
    const records = { ...this.records(), [physAddress]: record };
    localStorage.setItem(ROUTER_DEVICES_KEY, JSON.stringify(records));
    this.records.set(records);
  }

  /** How the device is shown. */
  describe(device: ConnectedDevice): { name: string; icon: string; connectionIcon: string } {
    const { hostName, type } = this.getLocalDevice(device);
    return {
      name: hostName || device.hostName || device.physAddress,
      icon: iconOfType(type),
      connectionIcon: connectionIcons.get(device.interfaceType) ?? '',
    };
  }
}
