import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { Platform } from '@ionic/angular/platform';
import { fillHeaders } from '../http/header-templates';
import { HEADER_APIGEE_QMX } from '../http/resource-paths';
import { CmsProfile, PhoneLineType } from '../session/line-profile';
import { LoginIdType } from '../session/login-id-type';

/** A product of the customer, as far as its phone number is concerned. */
interface ProductWithCharacteristics {
  productCharacteristic: { getProductCharacteristicByName(name: string): { value: string } | undefined };
}

const lineTypes: Partial<Record<CmsProfile, string>> = {
  [CmsProfile.LANDLINE]: PhoneLineType.LANDLINE,
  [CmsProfile.MOBILE]: PhoneLineType.MOBILE,
  [CmsProfile.BROADBAND]: PhoneLineType.MOBILE,
  [CmsProfile.TV]: PhoneLineType.TV,
  [CmsProfile.TV_BRIV]: PhoneLineType.TV_BRIV,
};

const loginTypeLiterals: Record<LoginIdType, string> = {
  [LoginIdType.MSISDN]: 'MSISDN',
  [LoginIdType.NIF_NIE]: 'NIF',
  [LoginIdType.CIF]: 'CIF',
  [LoginIdType.EMAIL]: 'EMAIL',
  [LoginIdType.PASSPORT]: 'PASSPORT',
};

/** Small helpers that many features share. The checks of what customers type are plain functions in the files beside this one. */
@Injectable({ providedIn: 'root' })
export class AppUtilsProvider {
  private readonly platform = inject(Platform);

  /** The headers that the in-house API layer asks for. */
  createHeaderQmx(token?: string | null, document?: string | null): Record<string, string> {
    if (environment.env.jwtEks) return { Authorization: `Bearer ${token ?? ''}` };
    const customer = document ?? '';
    return fillHeaders(HEADER_APIGEE_QMX, {
      customer_document: customer,
      appOrBrowser: environment.env.browserMode ? 'MOVILIZADO' : 'APP',
      uuid: `${customer}-${Date.now()}`,
    });
  }

  cmsProfileToString(profile: CmsProfile): string {
    return lineTypes[profile] ?? 'default';
  }

  /** Whether this is a phone or tablet; a browser on one counts too. */
  hasAppInDevice(): boolean {
    return this.platform.is('android') || this.platform.is('ios');
  }

  getPageIdDashboard(): string {
    return this.hasAppInDevice() ? 'dashboardApp' : 'dashboardWeb';
  }

  getPageIdMenuPrivate(): string {
    return this.hasAppInDevice() ? 'menuPrivate' : 'menuPrivateWeb';
  }

  /** Editors list in a text the pages on which phones don't show a component. */
  showComponentOnlyWeb(hiddenOn: string, pageId: string): boolean {
    return !this.hasAppInDevice() || !hiddenOn || !hiddenOn.includes(pageId);
  }

  checkListUser(list: readonly string[], user: string): boolean {
    return !list.length || list.includes(user);
  }

  getCookieByName(name: string): string | undefined {
    const cookies = document.cookie.split(';').map((cookie) => cookie.trimStart());
    return cookies.find((cookie) => cookie.startsWith(`${name}=`))?.slice(name.length + 1);
  }

  getLiteralLoginType(type: LoginIdType): string | undefined {
    return loginTypeLiterals[type];
  }

  /** The customer's first landline number, else the first mobile one. */
  getFixedOrMobile(products: readonly ProductWithCharacteristics[]): string {
    const first = (name: string) =>
      products
        .map((product) => product.productCharacteristic.getProductCharacteristicByName(name)?.value)
        .find(Boolean);
    return first('TELEFONO_FIJO') ?? first('TELEFONO_MOVIL') ?? '';
  }

  isAlfaNumeric(text: string): boolean {
    return /^[a-zA-Z\d]*$/.test(text);
  }

  /** Whether the text is too short. */
  isMinLength(text: string, length: number): boolean {
    return text.length < length;
  }
}
