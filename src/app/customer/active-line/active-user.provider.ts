import { Injectable, inject, signal } from '@angular/core';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { CmsProfile, literalNameOf, readCmsProfile } from '@app/shell/session/line-profile';
import { SessionState } from '@app/shell/session/session-state';
import { ContactModel, mayHaveContact } from '../contacts/contact.model';
import { CustomizedContactsProvider } from '../contacts/customized-contacts.provider';
import { CustomerViewProvider } from '../customer-view/customer-view.provider';
import { CvProductModel } from '../customer-view/cv-product.model';
import { requestNumberOf } from '../customer-view/line-kinds';

const noService = new CvProductModel();

/**
 * The line that the app is about at the moment. What it returns is read from signals, so that views and
 * computed values follow a change of the line.
 */
@Injectable({ providedIn: 'root' })
export class ActiveUserProvider {
  private readonly session = inject(SessionState);
  private readonly customerView = inject(CustomerViewProvider);
  private readonly contacts = inject(CustomizedContactsProvider);
  private readonly logs = inject(LogsProvider);
  private readonly line = this.session.activeLine;
  private readonly carouselServiceId = signal<string | undefined>(undefined);

  constructor() {
    onBusEvent(AppEvents.changeAppActiveService, (isOfPage = false) => isOfPage && void this.lookUpContact());
  }

  /** "" until a line is active, in a browser also after the sign-in. */
  getPhoneNumber(): string {
    return this.line().phoneNumber;
  }

  getCmsProfile(): CmsProfile {
    return this.line().profile;
  }

  /** The line as a product of the customer; without an id until a line is active. */
  getCustomerService(): CvProductModel {
    return (this.line().service as CvProductModel | undefined) ?? noService;
  }

  getLiteralCmsProfile(): string {
    return literalNameOf(this.getCmsProfile());
  }

  getDeviceAdressBookName(): string {
    return this.line().contactName ?? '';
  }

  getDeviceAdressBookImage(): string {
    return this.line().contactImage ?? '';
  }

  /** Takes the profile as such or as its CMS code. Without a carousel id the line selector stays where it is. */
  updateActiveCustomerService(
    phoneNumber: string,
    profileOrCode: CmsProfile | string,
    service: CvProductModel,
    carouselServiceId?: string,
  ): void {
    const profile = readCmsProfile(profileOrCode);
    const linkNumber = requestNumberOf(service, profile, phoneNumber);
    const homeNumber = this.customerView.getHomeNumber(service, profile);
    this.line.set({ phoneNumber, linkNumber, homeNumber, profile, service });
    if (carouselServiceId !== undefined) this.carouselServiceId.set(carouselServiceId);
    void this.lookUpContact();
  }

  /** The line that a session begins with. */
  setFirstActiveCustomerService(phoneNumber: string, profile: CmsProfile, service: CvProductModel): void {
    this.updateActiveCustomerService(phoneNumber, profile, service, service.id);
  }

  /** Former customers keep their last line, but get the pages of those who have left. */
  updateCmsProfile(profile: CmsProfile): void {
    this.line.update((line) => ({ ...line, profile }));
  }

  resetActiveCustomerServiceModel(): void {
    this.line.set({ phoneNumber: '', profile: CmsProfile.DEFAULT });
  }

  setDashboardCarouselActiveServiceId(serviceId: string): void {
    this.carouselServiceId.set(serviceId);
  }

  /** False when the line was changed elsewhere than in the line selector. */
  isEqualActiveCustomerServiceAndCarouselService(): boolean {
    return this.carouselServiceId() === this.getCustomerService().id;
  }

  private async lookUpContact(): Promise<void> {
    const { phoneNumber, profile } = this.line();
    if (!mayHaveContact(profile)) return;
    try {
      const contacts = await this.contacts
        .getContactsCustomizedFromStorage()
        .catch(() => this.contacts.getCustomerContactsCustomized([new ContactModel(phoneNumber)]));
      const contact = contacts.filter(({ msisdn }) => msisdn === phoneNumber).at(-1);
      if (contact) this.showContact(contact);
    } catch {
      this.logs.debugLog('ActiveUserProvider', 'no contact for the active line');
    }
  }

  /** By now another line may be active. */
  private showContact({ msisdn, name, img, hasCmsPicture }: ContactModel): void {
    this.line.update((line) => {
      if (line.phoneNumber !== msisdn || !mayHaveContact(line.profile)) return line;
      return { ...line, contactName: name, contactImage: hasCmsPicture ? line.contactImage : img };
    });
  }
}
