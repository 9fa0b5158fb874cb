/*
 * Sends a new address of installation for an order. The address form gathers and validates the
 * values, orderAddressOf maps them to the members of the request, and change.send supplies the
 * order and its reference. Locality and street go out both as an id and as a name, the province as
 * an id only. The fields build on each other, as change and form both take their texts from cms,
 * which therefore comes first.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { AlertWarningNewComponent } from '@app/cms/warning/alert-warning-new.component';
import { AddressField } from '@app/domain/addresses/address-field';
import { AddressForm } from '@app/domain/addresses/address-form/address-form';
import { AddressFormComponent } from '@app/domain/addresses/address-form/address-form.component';
import { AddressValues } from '@app/domain/addresses/address-form/address-values';
import { OrderAddress, addressOrderRequest } from '@app/domain/orders/product-order/order-modifications';
import { orderParam } from '@app/domain/orders/product-order/order-params';
import { ModifyOrderAddressCmsModel } from '../modify-order-address.cms-model';
import { OrderFrameComponent } from '../order-frame.component';
import { injectOrderChange, microTextsOf } from '../order-to-change';

/** The number of the block is not among them: the order has no member for it. */
const orderAddressOf = (address: AddressValues): OrderAddress => ({
  provinceId: address.id(AddressField.PROVINCE),
  localityId: address.id(AddressField.LOCALITY),
  localityName: address.text(AddressField.LOCALITY),
  streetId: address.id(AddressField.STREET),
  streetName: address.text(AddressField.STREET),
  streetType: address.streetType,
  streetNumber: address.text(AddressField.NUMBER),
  floor: address.id(AddressField.FLOOR),
  postCode: address.text(AddressField.POSTAL_CODE),
  blockType: address.id(AddressField.BLOCK),
  portal: address.id(AddressField.PORTAL),
  role: address.id(AddressField.STATE_TYPE),
  staircase: address.id(AddressField.STAIR),
  letter: address.text(AddressField.LETTER_NUMBER),
});

/** Gives an order another address of installation. */
@Component({
  selector: 'modify-order-address',
  imports: [AddressFormComponent, AlertWarningNewComponent, OrderFrameComponent],
  template: `
    <alert-warning-new [iconoWarning]="cms.iconInfo" [literalWarning]="cms.text" />
    <order-frame [data]="change.data">
      <section class="card stack">
        <app-address-form [form]="form" />
        <button class="button" type="button" [disabled]="change.locked()" (click)="submitData()">
          {{ cms.buttonTitle }}
        </button>
      </section>
    </order-frame>
  `,
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModifyOrderAddressComponent {
  static readonly notByAddress = true;

  protected readonly cms = injectCmsModule(new ModifyOrderAddressCmsModel());
  /**
   * Works with orderParam, as the change concerns the order as a whole and not one of its devices.
   */
  protected readonly change = injectOrderChange(orderParam, microTextsOf(this.cms));
  /**
   * The CMS model can be handed over as it is, because it extends the one of the address form. The
   * block of a device passes "tracking" in place of "order".
   */
  protected readonly form = new AddressForm(this.cms, 'order');

  protected async submitData(): Promise<void> {
    // Gives the values only when the form accepts them; otherwise the method ends here and nothing
    // is sent.
    const address = await this.form.validate();
    if (!address) return;
    // The phone number is that of the order found by change, since the form asks for an address
    // only.
    await this.change.send(({ order, reference }) =>
      addressOrderRequest(reference, order.phoneNumber, orderAddressOf(address)),
    );
  }
}
