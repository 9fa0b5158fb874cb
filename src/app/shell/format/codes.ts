/**
 * The one-time code in a message that was pasted as a whole: the first number of that many digits, be it in one, or in
 * even groups as in "8844-7396" or "88 44 73 96". Those of dates and of phone numbers are uneven.
 */
export function findCode(message: string, length: number): string | undefined {
  for (const size of [length, 4, 3, 2].filter((size) => length % size === 0)) {
    const groups = `\\d{${size}}(?:[\\s\\p{Pd}]+\\d{${size}}){${length / size - 1}}`;
    const code = new RegExp(`(?:^|[^\\p{L}\\d])(${groups})(?![\\p{L}\\d])`, 'u').exec(message);
    if (code) return code[1].replace(/\D/g, '');
  }
  return undefined;
}
