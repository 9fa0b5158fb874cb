import { environment } from '@env';

const openSchemes = ['https:', 'tel:', 'mailto:'];

/** Whether an address may be opened or framed: the app's own, or one of a harmless scheme. */
export function isSafeAddress(address: string): boolean {
  try {
    const { protocol, host } = new URL(address, document.baseURI);
    // Not by the origin: an app that runs from files shares the origin "null" with every script address.
    return openSchemes.includes(protocol) || (protocol === location.protocol && host === location.host);
  } catch {
    return false;
  }
}

/** The address as it may be opened, if at all. Editors still write some without encryption. */
export function toSafeAddress(address: string): string | undefined {
  return [address, address.replace(/^http:/i, 'https:')].find(isSafeAddress);
}

/** Opens an address outside the app: in the phone's browser, or in a new tab. */
export function openExternally(address: string): void {
  const safe = toSafeAddress(address);
  if (safe) window.open(safe, environment.env.browserMode ? '_blank' : '_system', 'noopener');
}

/**
 * For an address that is known only later. A browser allows a new tab only in answer to a tap, so the tab
 * opens at once and gets its address afterwards. Without an address it closes again.
 */
export function openExternallyLater(): (address?: string) => void {
  const tab = environment.env.browserMode ? window.open('', '_blank') : null;
  if (!tab) return (address) => address && openExternally(address);
  tab.opener = null;
  return (address) => {
    const safe = address && toSafeAddress(address);
    if (safe) tab.location.replace(safe);
    else tab.close();
  };
}
