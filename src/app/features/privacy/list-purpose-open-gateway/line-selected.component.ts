/*
 * Shows a phone number with a picture beside it. If the module asks for it, the number is looked
 * up among the stored contacts, and the photo found there is preferred to the module's default
 * image. While the search runs, when it finds no real photo or when the photo can't be loaded, the
 * default image stands in, provided it has an address.
 */
import { ChangeDetectionStrategy, Component, inject, input, linkedSignal, resource } from '@angular/core';
import { lineIconOf } from '@app/cms/config/line-icon';
import { StoredContactsProvider } from '@app/customer/contacts/line-row/stored-contacts.provider';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { CmsProfile } from '@app/shell/session/line-profile';
import { ListPurposeOpenGatewayCmsModel } from './list-purpose-open-gateway.cms-model';

/** The line that the consents are about. */
@Component({
  selector: 'line-selected',
  imports: [PhoneNumberPipe],
  template: `
    @let cms = lineSelectedCmsModel();
    @if (photo()) {
      <img [src]="photo()" alt="" (error)="photo.set('')" />
    } @else if (cms.cmsImageMobileDefault.url) {
      <img class="icon" [src]="cms.cmsImageMobileDefault.url" alt="" />
    }
    <p>
      <span class="soft">{{ cms.literalLinea }}</span>&ngsp;<b>{{ line() | phoneNumber }}</b>
    </p>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
    }

    img {
      width: var(--tap);
      height: var(--tap);
      border-radius: 50%;
      background: var(--paper);
      object-fit: cover;
    }

    .icon {
      padding: 10px;
    }

    p {
      margin: 0;
    }

    span {
      display: block;
      font-size: var(--text-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LineSelectedComponent {
  readonly lineSelectedCmsModel = input.required<ListPurposeOpenGatewayCmsModel>();
  /** Without blanks. */
  readonly line = input.required<string>();
  private readonly storedContacts = inject(StoredContactsProvider);

  private readonly contact = resource({
    // Undefined parameters keep the resource idle, so the address book isn't searched unless the
    // module wants the contact shown. Another line starts a new search.
    params: () => (this.lineSelectedCmsModel().showContact ? this.line() : undefined),
    loader: ({ params: line }) => this.storedContacts.find(line),
  });
  /**
   * Writable, so that the template can empty it when the image fails to load, which brings up the
   * default image. A new contact computes it afresh.
   */
  protected readonly photo = linkedSignal(() => {
    const contact = this.contact.value();
    // For a contact without a photo, the address book gives the line's icon back.
    const icons = [CmsProfile.MOBILE, CmsProfile.BROADBAND].map(lineIconOf);
    // Three cases end in an empty address: no contact, a picture that comes from the CMS, and an
    // image equal to the mobile or broadband icon.
    return !contact || contact.hasCmsPicture || icons.includes(contact.img) ? '' : contact.img;
  });
}
