import { ChangeDetectionStrategy, Component, computed, inject, input, resource, signal } from '@angular/core';
import { lineIconOf } from '@app/cms/config/line-icon';
import { CapitalizePipe } from '@app/shell/format/capitalize.pipe';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { IconComponent } from '@app/shell/icon/icon.component';
import { CmsProfile } from '@app/shell/session/line-profile';
import { mayHaveContact } from '../contact.model';
import { StoredContactsProvider } from './stored-contacts.provider';

/**
 * A line in a list, with the name and picture that the address book has for it. What stands between the tags comes
 * at the end of the row. As `<button line-row>` the whole row can be tapped.
 */
@Component({
  selector: 'line-row, button[line-row]',
  imports: [CapitalizePipe, IconComponent, PhoneNumberPipe],
  template: `
    <span class="avatar">
      @if (picture(); as address) {
        <img [src]="address" alt="" (error)="brokenPicture.set(address)" />
      } @else if (image()) {
        <img class="kind" [src]="image()" alt="" />
      } @else {
        <app-icon [src]="icon()" />
      }
    </span>
    <span class="texts">
      @if (heading()) {
        <span class="heading">{{ heading() }}</span>
      }
      @if (preNumber()) {
        <span>{{ preNumber() }}</span>
      } @else if (contact.value()?.name; as contactName) {
        <span>{{ contactName | capitalize }}</span>
      } @else if (name()) {
        <span>{{ name() }}</span>
      }
      @if (number()) {
        <span>{{ number() | phoneNumber }}</span>
      }
      @if (detail()) {
        <span>{{ detail() }}</span>
      }
      <ng-content select="[slot=detail]" />
    </span>
    <ng-content />
    <app-icon class="onward" src="assets/icon/siguiente.svg" />
  `,
  styleUrl: './line-row.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LineRowComponent {
  readonly number = input.required<string>();
  readonly profile = input(CmsProfile.MOBILE);
  /** What to call a line that the address book doesn't know. */
  readonly name = input('');
  /** The editors' words above the line, whatever it is called. */
  readonly heading = input('');
  /** The same in place of what it is called. */
  readonly preNumber = input('');
  readonly detail = input('');
  /** The editors' picture, in place of the icon of the line's kind. */
  readonly image = input('');
  private readonly storedContacts = inject(StoredContactsProvider);

  protected readonly contact = resource({
    params: () => (mayHaveContact(this.profile()) ? this.number() : undefined),
    loader: ({ params: number }) => this.storedContacts.find(number),
  });
  protected readonly icon = computed(() => lineIconOf(this.profile()));
  /** The address book may name a picture that the phone no longer has. */
  protected readonly brokenPicture = signal('');
  protected readonly picture = computed(() => {
    const contact = this.contact.value();
    // For a contact without a photo, the address book gives the line's icon back.
    if (!contact || contact.hasCmsPicture || [this.icon(), this.brokenPicture()].includes(contact.img)) return '';
    return contact.img;
  });
}
