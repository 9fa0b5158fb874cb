/**
 * The one-time code in a message that was pasted as a whole: the first number of that many digits, be it in one, or in
 * groups as in "8844-7396".
 */
export function findCode(message: string, length: number): string | undefined {
  for (const gap of ['', '[\\s\\p{Pd}]*']) {
    const code = new RegExp(`(?:^|[^\\p{L}\\d])(\\d(?:${gap}\\d){${length - 1}})(?!\\d)`, 'u').exec(message);
    if (code) return code[1].replace(/\D/g, '');
  }
  return undefined;
}
