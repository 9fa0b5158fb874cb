/*
 * Sends a device to another address, with a note if there is one. The fields are written once as a
 * template, which is placed in a folding card when the module has a title and in a plain section
 * otherwise. Both forms share the same address form and signal. On submit the form validates,
 * placeOf maps its values to the place in the request, and change.send adds the reference of the
 * device. Of the parts of the address, floor and staircase go out as ids, while locality, province
 * and street go out as texts.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { AddressField } from '@app/domain/addresses/address-field';
import { AddressForm } from '@app/domain/addresses/address-form/address-form';
import { AddressFormComponent } from '@app/domain/addresses/address-form/address-form.component';
import { AddressValues } from '@app/domain/addresses/address-form/address-values';
import { addressDeviceRequest } from '@app/domain/orders/product-order/order-modifications';
import { deviceParam } from '@app/domain/orders/product-order/order-params';
import { PlaceRequest } from '@app/domain/orders/product-order/order-requests';
import { FoldingCardComponent } from '@app/shell/folding-card/folding-card.component';
import { TextAreaComponent } from '@app/shell/form/text-area.component';
import { ModifyOrderAddressCmsModel } from '../modify-order-address.cms-model';
import { OrderFrameComponent } from '../order-frame.component';
import { injectOrderChange, microTextsOf } from '../order-to-change';

/** The carrier takes names, not the ids of the street register. */
const placeOf = (address: AddressValues): PlaceRequest => ({
  city: address.text(AddressField.LOCALITY),
  postCode: address.text(AddressField.POSTAL_CODE),
  streetType: address.streetType,
  stateOrProvince: address.text(AddressField.PROVINCE),
  streetName: address.text(AddressField.STREET),
  streetNr: address.text(AddressField.NUMBER),
  floorNumber: address.id(AddressField.FLOOR),
  apartmentNumber: address.text(AddressField.LETTER_NUMBER),
  staircaseNumber: address.id(AddressField.STAIR),
});

/** Sends a device to another address. Under a title of its module it folds, like the blocks around it. */
@Component({
  selector: 'modify-tracking-address',
  imports: [AddressFormComponent, FoldingCardComponent, NgTemplateOutlet, OrderFrameComponent, TextAreaComponent],
  template: `
    <order-frame [data]="change.data">
      @if (cms.title) {
        <app-folding-card [heading]="cms.title" [open]="cms.unFoldModule">
          <div class="folded"><ng-container *ngTemplateOutlet="fields" /></div>
        </app-folding-card>
      } @else {
        <section class="card"><ng-container *ngTemplateOutlet="fields" /></section>
      }
    </order-frame>
    <ng-template #fields>
      <div class="stack">
        <app-address-form [form]="form" />
        <app-text-area
          maxlength="150"
          [rows]="2"
          [label]="cms.literalInfoComp"
          [placeholder]="cms.literalInfoCompHolder"
          [(value)]="infoComp"
        />
        <button class="button" type="button" [disabled]="change.locked()" (click)="submitData()">
          {{ cms.buttonTitle }}
        </button>
      </div>
    </ng-template>
  `,
  styles: `
    .folded {
      padding-top: var(--space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModifyTrackingAddressComponent {
  static readonly notByAddress = true;

  /**
   * The same model as for the order's address, so a text added there for one block is present in
   * the other too.
   */
  protected readonly cms = injectCmsModule(new ModifyOrderAddressCmsModel());
  /**
   * Takes its texts from cms during construction, as the form below does, so neither can be
   * declared before it.
   */
  protected readonly change = injectOrderChange(deviceParam, microTextsOf(this.cms));
  protected readonly form = new AddressForm(this.cms, 'tracking');
  /**
   * Optional: nothing checks it, and without a note the request gets an empty string. The text
   * area sets a maximum length of 150.
   */
  protected readonly infoComp = signal('');

  protected async submitData(): Promise<void> {
    const address = await this.form.validate();
    // Without a valid address nothing is sent, and what was typed in the note stays.
    if (!address) return;
    // The note is read when send calls this function, the address was fixed by the validation
    // before.
    await this.change.send(({ reference }) => addressDeviceRequest(reference, placeOf(address), this.infoComp()));
  }
}
