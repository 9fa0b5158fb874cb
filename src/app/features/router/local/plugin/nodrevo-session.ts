import { Injectable, inject, linkedSignal } from '@angular/core';
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { SessionState } from '@app/shell/session/session-state';
import { AccessPoint, GeneralInfo, RouterIdentity } from './router-answers';

type RouterImages = Record<
  | 'iconRouterFibra'
  | 'iconRouterPlus'
  | 'iconRouterFibra6'
  | 'iconRouterPlus6'
  | 'iconRouterDefault'
  | 'iconRouterIncompatible',
  CmsImageModel
>;

const imageNames = new Map<string | undefined, keyof RouterImages>([
  ['Nodrevo Fibra', 'iconRouterFibra'],
  ['Nodrevo Plus', 'iconRouterPlus'],
  ['Nodrevo 6', 'iconRouterFibra6'],
  ['Nodrevo 6 Plus', 'iconRouterPlus6'],
]);

interface Told {
  bssid?: string;
  routerName?: string;
  isFirmwareRefused?: boolean;
  interfaces: Map<string, AccessPoint[]>;
}

/** What the router at home has told of itself. The next customer finds none of it. */
@Injectable({ providedIn: 'root' })
export class NodrevoSession {
  private readonly told = linkedSignal({
    source: inject(SessionState).document,
    computation: (): Told => ({ interfaces: new Map() }),
  });
  private images?: RouterImages;

  setLoginData({ bssid }: RouterIdentity): void {
    this.told().bssid = bssid;
  }

  setGeneralInfoData(info: GeneralInfo | undefined): void {
    this.told().routerName = info?.routerName;
  }

  /** The editors' text may hold the version's first word anywhere. Without one of the two, the last verdict stands. */
  versionFirmwareCompatible(softwareVersion: string, incompatibleVersions: string): boolean {
    const told = this.told();
    const [version] = softwareVersion.split(' ');
    if (version && incompatibleVersions) told.isFirmwareRefused = incompatibleVersions.includes(version);
    return !told.isFirmwareRefused;
  }

  setWifiInterface(id: string, accessPoints: AccessPoint[]): void {
    this.told().interfaces.set(id, accessPoints);
  }

  /** The access points of each interface that was read, by its id. */
  getWifiInterfaces(): ReadonlyMap<string, readonly AccessPoint[]> {
    return this.told().interfaces;
  }

  /** The router has taken a change, and nobody reads its lists again for that. */
  updateAccessPoint({ id, idx }: AccessPoint, news: Partial<AccessPoint>): void {
    const points = this.told().interfaces.get(id) ?? [];
    this.setWifiInterface(
      id,
      points.map((point) => (point.idx === idx ? { ...point, ...news } : point)),
    );
  }

  /** Those of the other bands that send the same name. Each has a password, a switch and a schedule of its own. */
  getNamesakes({ id, ssid }: AccessPoint): AccessPoint[] {
    const others = [...this.getWifiInterfaces()].flatMap(([band, points]) => (band === id ? [] : points));
    return others.filter((other) => ssid && other.ssid === ssid);
  }

  hasOtherBandOn(point: AccessPoint): boolean {
    return this.getNamesakes(point).some(({ status }) => status === 'Up');
  }

  /** The access point that the phone is on; the first one where the router didn't say. */
  getWifiInterfaceConected(): AccessPoint | undefined {
    const { bssid, interfaces } = this.told();
    const accessPoints = [...interfaces.values()].flat();
    return accessPoints.filter((point) => bssid && point.bssid === bssid).at(-1) ?? accessPoints.at(0);
  }

  loadRouterImages(images: RouterImages): void {
    this.images = images;
  }

  /** The picture of the router's model; none before the entry has given its pictures. */
  switchImage(): CmsImageModel | undefined {
    const { isFirmwareRefused, routerName } = this.told();
    if (isFirmwareRefused) return this.iconRouterIncompatible;
    return this.images?.[imageNames.get(routerName) ?? 'iconRouterDefault'];
  }

  get iconRouterIncompatible(): CmsImageModel | undefined {
    return this.images?.iconRouterIncompatible;
  }
}
