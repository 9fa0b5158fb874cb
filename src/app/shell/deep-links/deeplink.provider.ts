import { Injectable, InjectionToken, inject } from '@angular/core';
import { environment } from '@env';
import { readPhoneNumber } from '../format/phones';
import { LateService } from '../late-service';
import { LogsProvider } from '../logs/logs.provider';
import { CmsProfile, readCmsProfile } from '../session/line-profile';
import { PageLines } from '../session/page-lines';
import { LineOnScreen } from '../session/session-state';

/** What a link says of the line that it is for. */
export interface LinkedLine {
  profile?: CmsProfile;
  phoneNumber?: string;
}

/** Finds the line that a link means; provided by the customer's layer. */
export interface LineChooser {
  /** Nothing for a line that the customer doesn't have. */
  find(line: LinkedLine): Promise<LineOnScreen | undefined>;
  /** Tells who is signed in where the page is about a line, and the number is of none of theirs. */
  tellOfOthers(phoneNumber: string, pageId: string): void;
}
export const LINE_CHOOSER = new InjectionToken<LateService<LineChooser>>('LineChooser');

const APP_HOME = 'dashboardApp';
const WEB_HOME = 'dashboardWeb';

const profileWords = new Map([
  ['landline', CmsProfile.LANDLINE],
  ['tv', CmsProfile.TV],
  ['bvtv', CmsProfile.TV_BRIV],
  ['mobile', CmsProfile.MOBILE],
]);

/** Comes before the page in an address of the app. */
const pathMarker = (home: string): string => `/${home}/CmsPage/`;

/** The part after a marker, undefined when the marker is not there. */
const after = (text: string, marker: string): string | undefined =>
  text.includes(marker) ? text.slice(text.indexOf(marker) + marker.length) : undefined;

export const decode = (text: string): string => {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
};

/** Keeps the page that a link asks for until a customer is signed in and it can be shown. */
@Injectable({ providedIn: 'root' })
export class DeeplinkProvider {
  private readonly logs = inject(LogsProvider);
  private readonly lineChooser = inject(LINE_CHOOSER, { optional: true });
  private readonly lines = inject(PageLines);

  /** The page that waits; "" without one. */
  dinamicPageId = '';
  deeplinkCmsProfile?: CmsProfile;
  deeplinkPhoneNumber = '';
  /** The customer went on to it within the app: it may be the next step of what they had begun. */
  isFromInside = false;
  /** The dashboard must draw itself anew for the link's line. */
  dashboardDrawFromDeeplink = false;

  /** Page, profile number and phone as a path: where the external login hub sends the customer back to. */
  get deeplinkUrl(): string {
    const { deeplinkCmsProfile: profile, deeplinkPhoneNumber: phoneNumber } = this;
    const line = phoneNumber ? [profile ?? CmsProfile.DEFAULT, phoneNumber] : profile ? [profile] : [];
    return [this.dinamicPageId, ...line].map(encodeURIComponent).join('/');
  }

  /** Reads the address that the app starts with, and gives it the home page's when it names none. */
  checkStartFromDeeplink(isStart: boolean): void {
    const address = location.href;
    const home = this.recordAddress(address);
    if (home && !isStart) this.setHash(home);
    if (home) return;
    const hasHome = [`#/Home/${APP_HOME}`, `#/Home/${WEB_HOME}`, '#/CmsPage/'].some((home) => address.includes(home));
    if (isStart && !hasHome) this.setHash(APP_HOME);
  }

  /** Records the page that an address of the app names, and returns the home page that it names with it. */
  recordAddress(address: string): string | undefined {
    this.translateAndSetDeeplinkFromUrl(address);
    const home = [APP_HOME, WEB_HOME].find((id) => address.includes(pathMarker(id)));
    if (home) this.recordPath(after(address, pathMarker(home)));
    return home;
  }

  /** Records the page of a link in either form: a query, or a path of the app's own addresses. */
  translateAndSetDeeplinkFromUrl(link: string): void {
    if (!environment.env.browserMode && link.includes('CmsPage')) {
      return this.recordPath(after(link, pathMarker(APP_HOME)));
    }
    // Programs for mail put their own parameters first, or leave "&" as HTML writes it.
    const query = /\?((?:[^#]*&)?page=[^#]+)/.exec(link.replaceAll('&amp;', '&'))?.[1];
    const values = new Map(query?.split('&').map((pair) => [pair.split('=')[0], decode(pair.replace(/^.*?=/, ''))]));
    const profile = profileWords.get(values.get('profile') ?? '');
    this.setDeeplinkManually(values.get('page') ?? '', profile, values.get('msisdn'));
  }

  /** A page shown without an active line has a dash for its number. */
  setDeeplinkManually(pageId: string, profile?: CmsProfile, phoneNumber = ''): void {
    if (!pageId) return;
    // The sentence around a link often ends up in it.
    this.dinamicPageId = pageId.replace(/[.,;:)\]/]+$/, '');
    this.deeplinkCmsProfile = profile || undefined;
    this.deeplinkPhoneNumber = readPhoneNumber(phoneNumber);
    this.isFromInside = false;
    this.dashboardDrawFromDeeplink = true;
  }

  checkInitializedFromDeeplink(): boolean {
    return !!this.dinamicPageId;
  }

  /** Makes the line of the waiting link the active one. */
  async setActiveCustomerLine(): Promise<void> {
    const line = await this.findCustomerLine();
    if (line) this.lines.show(line);
  }

  /** That of the waiting link, unless another is given. One that cannot be found keeps no page from opening. */
  async findCustomerLine(
    line: LinkedLine = { profile: this.deeplinkCmsProfile, phoneNumber: this.deeplinkPhoneNumber },
  ): Promise<LineOnScreen | undefined> {
    if (!line.profile && !line.phoneNumber) return undefined;
    try {
      return await (await this.lineChooser?.())?.find(line);
    } catch {
      this.logs.errorLog('DeeplinkProvider', 'line of a link KO');
      return undefined;
    }
  }

  /** The page of a link for somebody else's line shows the customer's own: they would pay or block that unawares. */
  async tellOfOthers(phoneNumber: string, pageId: string): Promise<void> {
    if (phoneNumber) (await this.lineChooser?.().catch(() => undefined))?.tellOfOthers(phoneNumber, pageId);
  }

  cleanDeeplinkData(): void {
    this.dinamicPageId = '';
    this.deeplinkCmsProfile = undefined;
    this.deeplinkPhoneNumber = '';
  }

  /** The page path of the current address, without the phone number and what may follow it. */
  getCurrentRelativePath(): string {
    const address = location.href;
    return (after(address, '#/') ?? address).replace(/\d{9}.*$|[\d_]+$/, '');
  }

  private recordPath(path = ''): void {
    const [pageId, profile, phoneNumber] = path.split(/[?#&]/)[0].split('/').map(decode);
    this.setDeeplinkManually(pageId, readCmsProfile(Number(profile)), phoneNumber);
  }

  private setHash(home: string): void {
    history.replaceState(history.state, '', `${location.href.split('#')[0]}#/Home/${home}`);
  }
}
