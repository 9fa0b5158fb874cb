import { Injectable, inject } from '@angular/core';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';

interface DeviceNameModel {
  idDevice: string;
  customName: string;
}

const PREFIX = 'device_names_';

/** The names that the customer has given to the devices of the remote lists. The router never hears of them. */
@Injectable({ providedIn: 'root' })
export class DeviceNamesStorageProvider {
  private readonly store = inject(LocalStoreUtilsProvider);

  /** Nothing for a device without a name of its own, and when the store fails. */
  async getData(macAddress: string): Promise<string | undefined> {
    if (!macAddress) return undefined;
    const record = await this.store.get<DeviceNameModel>(PREFIX + macAddress).catch(() => undefined);
    return record?.idDevice === macAddress ? record.customName : undefined;
  }

  async setData(macAddress: string, customName: string): Promise<void> {
    await this.store.set<DeviceNameModel>(PREFIX + macAddress, { idDevice: macAddress, customName });
  }
}
