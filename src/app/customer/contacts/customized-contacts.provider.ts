import { Injectable, inject } from '@angular/core';
import { Json } from '@app/shell/json/read-json';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { ContactModel } from './contact.model';
import { DeviceContactsProvider } from './device-contacts.provider';

const KEY = 'contacts_';

/** Names and pictures for phone numbers: the last ones found, to show at once, and fresh ones. */
@Injectable({ providedIn: 'root' })
export class CustomizedContactsProvider {
  private readonly device = inject(DeviceContactsProvider);
  private readonly store = inject(LocalStoreUtilsProvider);
  private readonly logs = inject(LogsProvider);

  /** Asks the address book. Resolves with the same list, filled in. */
  getCustomerContactsCustomized(contacts: ContactModel[]): Promise<ContactModel[]> {
    return this.device.customizeWithContactPlugin(contacts);
  }

  /** Rejects when nothing is stored, and while the app may not read the address book. */
  async getContactsCustomizedFromStorage(): Promise<ContactModel[]> {
    const stored = await this.store.get<Json>(KEY);
    if (!Array.isArray(stored)) return Promise.reject();
    await this.device.hasContactsPluginsPermission();
    return stored.map(ContactModel.read);
  }

  /** Replaces what was stored, unless there is nothing new to store. */
  saveNewContactsCustomizedToStorage(contacts: readonly ContactModel[]): void {
    if (!contacts.length) return;
    this.store
      .set(
        KEY,
        contacts.map((contact) => ({ ...contact })),
      )
      .catch(() => this.logs.debugLog('CustomizedContactsProvider', 'setContactsData KO'));
  }
}
