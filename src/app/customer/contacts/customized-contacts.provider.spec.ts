/*
 * Checks how contacts are filled in from the phone's address book and when stored ones are given
 * out. setUp puts a fake native bridge on window, which answers by action name, so each test
 * decides what the phone allows and knows.
 */
import { TestBed } from '@angular/core/testing';
import { afterEach, vi } from 'vitest';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { ContactModel } from './contact.model';
import { CustomizedContactsProvider } from './customized-contacts.provider';

function setUp(answers: Record<string, unknown>) {
  window.brivonaNative = {
    // An action succeeds if its key is present, even with undefined as its value: that is how
    // hasPermission is granted below. Other actions fail.
    exec: (success, failure, _service, action) => (action in answers ? success(answers[action]) : failure('no')),
  };
  return TestBed.inject(CustomizedContactsProvider);
}

describe('CustomizedContactsProvider', () => {
  afterEach(() => delete window.brivonaNative);

  it('fills in what the address book knows and leaves the rest, and strange pictures too', async () => {
    const match = [
      { msisdn: '1', name: 'Ana', img: 'ana.png' },
      { msisdn: '1', name: 'Ana Ruiz' },
      { msisdn: '3', name: 'Eva', img: 'content://contacts/3' },
      { msisdn: '4', name: 'Leo', img: '//elsewhere.example/leo.png' },
    ];
    const contacts = ['1', '2', '3', '4'].map((number) => new ContactModel(number, 'icon', `Línea ${number}`));
    const filled = await setUp({ match }).getCustomerContactsCustomized(contacts);
    // The same array comes back, filled in place.
    expect(filled).toBe(contacts);
    // For number 1 the later match wins, and as it has no picture, "ana.png" is gone too. Number 2
    // has no match and keeps its own. Number 4 takes the name, but its picture from another host
    // becomes empty.
    expect(filled.map(({ name, img }) => [name, img])).toEqual([
      ['Ana Ruiz', ''],
      ['Línea 2', 'icon'],
      ['Eva', 'content://contacts/3'],
      ['Leo', ''],
    ]);
  });

  it('gives out what is stored only while the address book may be read', async () => {
    const contacts = setUp({ hasPermission: undefined });
    // Permission is there but nothing is stored yet, which rejects without a reason.
    await expect(contacts.getContactsCustomizedFromStorage()).rejects.toBeUndefined();
    const stored = [new ContactModel('1', 'ana.png', 'Ana')];
    contacts.saveNewContactsCustomizedToStorage(stored);
    // Saving an empty list must not wipe what was stored just before.
    contacts.saveNewContactsCustomizedToStorage([]);
    // The saving isn't awaited, so the reading is repeated until the contacts are there.
    await vi.waitFor(async () => expect(await contacts.getContactsCustomizedFromStorage()).toEqual(stored));
    // Without the bridge the permission can't be confirmed, and the contacts are withheld although
    // still stored; this time the rejection has a reason.
    delete window.brivonaNative;
    await expect(contacts.getContactsCustomizedFromStorage()).rejects.toBeDefined();
    await TestBed.inject(LocalStoreUtilsProvider).clear();
  });
});
