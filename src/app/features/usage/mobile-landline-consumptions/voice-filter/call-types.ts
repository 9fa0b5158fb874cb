import { JsonRecord, readText } from '@app/shell/json/read-json';
import { DetailedUsageRecordModel } from '../../detailed-usage/usage-record.model';

/** A kind of call that the customer can pick, and the codes by which its calls are known. */
export interface CallType {
  title: string;
  /** Absent for the choice of all calls. */
  codes?: string[];
  /** What else must hold where a code is found in the type of a call. */
  fits?: (callType: string, code: string) => boolean;
}

const kinds = [
  'NationalMobile',
  'NationalLandline',
  'International',
  'Numbers90X80X',
  'ShortNumbers',
  'Roaming',
  'Others',
];

/** Mobile lines name their calls more freely, so a code alone would match too much. */
const mobileConditions: Partial<Record<string, CallType['fits']>> = {
  International: (callType) => callType.startsWith('Internacional'),
  Numbers90X80X: (callType, code) => {
    const place = callType.indexOf(code);
    return place < 1 || callType[place - 1] === ' ';
  },
};

const readCodes = (list: unknown): string[] => (typeof list === 'string' ? list.toUpperCase().split(',') : []);

/** The editors write codes as a list without blanks, under keys of their own for mobile lines. */
export function readCallTypes(json: JsonRecord, isMobile: boolean): CallType[] {
  const types = kinds
    .filter((kind) => isMobile || kind !== 'Roaming')
    .map((kind) => ({
      title: readText(json[`literal${isMobile && kind !== 'Roaming' ? 'Mobile' : ''}CallType${kind}`]),
      codes: readCodes(json[`${isMobile ? 'mobileCallType' : 'callType'}${kind}`]),
      fits: isMobile ? mobileConditions[kind] : undefined,
    }));
  return [{ title: readText(json['literalAllMobileCallTypes']) }, ...types].filter(({ title }) => title);
}

/** The calls of a type, code by code; one that has two of the codes is listed once. */
export function callsOfType(calls: DetailedUsageRecordModel[], { codes, fits }: CallType): DetailedUsageRecordModel[] {
  if (!codes) return calls;
  const matches = (code: string) =>
    calls.filter(({ type }) => type.toUpperCase().includes(code) && (fits?.(type, code) ?? true));
  return [...new Set(codes.flatMap(matches))];
}
