import { Injectable, inject } from '@angular/core';
import { LineChooser, LinkedLine } from '@app/shell/deep-links/deeplink.provider';
import { isLandLine, isValidPhoneNumber } from '@app/shell/format/phones';
import { CmsProfile } from '@app/shell/session/line-profile';
import { CustomerViewProvider } from '../customer-view/customer-view.provider';
import { CvProductModel } from '../customer-view/cv-product.model';
import { ChangeActiveServiceProvider } from './change-active-service.provider';

/** Finds the line that a link into the app is for. A line that the customer doesn't have changes nothing. */
@Injectable({ providedIn: 'root' })
export class LineChooserProvider implements LineChooser {
  private readonly customerView = inject(CustomerViewProvider);
  private readonly changeActiveService = inject(ChangeActiveServiceProvider);

  async activate(line: LinkedLine): Promise<void> {
    const service = this.find(line);
    if (service?.id) await this.changeActiveService.changeActiveService(service);
  }

  private find({ phoneNumber = '', profile }: LinkedLine): CvProductModel | undefined {
    if (phoneNumber && profile) {
      return this.customerView.getActiveCustomerServiceByPhoneAndProfile(phoneNumber, profile);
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
