import dayjs from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';

dayjs.extend(customParseFormat);

const KEY = 'bannerDashboardMov';

/** Editors write the day first. */
const parse = (date: string) => dayjs(date, ['DD/MM/YYYY', 'D/M/YYYY'], true);

/** Whether this browser's customer has not closed the banner of that date yet. An unreadable date shows none. */
export function isNewBannerDate(date: string): boolean {
  if (!parse(date).isValid()) return false;
  const closed = read();
  return closed === null || (parse(closed).isValid() && !parse(closed).isSame(parse(date)));
}

/** Outlives the session: the browser's own store is not emptied at sign-out. */
export function rememberBannerDate(date: string): void {
  try {
    localStorage.setItem(KEY, date);
  } catch {
    // A browser that keeps nothing shows the banner again next time.
  }
}

function read(): string | null {
  try {
    return localStorage.getItem(KEY);
  } catch {
    return null;
  }
}
