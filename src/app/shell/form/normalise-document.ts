/** A Spanish document as the backend knows it, however it was typed: no dashes, zeros in front, capital letters. */
export const normaliseDocument = (text: string): string =>
  text.trim().replaceAll('-', '').padStart(9, '0').toUpperCase();
