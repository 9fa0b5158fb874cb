/**
 * How the keys of a family of answers begin, by which they are dropped together. Each value is closed off, so that
 * dropping what belongs to "12" leaves what belongs to "123".
 */
export const answerKey = (...values: (string | undefined)[]): string =>
  values.map((value = '') => `${value}|`).join('');
