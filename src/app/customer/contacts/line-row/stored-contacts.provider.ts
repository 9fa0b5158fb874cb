import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { ContactModel } from '../contact.model';
import { CustomizedContactsProvider } from '../customized-contacts.provider';

/** Looks numbers up among the contacts that were last found in the address book. */
@Injectable({ providedIn: 'root' })
export class StoredContactsProvider {
  private readonly contacts = inject(CustomizedContactsProvider);
  /** The rows of a list ask at the same moment and share one reading. Nothing is kept after it. */
  private reading?: Promise<ContactModel[]>;

  /** Nothing in a browser, and while the app may not read the address book. */
  async find(number: string): Promise<ContactModel | undefined> {
    if (environment.env.browserMode) return undefined;
    this.reading ??= this.contacts
      .getContactsCustomizedFromStorage()
      .catch(() => [])
      .finally(() => (this.reading = undefined));
    return (await this.reading).filter(({ msisdn }) => msisdn === number).at(-1);
  }
}
