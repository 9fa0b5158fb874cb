import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { Platform } from '@ionic/angular/platform';
import { fillHeaders } from '../http/header-templates';
import { HEADER_APIGEE_QMX } from '../http/resource-paths';
import { CmsProfile, PhoneLineType } from '../session/line-profile';
import { LoginIdType } from '../session/login-id-type';
import {
  generateIban,
  hideFirstLastBankAccountDigits,
  isBankAccountValid,
  transformAccountForRequest,
} from './bank-accounts';
import { validateCif, validateNie, validateNif, validateNifNieCif } from './documents';
import { isValidEmail, isValidEmailOtherValidation } from './emails';
import { getPhoneTypeByPhoneNumber, isLandLine, isValidPhoneNumber } from './phones';
import { capitalize, replaceCmsParams } from './texts';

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

/** Small helpers that many features share. Who needs only a plain function takes it from the files beside this one. */
@Injectable({ providedIn: 'root' })
export class AppUtilsProvider {
  private readonly platform = inject(Platform);

  readonly validateNif = validateNif;
  readonly validateNie = validateNie;
  readonly validateCif = validateCif;
  readonly validateNifNieCif = validateNifNieCif;
  readonly isValidPhoneNumber = isValidPhoneNumber;
  readonly isLandLine = isLandLine;
  readonly getPhoneTypeByPhoneNumber = getPhoneTypeByPhoneNumber;
  readonly isValidEmail = isValidEmail;
  readonly isValidEmailOtherValidation = isValidEmailOtherValidation;
  readonly isBankAccountValid = isBankAccountValid;
  readonly generateIban = generateIban;
  readonly transformAccountForRequest = transformAccountForRequest;
  readonly hideFirstLastBankAccountDigits = hideFirstLastBankAccountDigits;
  readonly replaceCmsParams = replaceCmsParams;
  readonly capitalize = capitalize;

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

  deleteDashCharacter(text: string): string {
    return text.replaceAll('-', '');
  }

  /** Some services want the letter of a document set apart: "12345678-Z", "B-12345674". */
  fixDocIdForMicroServiceRequest(document: string, type: LoginIdType): string {
    if (document.length !== 9 || document.includes('-')) return document;
    const end = type === LoginIdType.CIF ? 1 : 8;
    return `${document.slice(0, end)}-${document.slice(end)}`;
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

  /** The pattern is a regular expression, the replacement a plain text. */
  replaceAll(text: string | undefined, pattern: string, replacement: string): string | undefined {
    return text?.replace(new RegExp(pattern, 'g'), () => replacement);
  }

  getOnlyNumber(text: string): string {
    return text.replace(/\D/g, '');
  }

  isAlfaNumeric(text: string): boolean {
    return /^[a-zA-Z\d]*$/.test(text);
  }

  /** Whether the text is too short. */
  isMinLength(text: string, length: number): boolean {
    return text.length < length;
  }
}
