import { JsonRecord, readText } from '@app/shell/json/read-json';

/**
 * The texts for single errors of the backend. An editor lists their codes under "codeError", with commas between,
 * and writes each text under a key of its own that ends in the code.
 */
export function readErrorTexts(json: JsonRecord, keyPrefix: string): ReadonlyMap<number, string> {
  const codes = readText(json['codeError'])
    .split(',')
    .map((code) => code.trim());
  const texts = codes.map((code): [number, string] => [Number(code), readText(json[keyPrefix + code])]);
  return new Map(texts.filter(([, text]) => text));
}
