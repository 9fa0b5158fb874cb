import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { Json, readList } from '@app/shell/json/read-json';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { NativeBridge } from '@app/shell/native/native-bridge';
import { ContactModel } from './contact.model';

const PLUGIN = 'GetContactsPlugin';

/** The address book keeps its pictures on the phone. One on a stranger's server would tell who looks at it. */
function isOwnPicture(address: string): boolean {
  const { urlCmsImages } = environment.env;
  try {
    const { protocol, host } = new URL(address, document.baseURI);
    const isNear = !protocol.startsWith('http') || host === location.host;
    return isNear || (!!urlCmsImages && address.startsWith(urlCmsImages));
  } catch {
    return false;
  }
}

function readMatch(json: Json): ContactModel {
  const { msisdn, img, name } = ContactModel.read(json);
  return new ContactModel(msisdn, isOwnPicture(img) ? img : '', name);
}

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
    const matches = new Map(readList(answer, readMatch).map((match) => [match.msisdn, match]));
    for (const contact of contacts) {
      const match = matches.get(contact.msisdn);
      if (match) Object.assign(contact, { name: match.name, img: match.img });
    }
    return contacts;
  }
}
