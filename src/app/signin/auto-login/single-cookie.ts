/** The value of a cookie that is there once: of two with one name nobody knows which one holds. */
export function readSingleCookie(name: string): string {
  const values = document.cookie
    .split(';')
    .map((cookie) => cookie.trimStart())
    .filter((cookie) => cookie.startsWith(`${name}=`));
  return values.length === 1 ? values[0].slice(name.length + 1) : '';
}
