import type {} from '../app/device/analytics/google-analytics.provider';

/**
 * Stands in for the second tag manager of the page that hosts the app: `utag.records` holds what
 * the app reported. Without `utag` the app must go on.
 */
const records: { action: 'view' | 'link'; report: unknown }[] = [];

window.utag ??= Object.assign(
  {
    view: (report: unknown) => void records.push({ action: 'view', report }),
    link: (report: unknown) => void records.push({ action: 'link', report }),
  },
  { records },
);
// A framed document of another kind has no cookies.
if (location.protocol.startsWith('http')) document.cookie = '_ga=GA1.1.204518377.1718000000; path=/; SameSite=Lax';
