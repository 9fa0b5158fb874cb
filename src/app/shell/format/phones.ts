import { PhoneLineType } from '../session/line-profile';

export const isValidPhoneNumber = (text: string): boolean => /^[6-9]\d{8}$/.test(text);

export const isLandLine = (text: string): boolean => /^[89]/.test(text);

export const getPhoneTypeByPhoneNumber = (phoneNumber: string): PhoneLineType =>
  isLandLine(phoneNumber) ? PhoneLineType.LANDLINE : PhoneLineType.MOBILE;

/** Three groups of three characters. */
export const groupInThrees = (text: string): string => `${text.slice(0, 3)} ${text.slice(3, 6)} ${text.slice(6)}`;

/** A phone number as logs may show it. */
export const maskPhoneNumber = (phoneNumber: string): string => phoneNumber.replace(/.(?=.{3})/g, '*');
