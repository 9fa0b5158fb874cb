import { Injectable, inject } from '@angular/core';
import { LineChooser, LinkedLine } from '@app/shell/deep-links/deeplink.provider';
import { isLandLine, isValidPhoneNumber } from '@app/shell/format/phones';
import { CmsProfile, isTvProfile } from '@app/shell/session/line-profile';
import { LineOnScreen } from '@app/shell/session/session-state';
import { CustomerViewProvider } from '../customer-view/customer-view.provider';
import { CvProductModel } from '../customer-view/cv-product.model';

/** Finds the line that a link into the app is for. */
@Injectable({ providedIn: 'root' })
export class LineChooserProvider implements LineChooser {
  private readonly customerView = inject(CustomerViewProvider);

  find(line: LinkedLine): LineOnScreen | undefined {
    const service = this.findService(line);
    return service?.id ? this.customerView.getLine(service) : undefined;
  }

  private findService({ phoneNumber = '', profile }: LinkedLine): CvProductModel | undefined {
    if (phoneNumber && profile) {
      const service = this.customerView.getActiveCustomerServiceByPhoneAndProfile(phoneNumber, profile);
      // The page of a television to come is about the line that it will go with.
      return service.id || !isTvProfile(profile) ? service : this.findService({ phoneNumber });
    }
    if (isLandLine(phoneNumber)) return this.customerView.getAppLandLineServiceByPhoneNumber(phoneNumber);
    if (isValidPhoneNumber(phoneNumber)) {
      // A broadband line's number looks like a mobile's, and links have no word for its profile.
      return (
        this.customerView.getAppMobileLineServiceByPhoneNumber(phoneNumber) ??
        this.customerView.getActiveCustomerServiceByPhoneAndProfile(phoneNumber, CmsProfile.BROADBAND)
      );
    }
    return phoneNumber ? undefined : this.findOldest(profile);
  }

  private findOldest(profile?: CmsProfile): CvProductModel | undefined {
    switch (profile) {
      case CmsProfile.LANDLINE:
        return this.customerView.getOldestLandLineService();
      case CmsProfile.MOBILE:
        return this.customerView.getOldestMobileLineService();
      case CmsProfile.BROADBAND:
        return this.customerView.getOldestBroadBandService();
      case CmsProfile.TV:
      case CmsProfile.TV_BRIV:
        return this.customerView.getOldestTvService(profile);
      default:
        return undefined;
    }
  }
}
