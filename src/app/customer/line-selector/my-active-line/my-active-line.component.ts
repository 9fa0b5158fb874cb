/*
 * Shows one line with its picture or icon, its name and its number. The values are computed from a
 * single contact, which is either the one passed in or one put together from the active line. The
 * template chooses between picture and icon, and shows a prefix in place of the name when there is
 * one.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { CapitalizePipe } from '@app/shell/format/capitalize.pipe';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { IconComponent } from '@app/shell/icon/icon.component';
import { CmsProfile } from '@app/shell/session/line-profile';
import { ActiveUserProvider } from '../../active-line/active-user.provider';
import { ContactModel } from '../../contacts/contact.model';

/** Says which line a screen is about: the active one, or the contact that the screen names. */
@Component({
  selector: 'my-active-line',
  imports: [CapitalizePipe, IconComponent, PhoneNumberPipe],
  template: `
    @if (title()) {
      <strong>{{ title() }}</strong>
    }
    <div class="line">
      <span class="avatar">
        @if (picture(); as address) {
          <img [src]="address" alt="" />
        } @else {
          <app-icon [src]="icon()" />
        }
      </span>
      <span>
        @if (!preNumber() && contact().name) {
          <b>{{ contact().name | capitalize }}</b>
        }
        <span class="number">{{ preNumber() }} {{ contact().msisdn | phoneNumber }}</span>
      </span>
    </div>
  `,
  styles: `
    .line {
      display: flex;
      align-items: center;
      gap: var(--space-m);
      margin-top: var(--space-s);
    }

    .avatar {
      display: grid;
      overflow: hidden;
      width: var(--tap);
      height: var(--tap);
      flex: none;
      border-radius: 50%;
      background: var(--sun);
      place-items: center;
    }

    img {
      width: 100%;
      height: 100%;
      object-fit: cover;
    }

    b,
    .number {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyActiveLaneComponent {
  readonly title = input('');
  /**
   * Left out, the component shows the active line.
   */
  readonly customContact = input<ContactModel>();
  /** Stands before the number, in place of the name. */
  readonly preNumber = input('');

  private readonly activeUser = inject(ActiveUserProvider);

  /**
   * A contact that is passed in replaces the active line as a whole; its empty fields aren't
   * filled from that line. The fallback takes number, picture and name from the active user.
   */
  protected readonly contact = computed(
    () =>
      this.customContact() ??
      new ContactModel(
        this.activeUser.getPhoneNumber(),
        this.activeUser.getDeviceAdressBookImage(),
        this.activeUser.getDeviceAdressBookName(),
      ),
  );
  /**
   * Only a landline gets the landline icon; every other profile falls back to the mobile one.
   */
  protected readonly icon = computed(() =>
    this.activeUser.getCmsProfile() === CmsProfile.LANDLINE
      ? GlobalAppConfigProvider.iconLandline
      : GlobalAppConfigProvider.iconMobileLine,
  );
  /** For a number that it doesn't know, the address book gives the default picture back. */
  protected readonly picture = computed(() => (this.contact().img === this.icon() ? '' : this.contact().img));
}
