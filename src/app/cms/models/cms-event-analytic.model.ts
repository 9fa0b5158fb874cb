import { Analytics } from '@app/shell/analytics/analytics';
import { Json, readRecord, readText } from '@app/shell/json/read-json';
import { pause } from '@app/shell/pause';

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

  sendEvent(analytics: Analytics): void {
    if (this.hasEvent()) analytics.sendEventTrack(this.category, this.action, this.label);
  }

  /** For what shows as its page opens: the event names the address, in which that page stands only a moment later. */
  async sendOnceOnPage(analytics: Analytics): Promise<void> {
    if (!this.hasEvent()) return;
    await pause(250);
    this.sendEvent(analytics);
  }
}
