import { Injectable, inject } from '@angular/core';
import { readList } from '@app/shell/json/read-json';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { NativeBridge } from '@app/shell/native/native-bridge';
import { ContactModel } from './contact.model';

const PLUGIN = 'GetContactsPlugin';

/** The phone's address book. In a browser every call fails at once. */
@Injectable({ providedIn: 'root' })
export class DeviceContactsProvider {
  private readonly bridge = inject(NativeBridge);
  private readonly logs = inject(LogsProvider);

  /** Resolves when the app may read the address book. */
  async hasContactsPluginsPermission(): Promise<void> {
    await this.bridge.call(PLUGIN, 'hasPermission');
  }

  /** Asks the user; resolves when they agree. */
  async requestDeviceContactsPermissionPromise(): Promise<void> {
    await this.bridge.call(PLUGIN, 'requestPermission');
  }

  /** Resolves with the list itself: numbers that the address book knows have taken its name and picture. */
  async customizeWithContactPlugin(contacts: ContactModel[]): Promise<ContactModel[]> {
    const answer = await this.bridge.call(PLUGIN, 'match', contacts).catch(() => {
      this.logs.debugLog('DeviceContactsProvider', 'match KO');
      return Promise.reject();
    });
    const matches = new Map(readList(answer, ContactModel.read).map((match) => [match.msisdn, match]));
    for (const contact of contacts) {
      const match = matches.get(contact.msisdn);
      if (match) Object.assign(contact, { name: match.name, img: match.img });
    }
    return contacts;
  }
}
