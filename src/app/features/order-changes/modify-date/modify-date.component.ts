/*
 * Lets a day be picked for the delivery of a device and sends it. The order and device in
 * change.data decide whether there is a range of days; with one the template shows the calendar,
 * without one a text. The calendar writes its pick to daySelected, which enables the button, and
 * submitDate turns that into the request.
 */
import { ChangeDetectionStrategy, Component, computed, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { expectedCompletionDateRequest } from '@app/domain/orders/product-order/order-modifications';
import { deviceParam } from '@app/domain/orders/product-order/order-params';
import { formatDate } from '@app/shell/format/dates';
import { deliveryDaysOf, isModifiable } from '../delivery-rules';
import { DeviceChangeCardComponent } from '../device-change-card.component';
import { DeviceChangeCmsModel } from '../device-change.cms-model';
import { injectOrderChange } from '../order-to-change';
import { CalendarComponent } from './page-calendar/calendar.component';

class ModifyDateCmsModel extends DeviceChangeCmsModel {
  literalNoEditable = '';
}

/** Moves the day on which a device is delivered. */
@Component({
  selector: 'modify-date',
  imports: [CalendarComponent, DeviceChangeCardComponent],
  template: `
    <device-change-card [data]="change.data" [cms]="cms" [detail]="current()">
      @if (days(); as range) {
        <page-calendar [days]="range" [(day)]="daySelected" />
        <button class="button" type="button" [disabled]="!daySelected() || change.locked()" (click)="submitDate()">
          {{ cms.buttonTitle }}
        </button>
      } @else {
        <p class="soft">{{ cms.literalNoEditable }}</p>
      }
    </device-change-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModifyDateComponent {
  static readonly notByAddress = true;

  protected readonly cms = injectCmsModule(new ModifyDateCmsModel());
  protected readonly change = injectOrderChange(deviceParam, this.cms.changeTexts);
  /**
   * Bound both ways to the calendar. Empty means that no day is picked, which keeps the button
   * disabled.
   */
  protected readonly daySelected = signal('');

  /**
   * Undefined without an order as well as for a date that is not modifiable. The device's date
   * decides whether there is a range, the order's date which days are in it.
   */
  protected readonly days = computed(() => {
    const found = this.change.data?.value();
    return found && isModifiable(found.device.expectedCompletionDate)
      ? deliveryDaysOf(found.order.orderDate)
      : undefined;
  });

  /** Which device it is about, and when it is due. */
  protected readonly current = computed(() => {
    const device = this.change.data?.value()?.device;
    // The filter drops a missing part, so the dot stands only between two texts: "Router" and an
    // empty date give "Router".
    return [device?.product.name, formatDate(device?.expectedCompletionDate, 'D [de] MMMM')]
      .filter(Boolean)
      .join(' · ');
  });

  protected submitDate(): Promise<void> {
    // Taken before send is called, so a later pick does not alter this request. "2030-05-03"
    // becomes "2030-05-03 00:00:00.000".
    const midnight = `${this.daySelected()} 00:00:00.000`;
    return this.change.send(({ reference }) => expectedCompletionDateRequest(reference, midnight));
  }
}
