/*
 * Both run while the customer types. Every character fits one place of the pattern only, so that no
 * text, however odd, makes them try again and again.
 */
const plain = /^\w+([.-]\w+)*@\w+([.-]\w+)*\.\w{2,4}$/;

const run = String.raw`[^<>()[\]\\.,;:\s@"]+`;
const strict = new RegExp(
  String.raw`^(${run}(\.${run})*|".+")@(\[\d{1,3}(\.\d{1,3}){3}\]|([a-zA-Z\d-]+\.)+[a-zA-Z]{2,4})$`,
);

/** Word characters with single dots and dashes between them. */
export const isValidEmail = (text: string): boolean => plain.test(text);

/** Takes also other signs before the "@", a quoted name, and an IP address in brackets. */
export const isValidEmailOtherValidation = (text: string): boolean => strict.test(text);
