const DAY = 24 * 60 * 60 * 1000;

/** How many midnights have passed since a day written as 25-02-2024 or 25/02/2024; not a number if it is no day. */
export function daysSince(text: string): number {
  const [day, month, year] = text.split(/\D+/).map(Number);
  const date = new Date(Date.UTC(year, month - 1, day));
  if (date.getUTCDate() !== day || date.getUTCMonth() !== month - 1) return NaN;
  const today = new Date();
  return (Date.UTC(today.getFullYear(), today.getMonth(), today.getDate()) - date.getTime()) / DAY;
}
