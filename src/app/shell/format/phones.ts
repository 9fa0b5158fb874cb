import { PhoneLineType } from '../session/line-profile';

export const isValidPhoneNumber = (text: string): boolean => /^[6-9]\d{8}$/.test(text);

/**
 * The phone number in what was typed or pasted: "611 222 333", "+34 611-222-333" and "0034611222333" are 611222333.
 * One of another country keeps its prefix, or its first nine digits could pass for a Spanish number.
 */
export function readPhoneNumber(text: string): string {
  const number = text.replace(/[^\d+]/g, '').replace(/^(\+|00)?34(?=\d{9})/, '');
  return /^[6-9]/.test(number) ? number.slice(0, 9) : number;
}

export const isLandLine = (text: string): boolean => /^[89]/.test(text);

export const getPhoneTypeByPhoneNumber = (phoneNumber: string): PhoneLineType =>
  isLandLine(phoneNumber) ? PhoneLineType.LANDLINE : PhoneLineType.MOBILE;

/** Three groups of three characters. */
export const groupInThrees = (text: string): string => `${text.slice(0, 3)} ${text.slice(3, 6)} ${text.slice(6)}`;

/** Nine characters in groups of three; anything else as it is. */
export const formatPhoneNumber = (text: string): string => (text.length === 9 ? groupInThrees(text) : text);

/** A phone number in groups of three, without its country prefix and however it was spaced; anything else as it is. */
export function formatLastNine(text: string): string {
  const number = text.replace(/\s/g, '').slice(-9);
  return /^\d{9}$/.test(number) ? groupInThrees(number) : text;
}

/** A phone number as logs may show it. */
export const maskPhoneNumber = (phoneNumber: string): string => phoneNumber.replace(/.(?=.{3})/g, '*');
