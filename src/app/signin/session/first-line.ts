import { Injectable, inject } from '@angular/core';
import { ActiveUserProvider } from '@app/customer/active-line/active-user.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { LoginIdType } from '@app/shell/session/login-id-type';
import { LoginStorageProvider } from '../login-data/login-storage.provider';
import { LoginSession } from './login-session';

/** Chooses the line that a session begins with. */
@Injectable({ providedIn: 'root' })
export class FirstLine {
  private readonly session = inject(LoginSession);
  private readonly storage = inject(LoginStorageProvider);
  private readonly customerView = inject(CustomerViewProvider);
  private readonly activeUser = inject(ActiveUserProvider);
  private readonly utils = inject(AppUtilsProvider);

  /** A desktop browser shows all lines and begins without an active one. */
  activate(): void {
    if (!this.utils.hasAppInDevice()) return;
    const { loginData } = this.session;
    const line = [LoginIdType.MSISDN, LoginIdType.EMAIL].includes(loginData.loginType)
      ? this.findOwnLine(loginData.loginPhoneNumber)
      : this.findOldestLine();
    loginData.loginPhoneNumber = line.phoneNumber;
    this.storage.setFirstLoginPhoneNumber(line.phoneNumber).catch(() => undefined);
    const { phoneNumber, profile, service } = this.findLineBefore() ?? line;
    this.activeUser.setFirstActiveCustomerService(phoneNumber, profile, service);
  }

  private findLineBefore() {
    const { lineBefore, loginData } = this.session;
    this.session.lineBefore = undefined;
    if (lineBefore?.userId !== loginData.userId) return undefined;
    const { phoneNumber, profile, service } = lineBefore.line;
    const found = this.customerView.getAppServices().find(({ id }) => id === service?.id);
    return found && { phoneNumber, profile, service: found };
  }

  private findOwnLine(phoneNumber: string) {
    const profile = CmsProfile.MOBILE;
    return {
      phoneNumber,
      profile,
      service: this.customerView.getActiveCustomerServiceByPhoneAndProfile(phoneNumber, profile),
    };
  }

  private findOldestLine() {
    const landline = this.customerView.getOldestLandLineService();
    const broadband = this.customerView.getOldestBroadBandService();
    const [service, profile] = landline.id
      ? [landline, CmsProfile.LANDLINE]
      : broadband.id
        ? [broadband, CmsProfile.BROADBAND]
        : [this.customerView.getOldestMobileLineService(), CmsProfile.MOBILE];
    return { phoneNumber: this.customerView.getServiceRelatedPhoneNumber(service, profile), profile, service };
  }
}
