import { ServiceCharacteristicModel } from '@app/customer/line-services/line-service-request.model';
import { environment } from '@env';

export enum TvServiceOperation {
  CHANGEPINTAMSELTV = 'CAMBIOPIN',
  UPDATEPARENTALPIN = 'UPDATEPARENTALPIN',
}

export enum TvServiceKind {
  /** Contracts a TV product. The post's name is "BTV" for the brand's own TV service, "QTV" for the group's. */
  MODIFICATION = 'MODIFICACION',
}

const CHANNEL = 'BRIVONA';

const characteristics = (values: Record<string, string>): ServiceCharacteristicModel[] =>
  Object.entries(values).map(([name, value]) => new ServiceCharacteristicModel(name, value));

// What `ServiceProvider.postData` sends with each operation on a TV service.

export const createRequesResetPinTamselTv = (pin: string, phoneNumber: string) =>
  characteristics({ pin, externalID: phoneNumber, canal: CHANNEL });

export const createRequesResetPinCode = (parentalPIN: string, phoneNumber: string) =>
  characteristics({ parentalPIN, externalID: phoneNumber, canal: CHANNEL });

export const createRequesDeleteDeviceTamselTv = (serialNumber: string) =>
  characteristics({ serialNumber, canal: CHANNEL });

export const createRequestContractTamselTvProduct = (productId: string) =>
  characteristics({ PAlistToAdd: productId, canal: 'DORP' });

/** Four digits, other than those that every service comes with. */
export const isValidPins = (pin = ''): boolean => /^\d{4}$/.test(pin) && pin !== environment.defaultTvPin;

/** A repetition that isn't there yet doesn't differ. */
export const isEqualsPasswordsOrPins = (first?: string | null, second?: string | null): boolean =>
  typeof first !== 'string' || typeof second !== 'string' || first === second;
