/*
 * Takes the name and phone number of whoever receives a device and sends them. The two fields
 * write to signals, and submitting the form runs submitContactData, which checks them in two
 * steps. A missing value is told in an alert, a wrong number beside its field, and neither reaches
 * change.send. The texts of the sending itself come from cms.changeTexts, read while the component
 * is built, so cms has to be declared before change.
 */
import { ChangeDetectionStrategy, Component, inject, linkedSignal, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { contactDeviceRequest } from '@app/domain/orders/product-order/order-modifications';
import { deviceParam } from '@app/domain/orders/product-order/order-params';
import { FieldComponent } from '@app/shell/form/field.component';
import { isValidPhoneNumber } from '@app/shell/format/phones';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { DeviceChangeCardComponent } from '../device-change-card.component';
import { DeviceChangeCmsModel } from '../device-change.cms-model';
import { injectOrderChange } from '../order-to-change';

class ModifyDeviceContactCmsModel extends DeviceChangeCmsModel {
  name = '';
  telephone = '';
  placeHolderName = '';
  placeHolderTelephone = '';
  /**
   * Title and message of the alert for a missing name or number; the alerts about the sending have
   * texts of their own in the base class.
   */
  formErrorTitle = '';
  formErrorSubtitle = '';
}

/** Names who receives a device, and the number at which the carrier reaches them. */
@Component({
  selector: 'modify-device-contact-data',
  imports: [DeviceChangeCardComponent, FieldComponent],
  template: `
    <device-change-card [data]="change.data" [cms]="cms">
      <form class="stack" novalidate (submit)="$event.preventDefault(); submitContactData()">
        <app-field
          autocomplete="name"
          autocapitalize="words"
          [label]="cms.name"
          [placeholder]="cms.placeHolderName"
          [(value)]="name"
        />
        <app-field
          type="tel"
          autocomplete="tel-national"
          [label]="cms.telephone"
          [placeholder]="cms.placeHolderTelephone"
          [error]="isWrongNumber() ? 'Escribe un teléfono de nueve cifras.' : ''"
          [(value)]="telephoneNumber"
        />
        <button class="button" type="submit" [disabled]="change.locked()">{{ cms.buttonTitle }}</button>
      </form>
    </device-change-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModifyDeviceContactDataComponent {
  static readonly notByAddress = true;

  protected readonly cms = injectCmsModule(new ModifyDeviceContactCmsModel());
  private readonly alerts = inject(AlertProvider);
  protected readonly change = injectOrderChange(deviceParam, this.cms.changeTexts);
  protected readonly name = signal('');
  protected readonly telephoneNumber = signal('');
  /** Until the next edit. */
  protected readonly isWrongNumber = linkedSignal({ source: this.telephoneNumber, computation: () => false });

  /**
   * The button stays enabled with empty fields, so the checks happen here, on each submit.
   */
  protected async submitContactData(): Promise<void> {
    const { formErrorTitle: title, formErrorSubtitle: message } = this.cms;
    // Trimmed first, so that a name of spaces alone counts as missing.
    const [name, phoneNumber] = [this.name().trim(), this.telephoneNumber()];
    if (!name || !phoneNumber) return this.alerts.tell({ kind: 'error', title, message });
    // Any other is of another country.
    const isSpanish = /^[6-9]/.test(phoneNumber);
    // "600100101" begins with 6 and has to pass isValidPhoneNumber, while "+33123456789" skips
    // that check and is sent as typed. The flag puts the message under the field, and as it is
    // linked to telephoneNumber, a change of the number clears it.
    if (isSpanish && !isValidPhoneNumber(phoneNumber)) return this.isWrongNumber.set(true);
    return this.change.send(({ reference }) => contactDeviceRequest(reference, name, phoneNumber));
  }
}
