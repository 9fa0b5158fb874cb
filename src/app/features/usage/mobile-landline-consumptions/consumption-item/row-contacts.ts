import { Signal, inject, signal } from '@angular/core';
import { environment } from '@env';
import { ContactModel } from '@app/customer/contacts/contact.model';
import { CustomizedContactsProvider } from '@app/customer/contacts/customized-contacts.provider';

interface RowContacts {
  readonly byNumber: Signal<ReadonlyMap<string, ContactModel>>;
  lookUp(numbers: string[]): Promise<void>;
}

/** Names and pictures for the numbers of a list, where the phone's address book has them. */
export function injectRowContacts(): RowContacts {
  const addressBook = inject(CustomizedContactsProvider);
  const byNumber = signal<ReadonlyMap<string, ContactModel>>(new Map());
  return {
    byNumber,
    async lookUp(numbers) {
      if (environment.env.browserMode) return;
      try {
        const asked = [...new Set(numbers)].map((number) => new ContactModel(number));
        const found = await addressBook.getCustomerContactsCustomized(asked);
        // A former list's names may come last, and must not take away those of the list on screen.
        byNumber.update((known) => new Map([...known, ...found.map((contact) => [contact.msisdn, contact] as const)]));
      } catch {
        // Without the address book the rows keep their numbers.
      }
    },
  };
}
