import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { Platform } from '@ionic/angular/platform';
import { DeviceInfoProvider } from '@app/device/device-info/device-info.provider';
import { isTvProfile } from '@app/shell/session/line-profile';
import { tvNameOf } from '@app/shell/session/session-state';
import { ContactModel, mayHaveContact } from '../contacts/contact.model';
import { CustomizedContactsProvider } from '../contacts/customized-contacts.provider';
import { DeviceContactsProvider } from '../contacts/device-contacts.provider';
import { CustomerViewProvider } from '../customer-view/customer-view.provider';
import { LineSelectorItemViewModel } from './line-selector-item.view-model';

type Lines = readonly LineSelectorItemViewModel[];

/** The lines under the names and pictures that the address book has for their numbers. */
export function withContacts(lines: Lines, contacts: readonly ContactModel[]): LineSelectorItemViewModel[] {
  const byNumber = new Map(contacts.map((contact) => [contact.msisdn, contact]));
  return lines.map((line) => {
    const contact = mayHaveContact(line.cmsProfile) ? byNumber.get(line.phoneNumber) : undefined;
    if (!contact) return line;
    return line.rename(contact.name, contact.hasCmsPicture ? line.secureCustomizedImage : contact.img);
  });
}

/** The customer's lines, ready to choose from. */
@Injectable({ providedIn: 'root' })
export class CustomerLines {
  private readonly customerView = inject(CustomerViewProvider);
  private readonly contacts = inject(CustomizedContactsProvider);
  private readonly deviceContacts = inject(DeviceContactsProvider);
  private readonly deviceInfo = inject(DeviceInfoProvider);
  private readonly platform = inject(Platform);

  /** Rejects when the customer's data cannot be had. */
  async load(): Promise<LineSelectorItemViewModel[]> {
    await this.customerView.getData();
    return this.getKnown();
  }

  /** The lines that the session knows already, so that they are on screen from the first moment. */
  getKnown(): LineSelectorItemViewModel[] {
    return this.customerView.getAppServices().map((service) => {
      const line = this.customerView.getLine(service);
      return new LineSelectorItemViewModel(service, line.phoneNumber, false, line.profile, tvNameOf(line));
    });
  }

  /** Names for some lines: those found last, else fresh ones. Without an address book there are none. */
  async findContacts(lines: Lines): Promise<ContactModel[]> {
    if (environment.env.browserMode) return [];
    return this.contacts
      .getContactsCustomizedFromStorage()
      .catch(() => this.contacts.getCustomerContactsCustomized(this.toContacts(lines)))
      .catch(() => []);
  }

  /** Names for all lines: first those found last, then fresh ones, which are kept. `show` runs with each list. */
  async refreshContacts(lines: Lines, show: (contacts: ContactModel[]) => void): Promise<void> {
    if (environment.env.browserMode || !lines.length) return;
    const stored = await this.contacts.getContactsCustomizedFromStorage().catch(() => undefined);
    if (stored) show(stored);
    else if (this.platform.is('ios') && !(await this.mayReadContacts())) return;
    const found = await this.contacts.getCustomerContactsCustomized(this.toContacts(lines)).catch(() => undefined);
    if (!found) return;
    this.deviceInfo.setAppInit(false);
    if (JSON.stringify(found) === JSON.stringify(stored)) return;
    this.contacts.saveNewContactsCustomizedToStorage(found);
    show(found);
  }

  private toContacts(lines: Lines): ContactModel[] {
    return lines
      .filter(({ cmsProfile }) => !isTvProfile(cmsProfile))
      .map((line) => new ContactModel(line.phoneNumber, line.defaultAvatarIconPath, line.name));
  }

  private mayReadContacts(): Promise<boolean> {
    return this.deviceContacts
      .hasContactsPluginsPermission()
      .catch(() => this.deviceContacts.requestDeviceContactsPermissionPromise())
      .then(
        () => true,
        () => false,
      );
  }
}
