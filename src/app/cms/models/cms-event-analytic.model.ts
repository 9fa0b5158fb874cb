import { Json, readRecord, readText } from '@app/shell/json/read-json';

/** The part of analytics that sends events; the models know no more of it. */
export interface EventTracker {
  sendEventTrack(category: string, action: string, label: string, pagePath: string): void;
}

/** The analytics event that an editor tied to a link or a module. */
export class CmsEventAnalyticModel {
  category = '';
  action = '';
  label = '';

  /** Reads a CMS object, or copies another event. */
  deserializeCmsData(source: Json): this {
    if (!source) return this;
    const event = readRecord(source);
    this.category = readText(event['category']);
    this.action = readText(event['action']);
    this.label = readText(event['label']);
    return this;
  }

  hasEvent(): boolean {
    return Boolean(this.category || this.action || this.label);
  }

  sendEvent(analytics: EventTracker, pagePath: string): void {
    if (this.hasEvent()) analytics.sendEventTrack(this.category, this.action, this.label, pagePath);
  }
}
