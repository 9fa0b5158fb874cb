/*
 * Greets a customer who has no line yet and offers a button to the order. The customer view is
 * loaded through `blockData`, whose value is either the personal data or the marker 'hasLines',
 * and with the marker the template renders nothing. Until a value is there, the frame is already
 * in place, and a failed load shows the CMS's error text in it. On a phone the greeting carries
 * the name; in a browser one subtitle stands in its place.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { CustomerPersonalDataModel } from '../customer-view/customer-personal-data';
import { CustomerViewProvider } from '../customer-view/customer-view.provider';
import { NoActiveServiceDashboardCmsModel } from './no-active-service-dashboard.cms-model';

/** The dashboard of a customer whose first line is still on its way; others see nothing of it. */
@Component({
  selector: 'no-active-service-dashboard',
  imports: [BlockFrameComponent, ModuleBodyHtmlComponent],
  template: `
    @let person = customer.value();
    @if (person !== 'hasLines') {
      <app-block-frame [data]="customer" [errorText]="cms.errorMessage">
        <section class="card">
          @if (isPhone) {
            <h1>
              {{ cms.literalTitle }} <strong>{{ person?.name }}</strong>
            </h1>
            <h2>{{ cms.literalSubtitle }}</h2>
          } @else {
            <h2>{{ cms.literalSubtitleWeb }}</h2>
          }
          <module-body-html [htmlBody]="cms.literalDescription" />
          @if (cms.truckLogo.url) {
            <img [src]="cms.truckLogo.url" [alt]="cms.truckLogo.alternativeText" />
          }
          <button class="button" type="button" (click)="openLink(cms.cmsLinkOrders)">{{ cms.literalButton }}</button>
        </section>
      </app-block-frame>
    }
  `,
  styleUrl: './no-active-service-dashboard.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoActiveServiceDashboardComponent {
  protected readonly cms = injectCmsModule(new NoActiveServiceDashboardCmsModel());
  /**
   * Fixed for the life of the component; it chooses between the two headings.
   */
  protected readonly isPhone = inject(AppUtilsProvider).hasAppInDevice();
  private readonly customerView = inject(CustomerViewProvider);
  protected readonly openLink = injectOpenLink();

  /**
   * A customer id means that the view is already filled, so the person can be read at once;
   * without one the value starts as undefined. `customerView` must be declared above, as this
   * reads it straight away.
   */
  protected readonly customer = blockData(() => this.getPersonalDataFromCustomerView(), {
    known: this.customerView.getCustomerId() ? this.readPerson() : undefined,
  });

  private async getPersonalDataFromCustomerView(): Promise<CustomerPersonalDataModel | 'hasLines'> {
    // Waits only for the view to be filled; the result is then read from the provider. A rejection
    // passes on to `blockData`.
    await this.customerView.getData();
    return this.readPerson();
  }

  /**
   * Gives a marker instead of undefined for a customer with lines, because undefined already means
   * that nothing is known yet, and that must show the frame.
   */
  private readPerson(): CustomerPersonalDataModel | 'hasLines' {
    if (this.customerView.getAppServices().length) return 'hasLines';
    return this.customerView.getCustomerPersonalData();
  }
}
