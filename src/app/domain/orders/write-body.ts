import { Json } from '@app/shell/json/read-json';

/** Stands for a text that must be sent although it is empty. */
const EMPTY_TEXT = Symbol('empty text');
export type KeptText = string | typeof EMPTY_TEXT;

export const keptEvenIfEmpty = (text: string): KeptText => text || EMPTY_TEXT;

const saysNothing = (written: Json): boolean =>
  written === undefined ||
  written === null ||
  written === '' ||
  (typeof written === 'object' && !Object.keys(written).length);

/**
 * A body as the ordering services take it: without empty texts, lists and parts, at any depth. Numbers and flags
 * always stay, and so does each entry of a list, even one of which nothing is left.
 */
export function writeBody(value: Json): Json {
  if (Array.isArray(value)) return value.map(writeBody);
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(
    Object.entries(value).flatMap(([name, member]) => {
      if (member === EMPTY_TEXT) return [[name, '']];
      const written = writeBody(member);
      return saysNothing(written) ? [] : [[name, written]];
    }),
  );
}
