/** Anything that came from outside as JSON. */
export type Json = any;

export type JsonRecord = Record<string, Json>;

const isRecord = (value: unknown): value is JsonRecord =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** The value as a record; an empty one when it is anything else. */
export const readRecord = (value: unknown): JsonRecord => (isRecord(value) ? value : {});

/** A text; numbers and flags are written out, anything else gives the default. */
export function readText(value: unknown, fallback = ''): string {
  if (typeof value === 'string') return value;
  return typeof value === 'number' || typeof value === 'boolean' ? String(value) : fallback;
}

/** A finite number, also from a text that holds one. */
export function readNumber(value: unknown, fallback = 0): number {
  const number = typeof value === 'string' && value.trim() !== '' ? Number(value) : value;
  return typeof number === 'number' && Number.isFinite(number) ? number : fallback;
}

/** A flag: only true itself counts, or the text that the caller names. */
export const readFlag = (value: unknown, yes: string | true = true): boolean => value === true || value === yes;

/** Each element read by the given function; no list gives an empty one. */
export const readList = <T>(value: unknown, read: (element: Json) => T): T[] =>
  Array.isArray(value) ? value.filter((element) => element !== null && element !== undefined).map(read) : [];

/** A list of texts or ids, which may be written with and without quotes. */
export const readTextList = (value: unknown): string[] => readList(value, (element) => readText(element));

/** The entries of one text with commas between them, each as it was written; empty ones are left out. */
export const readCommaList = (value: unknown): string[] => readText(value).split(',').filter(Boolean);

/** The same where blanks may stand beside the commas, or in their place. */
export const readWords = (value: unknown): string[] => readText(value).match(/[^\s,]+/g) ?? [];

/** The named members of a record as texts, empty where it lacks them. */
export function readTexts<Name extends string>(json: Json, names: readonly Name[]): Record<Name, string> {
  const record = readRecord(json);
  return Object.fromEntries(names.map((name) => [name, readText(record[name])])) as Record<Name, string>;
}
