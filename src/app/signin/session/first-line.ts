import { Injectable, inject } from '@angular/core';
import { ActiveUserProvider } from '@app/customer/active-line/active-user.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { LoginIdType } from '@app/shell/session/login-id-type';
import { LineOnScreen } from '@app/shell/session/session-state';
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
    const line = this.find();
    loginData.loginPhoneNumber = line.phoneNumber;
    this.storage.setFirstLoginPhoneNumber(line.phoneNumber).catch(() => undefined);
    const { phoneNumber, profile, service } = this.findLineBefore() ?? line;
    this.activeUser.setFirstActiveCustomerService(phoneNumber, profile, service);
  }

  /** With which line a session goes on that was about this one: the same as it is today or, if it is gone, the first. */
  findNext(line: LineOnScreen): CvProductModel {
    if (!this.utils.hasAppInDevice()) return new CvProductModel();
    const { service } = this.findToday(line) ?? this.find();
    return service.id ? service : this.customerView.getAppServices()[0];
  }

  private find() {
    const { loginType, loginPhoneNumber } = this.session.loginData;
    return [LoginIdType.MSISDN, LoginIdType.EMAIL].includes(loginType)
      ? this.findOwnLine(loginPhoneNumber)
      : this.findOldestLine();
  }

  /** It may have got another number, or another id with a new contract. */
  private findToday({ profile, linkNumber, service }: LineOnScreen) {
    const lines = this.customerView.getAppServices().map((one) => this.customerView.getLine(one));
    return (
      lines.find((line) => line.service.id === service?.id) ??
      lines.find((line) => line.profile === profile && line.linkNumber === linkNumber)
    );
  }

  private findLineBefore() {
    const { lineBefore, loginData } = this.session;
    this.session.lineBefore = undefined;
    return lineBefore?.userId === loginData.userId ? this.findToday(lineBefore.line) : undefined;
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
