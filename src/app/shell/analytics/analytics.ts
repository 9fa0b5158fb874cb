/** What blocks and low layers tell the analytics; the device services provide it. */
export abstract class Analytics {
  /** An event on the page on screen, unless another page is named. */
  abstract sendEventTrack(category: string, action: string, label: string, pagePath?: string): void;
}
