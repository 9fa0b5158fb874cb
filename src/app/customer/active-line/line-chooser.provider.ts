import { Injectable, inject } from '@angular/core';
import { CmsPageId } from '@app/cms/cms-page-id';
import { pagesAboutTheLine } from '@app/cms/page/page-looks';
import { LineChooser, LinkedLine } from '@app/shell/deep-links/deeplink.provider';
import { formatPhoneNumber, isLandLine, isValidPhoneNumber } from '@app/shell/format/phones';
import { paragraphs, replaceCmsParams } from '@app/shell/format/texts';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LoadingProvider } from '@app/shell/overlays/loading.provider';
import { CmsProfile, isTvProfile } from '@app/shell/session/line-profile';
import { LineOnScreen } from '@app/shell/session/session-state';
import { CustomerViewProvider } from '../customer-view/customer-view.provider';
import { CvProductModel } from '../customer-view/cv-product.model';

/** They are about a line too, or about the account that pays for it, though their bar doesn't name the line. */
const otherPagesAboutTheLine: readonly string[] = [
  CmsPageId.MY_INVOICES,
  'billComparison',
  'billingAccounts',
  'changeBillingAddress',
  'invoiceDetail',
  'invoiceFormat',
  'invoicePayment',
  'paginabasica_billing_cycle',
  'pukCode',
  'simReason',
  'transferHome',
  'twelveLastInvoices',
  'unsubscribeService',
];

/** Finds the line that a link into the app is for. */
@Injectable({ providedIn: 'root' })
export class LineChooserProvider implements LineChooser {
  private readonly customerView = inject(CustomerViewProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly loading = inject(LoadingProvider);

  async find(line: LinkedLine): Promise<LineOnScreen | undefined> {
    const found = this.findKnown(line);
    const isIt = found && (!line.profile || found.profile === line.profile);
    // A landline whose television is unknown may have none, as the customer's data have just told.
    if (isIt || !line.phoneNumber || (found && this.customerView.isFresh)) return found;
    // The first message about a new line comes when the session still knows nothing of it.
    await this.loading.during(this.customerView.lookAgain());
    return this.findKnown(line);
  }

  /** Also for a link that is wrong about the kind of line, and for one that names none. */
  isOwn(phoneNumber: string): boolean {
    const values = this.customerView
      .getServices()
      .flatMap(({ productCharacteristic }) => productCharacteristic.allProductCharacteristics);
    return !phoneNumber || values.some(({ value }) => value === phoneNumber);
  }

  tellOfOthers(phoneNumber: string, pageId: string): void {
    const holder = this.customerView.getCustomerPersonalData();
    const name = holder.getFullName().trim() || holder.documentId;
    // Without a name the session has ended meanwhile.
    if (!name || this.isOwn(phoneNumber) || !(pagesAboutTheLine.has(pageId) || otherPagesAboutTheLine.includes(pageId)))
      return;
    const message =
      'El enlace es para el $1, que no está entre tus líneas. Has entrado como $2: aquí solo ves lo tuyo.';
    this.alerts.presentWarning(
      'Es de otra línea',
      paragraphs(replaceCmsParams(message, [formatPhoneNumber(phoneNumber), name])),
    );
  }

  private findKnown(line: LinkedLine): LineOnScreen | undefined {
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
