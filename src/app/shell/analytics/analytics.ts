/** What low layers tell the analytics; the device services provide it. */
export abstract class Analytics {
  abstract sendEventTrack(category: string, action: string, label: string, pagePath: string): void;
}
