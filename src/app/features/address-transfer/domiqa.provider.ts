import { Injectable, inject } from '@angular/core';
import { BlockLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { formatDate } from '@app/shell/format/dates';
import { escapeHtml } from '@app/shell/format/texts';
import { imageAlert } from '@app/shell/overlays/alert-images';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { LineOnScreen } from '@app/shell/session/session-state';
import { TransferOfAddressModel } from './transfer-of-address.model';

export interface LandLineServiceItem {
  readonly phoneNumber: string;
  readonly isADSL: boolean;
  readonly serviceAddress: string;
  readonly line: LineOnScreen;
}

interface Refusal {
  title: string;
  message: string;
  button: string;
  imageUrl?: string;
}

const installationOf = ({ productCharacteristic }: CvProductModel) =>
  productCharacteristic.getProductCharacteristicByName('DIR_INSTALACION')?.value ?? '';

/**
 * Of the landlines those that a page about this line may move: that line, or what is in the same home as a fibre. A
 * mobile, like no line at all, leaves it open.
 */
export function landlinesFor(
  line: BlockLine | undefined,
  landlines: readonly LandLineServiceItem[],
): readonly LandLineServiceItem[] {
  const own = landlines.filter(({ phoneNumber }) => phoneNumber === line?.phoneNumber);
  if (own.length) return own;
  const home = line && installationOf(line.service);
  return landlines.filter(({ serviceAddress }) => !home || serviceAddress === home);
}

/** Which landlines can move. */
@Injectable({ providedIn: 'root' })
export class DomiqaProvider {
  private readonly customer = inject(CustomerViewProvider);
  private readonly alerts = inject(AlertProvider);

  /** `adslTypes` is the editors' free text. A line of unknown technology is in any text, and so can't move. */
  checkLandLines(adslTypes: string): LandLineServiceItem[] {
    return this.customer.getAllTelephoneNumbersLands().map((phoneNumber) => {
      const service = this.customer.getActiveCustomerServiceByPhoneAndProfile(phoneNumber, CmsProfile.LANDLINE);
      return {
        phoneNumber,
        isADSL: adslTypes.toUpperCase().includes(this.customer.getPacketTechnologyByService(service).toUpperCase()),
        serviceAddress: installationOf(service),
        line: this.customer.getLine(service),
      };
    });
  }

  startTransfer({ phoneNumber, serviceAddress }: LandLineServiceItem): TransferOfAddressModel {
    const fibres = this.customer
      .getServices()
      .filter((service) => serviceAddress && installationOf(service) === serviceAddress && /FIBRA/i.test(service.name));
    return {
      landlineParams: phoneNumber,
      selectedAddressParams: serviceAddress,
      myService: fibres.at(-1),
      startDate: formatDate(new Date(), 'DD/MM/YYYY HH:mm:ss'),
    };
  }

  /** Says why there will be no move: the line is ADSL, or the dwelling has no coverage. Resolves however it closed. */
  refuse({ title, message, button, imageUrl }: Refusal): Promise<void> {
    const picture = imageUrl ? `<div><img class="img-100" alt="" src="${escapeHtml(imageUrl)}"></div>` : '';
    const alert = imageAlert({
      title,
      message: message + picture,
      firstText: button,
      closeHandler: () => undefined,
      enableBackdropDismiss: true,
      cssClass: 'clean-alert button-popup',
    });
    return this.alerts.presentAlert(alert).dismissed;
  }
}
