import { Injectable, inject } from '@angular/core';
import { Analytics } from '@app/shell/analytics/analytics';
import { DeeplinkProvider } from '@app/shell/deep-links/deeplink.provider';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { environment } from '@env';
import { DeviceInfoProvider } from '../device-info/device-info.provider';
import { AdvertisingId } from '../profiling/advertising-id';
import { AnalyticsCustomer } from './analytics-customer';
import { FirebaseAnalyticsProvider } from './firebase-analytics.provider';

type Report = Record<string, unknown>;

declare global {
  interface Window {
    /** The tag manager's list, which the page creates before the app starts. */
    dataLayer?: Report[];
    /** The second tag manager, where the page has one. */
    utag?: { view(report: Report): void; link(report: Report): void };
  }
}

/** A missing text is empty, and the first blank, only that one, becomes "_". */
const asLabel = (text: string | null | undefined) => (text ?? '').replace(' ', '_');

/** The one road by which the app tells the page's tag managers what the customer sees and does. */
@Injectable({ providedIn: 'root' })
export class GoogleAnalyticsProvider extends Analytics {
  private readonly customer = inject(AnalyticsCustomer);
  private readonly deviceInfo = inject(DeviceInfoProvider);
  private readonly advertisingId = inject(AdvertisingId);
  private readonly firebase = inject(FirebaseAnalyticsProvider);
  private readonly appUtils = inject(AppUtilsProvider);
  private readonly deeplinks = inject(DeeplinkProvider);
  private readonly logs = inject(LogsProvider);

  sendPageViewTrack(
    pageCategory: string,
    pageVirtual: string,
    sessionID: string,
    userId: string,
    numberDevices: string,
    compromisopermanencia: string,
    totalBill: string | number | null,
    isLogged: boolean,
  ): void {
    const installation = {
      advertisingId: this.advertisingId.getValueAdvertisingId(),
      appVersion: this.deviceInfo.getAppVersionName(),
    };
    const report = {
      country: 'wzq',
      brand: 'brivona',
      assetType: 'ecare',
      platform: this.getPlatform(),
      event: 'pageviewApp',
      pageType: 'dashboard',
      pageCategory,
      pageSubcategory: '',
      pageVirtual,
      sessionID,
      clientID: this.appUtils.getCookieByName('_ga'),
      userId,
      userType: environment.env.endpointName === 'PRO' ? 'cliente' : 'no_cliente',
      tipocliente: isLogged ? this.customer.type : '',
      compromisopermanencia,
      client_numberDevices: numberDevices,
      client_numberMobileLines: isLogged ? this.customer.mobileLines : null,
      client_totalBill: totalBill,
    };
    this.tellDataLayer({ ...report, ...installation });
    this.tellTags('view', { ...installation, ...report, client_totalBill: totalBill || '' });
  }

  override sendEventTrack(
    category?: string | null,
    action?: string | null,
    label?: string | null,
    pageVirtual: string | null = this.deeplinks.getCurrentRelativePath(),
  ): void {
    const platform = this.getPlatform();
    const event = { eventCategory: asLabel(category), eventAction: asLabel(action), eventLabel: asLabel(label) };
    this.tellDataLayer({ platform, ...event, event: 'event.generic', pageVirtual });
    this.tellTags('link', { platform, ...event, pageVirtual });
  }

  logEvent(eventName: string, eventModel: object): void {
    this.tellDataLayer({ event: eventName, eventModel });
  }

  sendSetUserProperty(name: string, value: unknown): void {
    this.firebase.sendSetUserProperty(
      name,
      value,
      () => this.logs.debugLog('GoogleAnalyticsProvider', 'sendSetUserPropertyOk'),
      () => this.logs.debugLog('GoogleAnalyticsProvider', 'sendSetUserPropertyKo'),
    );
  }

  getPlatform(): string {
    return environment.env.browserMode ? 'movilizado' : 'app';
  }

  /** Marketing puts its own code around `push`, which may fail. No customer is kept from signing in by that. */
  private tellDataLayer(report: Report): void {
    try {
      window.dataLayer?.push(report);
    } catch (error) {
      this.logs.errorLog('GoogleAnalyticsProvider', `dataLayer.push KO: ${String(error)}`);
    }
  }

  private tellTags(action: 'view' | 'link', report: Report): void {
    try {
      if (!window.utag) throw new Error('utag is not on this page');
      window.utag[action](report);
    } catch (error) {
      this.logs.errorLog('GoogleAnalyticsProvider', `utag.${action} KO: ${String(error)}`);
    }
  }
}
