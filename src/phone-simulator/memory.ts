/** An entry of the phone's address book. */
export interface PhoneContact {
  msisdn: string;
  name: string;
  img: string;
}

/** What the phone remembers while the app is closed. */
export interface PhoneMemory {
  platform: 'android' | 'ios';
  osVersion: string;
  network: 'none' | 'wifi' | '4g';
  /** Permissions that the owner has decided on. */
  permissions: Record<string, boolean>;
  /** The protected credential storage. */
  secrets: Record<string, string>;
  contacts: PhoneContact[];
  /** The link that opens the app at its next start. */
  launchLink: string;
}

const KEY = 'phoneSimulator';

const portrait = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><path fill="#ffd9b8" d="M0 0h48v48H0z"/>' +
    '<circle cx="24" cy="19" r="9" fill="#8a4b2a"/><path fill="#027769" d="M6 48a18 16 0 0 1 36 0z"/></svg>',
)}`;

const newPhone = (): PhoneMemory => ({
  platform: 'android',
  osVersion: '13',
  network: 'wifi',
  permissions: {},
  secrets: {},
  contacts: [{ msisdn: '600100102', name: 'Bruno', img: portrait }],
  launchLink: '',
});

export function readMemory(): PhoneMemory {
  try {
    return { ...newPhone(), ...JSON.parse(localStorage.getItem(KEY) ?? '{}') };
  } catch {
    return newPhone();
  }
}

export const writeMemory = (memory: PhoneMemory): void => localStorage.setItem(KEY, JSON.stringify(memory));

export const eraseMemory = (): void => localStorage.removeItem(KEY);
