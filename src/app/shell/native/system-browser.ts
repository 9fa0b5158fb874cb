import { environment } from '@env';

/** Addresses that run code or read what is stored here. Others may lead to any app: to a message, a store, a map. */
const closedSchemes = /^(javascript|vbscript|data|blob|file|filesystem|content|about|view-source):$/;

/** As it may be opened or framed, with its scheme. Editors still write some without encryption, or without a scheme. */
function readAddress(address: string): { address: string; protocol: string; isOwn: boolean } | undefined {
  if (/^\s*www\./i.test(address)) return readAddress(`https://${address.trim()}`);
  try {
    const { protocol, host } = new URL(address, document.baseURI);
    // Not by the origin: an app that runs from files shares the origin "null" with every script address.
    if (protocol === location.protocol && host === location.host) return { address, protocol, isOwn: true };
    if (protocol === 'http:')
      return { address: address.replace(/^\s*http:/i, 'https:'), protocol: 'https:', isOwn: false };
    return { address, protocol, isOwn: false };
  } catch {
    return undefined;
  }
}

/** The address as it may be opened outside the app, if at all. */
export function toSafeAddress(address: string): string | undefined {
  const read = readAddress(address);
  return read && (read.isOwn || !closedSchemes.test(read.protocol)) ? read.address : undefined;
}

/** The address as it may be shown within a page, if at all. */
export function toFrameAddress(address: string): string | undefined {
  const read = readAddress(address);
  return read && (read.isOwn || read.protocol === 'https:') ? read.address : undefined;
}

/** Opens an address outside the app: in the phone's browser, or in a new tab. */
export function openExternally(address: string): void {
  const safe = toSafeAddress(address);
  if (safe) window.open(safe, environment.env.browserMode ? '_blank' : '_system', 'noopener');
}

/** The view in which programs for messages and social networks show what a link leads to. An iPhone's may have no name. */
const isInOtherProgram = () =>
  /; wv\)|Mobile\/(?!.*Safari\/)/.test(navigator.userAgent) && !(navigator as { standalone?: boolean }).standalone;

/**
 * For an address that is known only later. A browser allows a new tab only in answer to a tap, so the tab
 * opens at once and gets its address afterwards. Without an address it closes again.
 */
export function openExternallyLater(): (address?: string) => void {
  const { browserMode } = environment.env;
  // It has no tabs: an empty one would take the app's place.
  if (browserMode && isInOtherProgram())
    return (address = '') => {
      const safe = toSafeAddress(address);
      if (address && safe) location.assign(safe);
    };
  const tab = browserMode ? window.open('', '_blank') : null;
  if (!tab) return (address) => address && openExternally(address);
  tab.opener = null;
  return (address) => {
    const safe = address && toSafeAddress(address);
    if (safe) tab.location.replace(safe);
    else tab.close();
  };
}
