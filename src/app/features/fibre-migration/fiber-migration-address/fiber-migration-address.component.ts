import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { injectReturn } from '@app/cms/navigation/page-exit';
import { injectLine } from '@app/customer/active-line/block-line';
import { TelephoneNumberModel } from '@app/customer/customer-view/contact-media.model';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { PostalContactModel } from '@app/customer/postal-contact/postal-contact.model';
import { AddressField } from '@app/domain/addresses/address-field';
import { AddressForm } from '@app/domain/addresses/address-form/address-form';
import { AddressFormComponent } from '@app/domain/addresses/address-form/address-form.component';
import { AddressValues } from '@app/domain/addresses/address-form/address-values';
import { InteractionRequestModel } from '@app/domain/interactions/interaction-request.model';
import { InteractionProvider } from '@app/domain/interactions/interaction.provider';
import { injectChange } from '@app/shell/change/change';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { FiberMigrationAddressCmsModel } from './fiber-migration-address.cms-model';

const postalContactOf = (address: AddressValues) =>
  new PostalContactModel({
    id: address.id(AddressField.PORTAL),
    type: address.id(AddressField.BLOCK),
    city: address.text(AddressField.LOCALITY),
    postCode: address.text(AddressField.POSTAL_CODE),
    stateOrProvince: address.text(AddressField.PROVINCE),
    streetType: address.streetType,
    streetName: address.text(AddressField.STREET),
    streetNr: address.text(AddressField.NUMBER),
    staircaseNumber: address.id(AddressField.STAIR),
    floorNumber: address.id(AddressField.FLOOR),
    apartmentNumber: address.text(AddressField.LETTER_NUMBER),
  });

/** The request to move an ADSL line to fibre, with the address where it is to be installed. */
@Component({
  selector: 'fiber-migration-address',
  imports: [AddressFormComponent, BlockFrameComponent, StepLostComponent],
  template: `
    @if (line; as line) {
      <div class="stack">
        @if (cms.bannerMigracionFibraDatos.url; as banner) {
          <img [src]="banner" [alt]="cms.bannerMigracionFibraDatos.alternativeText" />
        }
        <section class="card stack">
          <p>{{ cms.literalDescFibraMigracion }}</p>
          <app-block-frame [data]="customerView">
            <div class="stack">
              <app-address-form [form]="form" />
              <button class="button" type="button" [disabled]="change.locked()" (click)="submitData(line.phoneNumber)">
                {{ cms.buttonTitle }}
              </button>
            </div>
          </app-block-frame>
        </section>
      </div>
    } @else {
      <app-step-lost text="Elige primero la línea que quieres pasar a fibra." />
    }
  `,
  styles: `
    img {
      width: 100%;
      aspect-ratio: auto 17 / 6;
      border-radius: var(--radius-l);
    }

    p {
      line-height: 1.45;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FiberMigrationAddressComponent {
  protected readonly cms = injectCmsModule(new FiberMigrationAddressCmsModel());
  protected readonly line = injectLine();
  protected readonly form = new AddressForm(this.cms, 'migracion');
  protected readonly change = injectChange({ once: true });
  private readonly customer = inject(CustomerViewProvider);
  private readonly interactions = inject(InteractionProvider);
  private readonly bus = inject(EventBus);
  private readonly returnHome = injectReturn();
  protected readonly customerView = blockData(() => this.customer.getData());

  protected async submitData(phoneNumber: string): Promise<void> {
    const { cms } = this;
    const address = await this.form.validate();
    if (!address) return;
    const { name, surname } = this.customer.getCustomerPersonalData();
    const request = new InteractionRequestModel({
      id: this.customer.getDocId(),
      name: 'MIGRACION_FIBRA',
      reason: name,
      reasonDetail: surname,
      telephoneNumber: [new TelephoneNumberModel({ number: phoneNumber })],
      postalContact: [postalContactOf(address)],
    });
    const isDone = await this.change.run({
      send: () => this.interactions.postInteraction('fixed', request),
      waitText: cms.literalLoadingSpinner,
      onDone: () => {
        this.bus.publish(AppEvents.refreshMigrationBanner);
        this.interactions.cleanAll();
      },
      done: { title: cms.microTitle, message: cms.microSubtitle },
      failed: { title: cms.microErrorTitle, message: cms.microErrorSubtitle },
    });
    if (isDone) await this.returnHome();
  }
}
