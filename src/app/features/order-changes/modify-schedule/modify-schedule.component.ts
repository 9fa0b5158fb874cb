/*
 * Offers up to two times of day for the delivery of a device and sends the chosen one. The CMS
 * supplies both the values for the request and the labels on screen. A choice goes to
 * scheduleSelected, which enables the button, and submitScheduleData passes it on through
 * change.send.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { appointmentDeviceRequest } from '@app/domain/orders/product-order/order-modifications';
import { deviceParam } from '@app/domain/orders/product-order/order-params';
import { Choice, ChoicesComponent } from '@app/shell/form/choices.component';
import { DeviceChangeCardComponent } from '../device-change-card.component';
import { DeviceChangeCmsModel } from '../device-change.cms-model';
import { injectOrderChange } from '../order-to-change';

class ModifyScheduleCmsModel extends DeviceChangeCmsModel {
  /**
   * Serves as the visible legend of the choices.
   */
  placeholder = '';
  /**
   * The hours are the values that are sent; the literals below are what is read on screen.
   */
  firstHour = '';
  secondHour = '';
  literalFirstHour = '';
  literalSecondHour = '';
}

/** Chooses the time of day at which a device is delivered. */
@Component({
  selector: 'modify-schedule',
  imports: [ChoicesComponent, DeviceChangeCardComponent],
  template: `
    <device-change-card [data]="change.data" [cms]="cms">
      <app-choices [legend]="cms.placeholder" [showLegend]="true" [choices]="slots" [(value)]="scheduleSelected" />
      <button
        class="button"
        type="button"
        [disabled]="!scheduleSelected() || change.locked()"
        (click)="submitScheduleData()"
      >
        {{ cms.buttonTitle }}
      </button>
    </device-change-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModifyScheduleComponent {
  static readonly notByAddress = true;

  protected readonly cms = injectCmsModule(new ModifyScheduleCmsModel());
  protected readonly change = injectOrderChange(deviceParam, this.cms.changeTexts);
  protected readonly scheduleSelected = signal('');
  /**
   * Built once from the texts, so cms has to be declared above. A slot without a value is left
   * out: with an empty firstHour only the second remains, as an empty value could not be told from
   * no choice.
   */
  protected readonly slots: Choice[] = [
    { value: this.cms.firstHour, label: this.cms.literalFirstHour },
    { value: this.cms.secondHour, label: this.cms.literalSecondHour },
  ].filter(({ value }) => value);

  protected submitScheduleData(): Promise<void> {
    return this.change.send(({ reference }) => appointmentDeviceRequest(reference, this.scheduleSelected()));
  }
}
