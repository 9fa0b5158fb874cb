import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { AlertWarningNewComponent } from '@app/cms/warning/alert-warning-new.component';
import { TokenManagementRequestModel } from '@app/credentials/token-management/token-management-request.model';
import { TokenManagementProvider } from '@app/credentials/token-management/token-management.provider';
import { injectLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { LineDevicesProvider } from '@app/domain/insurance/line-devices.provider';
import { Analytics } from '@app/shell/analytics/analytics';
import { withoutFirstDash } from '@app/shell/format/documents';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { isLandLine } from '@app/shell/format/phones';
import { openExternallyLater } from '@app/shell/native/system-browser';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { PriceComponent } from '@app/shell/price/price.component';
import { MobileInsuranceDetailsCmsModel } from './mobile-insurance-details.cms-model';
import { MobileInsuranceDetailsViewModel, detailsOf } from './mobile-insurance-details.view-model';

/** The insurance of one device, and the way to the insurer's repair service. */
@Component({
  selector: 'mobile-insurance-details',
  imports: [
    AlertWarningNewComponent,
    BlockFrameComponent,
    CmsPillComponent,
    ModuleBodyHtmlComponent,
    ModuleImageComponent,
    ModuleTitleComponent,
    PhoneNumberPipe,
    PriceComponent,
    StepLostComponent,
  ],
  templateUrl: './mobile-insurance-details.component.html',
  styles: `
    section > .tag {
      align-self: start;
    }

    small {
      font-weight: 400;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileInsuranceDetailsComponent {
  protected readonly cms = injectCmsModule(new MobileInsuranceDetailsCmsModel());
  protected readonly line = injectLine();
  protected readonly deviceImei = injectPageParam(SharedNavParamKey.idProductMoreInfo);
  private readonly devices = inject(LineDevicesProvider);
  private readonly customer = inject(CustomerViewProvider);
  private readonly tokens = inject(TokenManagementProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly analytics = inject(Analytics);

  protected readonly deviceID = isLandLine(this.line?.phoneNumber ?? '') ? this.cms.literalSerie : this.cms.literalImei;
  /** Null for a device without insurance. */
  protected readonly details = blockData(() => this.getInsuranceInfo(), {
    rereadAfter: 'changes',
    isEmpty: (insurance) => !insurance,
  });
  protected readonly isOpening = signal(false);

  protected async goToLink(): Promise<void> {
    const { extLinkZurich: link, literalErrorTitle: title, literalErrorMessage: message } = this.cms;
    const open = openExternallyLater();
    this.isOpening.set(true);
    try {
      open(link.url + (await this.getSSOToken()));
      link.eventAnalytic.sendEvent(this.analytics);
    } catch {
      open();
      void this.alerts.tell({ kind: 'error', title, message });
    } finally {
      this.isOpening.set(false);
    }
  }

  /** Tells the insurer's site who the customer is. The blank after the comma is part of what that site expects. */
  private async getSSOToken(): Promise<string> {
    const documentId = JSON.stringify(withoutFirstDash(this.customer.getDocId()));
    const customerName = JSON.stringify(this.customer.getCustomerPersonalData().name);
    const text = `{"documentId":${documentId}, "customerName":${customerName}}`;
    const request = new TokenManagementRequestModel('TimedThirdPartyEncryption', 'ZURICH', text);
    return (await this.tokens.postData(request)).token;
  }

  private async getInsuranceInfo(): Promise<MobileInsuranceDetailsViewModel | null> {
    if (!this.line || !this.deviceImei) return null;
    const insurances = await this.devices.getInsurances(this.line.phoneNumber);
    const insurance = insurances.find(({ id }) => id === this.deviceImei);
    return insurance ? detailsOf(insurance, this.cms) : null;
  }
}
