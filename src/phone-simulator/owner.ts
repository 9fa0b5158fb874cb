import { ROUTER_QR_TEXT } from './router/home-router';

/** Whoever holds the phone: answers the dialogs that the phone itself shows, outside the app. */
export interface PhoneOwner {
  /** A question of the operating system. */
  allows(question: string): Promise<boolean>;
  /** The text of the code held before the camera; undefined when the owner cancels. */
  scans(): Promise<string | undefined>;
  /** Whether the owner went on to share the text. */
  shares(where: string, text: string): Promise<boolean>;
  reads(title: string, text: string): Promise<void>;
  looksAt(fileName: string, file: Blob): Promise<void>;
  opensSettings(): void;
  /** A message on the lock screen or above the app. */
  isNotified(title: string, text: string, tapped: () => void): void;
  waits(text: string): void;
  stopsWaiting(): void;
  leaves(): void;
}

/** Says yes to everything at once: the owner in tests. */
export const willingOwner: PhoneOwner = {
  allows: async () => true,
  scans: async () => ROUTER_QR_TEXT,
  shares: async () => true,
  reads: async () => undefined,
  looksAt: async () => undefined,
  opensSettings: () => undefined,
  isNotified: () => undefined,
  waits: () => undefined,
  stopsWaiting: () => undefined,
  leaves: () => undefined,
};
