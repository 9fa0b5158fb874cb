import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { NotificationsCmsModel } from '../notification-list/notifications.cms-model';

/** Tells a customer without a contact phone what messages are good for, and leads to where it can be given. */
@Component({
  selector: 'notification-no-contact',
  templateUrl: './notification-no-contact.component.html',
  styleUrl: './notification-no-contact.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationNoContactComponent {
  readonly notificationsCmsModel = input.required<NotificationsCmsModel>();
  protected readonly openLink = injectOpenLink();

  protected readonly reasons = computed(() => {
    const cms = this.notificationsCmsModel();
    return [
      { image: cms.imagenClock, title: cms.realTimeNotificationsHeader, text: cms.realTimeNotificacionesSubheader },
      { image: cms.imagenSkiing, title: cms.quickAccessHeader, text: cms.quickAccessSubheader },
      { image: cms.imagenAddressBook, title: cms.contactUpdateHeader, text: cms.contactUpdateSubheader },
    ];
  });
}
