import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectFlow } from '@app/cms/flow/flow';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { AddressForm } from '@app/domain/addresses/address-form/address-form';
import { AddressFormComponent } from '@app/domain/addresses/address-form/address-form.component';
import { AddressCoordinates, StreetAddress } from '@app/domain/addresses/address/address.model';
import { AddressProvider } from '@app/domain/addresses/address/address.provider';
import { StepFrameComponent } from '@app/shell/steps/step-frame.component';
import { coverageTestFlow, injectTestStart } from '../coverage-test-flow';
import { DiagnosticTestOtherAddressCmsModel } from './diagnostic-test-other-address.cms-model';

/** Any building as the place of the test. */
@Component({
  selector: 'diagnostic-test-other-address',
  imports: [AddressFormComponent, ModuleBodyHtmlComponent, StepFrameComponent, StepLostComponent],
  template: `
    @if (flow.record()) {
      <app-step-frame
        [stepNumber]="cms.stepNumber"
        [totalSteps]="cms.totalStep"
        [stepName]="cms.literalStep"
        [buttonText]="cms.literalButtonConfirmAddress"
        [disabled]="!hasAddressComplete() || test.locked()"
        (next)="saveAddress()"
      >
        <section class="card stack">
          <module-body-html [htmlBody]="cms.htmlBody" />
          @if (cms.text) {
            <p>{{ cms.text }}</p>
          }
          <app-address-form [form]="form" />
        </section>
      </app-step-frame>
    } @else {
      <app-step-lost />
    }
  `,
  styleUrl: '../coverage-test.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DiagnosticTestOtherAddressComponent {
  protected readonly cms = injectCmsModule(new DiagnosticTestOtherAddressCmsModel());
  protected readonly flow = injectFlow(coverageTestFlow);
  protected readonly test = injectTestStart(this.cms.cmsLinkSummaryAutodiagnostic, {
    title: this.cms.literalTitleGescalOtherAddress,
    message: this.cms.literalTextGescalOtherAddress,
  });
  private readonly addresses = inject(AddressProvider);

  readonly form = new AddressForm(this.cms.newCustomerAddressCms, 'customer', { postCodeIsOptional: true });
  /** Less than the form asks for elsewhere: the network is the same on every floor. */
  protected readonly hasAddressComplete = computed(() => {
    const { province, locality, street, number } = this.form.newAddress();
    return [province, locality, street, number].every(Boolean);
  });

  protected async saveAddress(): Promise<void> {
    // The tap has left the number's field, and the form may be about to say that there is no such number.
    if (await this.form.lookUpPostCode()) await this.test.at(() => this.locate(this.form.newAddress()));
  }

  private async locate(address: StreetAddress): Promise<AddressCoordinates | undefined> {
    const known = await this.addresses.postData(address);
    if (!known.arvato) return undefined;
    return this.addresses.getCoordinatesByGescal(await this.addresses.getGescalByArvato(known, known.arvato));
  }
}
