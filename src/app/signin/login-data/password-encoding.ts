/** A typed password in the form in which the app hands it on: base64 of its UTF-8 bytes. */
export const encodePassword = (password: string): string =>
  btoa(String.fromCharCode(...new TextEncoder().encode(password)));

/** The password as it was typed; "" for a text that is no encoded password. */
export function decodePassword(encoded: string): string {
  const bytes = readBase64(encoded);
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(Uint8Array.from(bytes, (byte) => byte.charCodeAt(0)));
  } catch {
    // Records of earlier versions hold one byte for each letter.
    return bytes;
  }
}

function readBase64(text: string): string {
  try {
    return atob(text);
  } catch {
    return '';
  }
}
