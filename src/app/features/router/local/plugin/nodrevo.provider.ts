import { Injectable, inject } from '@angular/core';
import { ROUTER_PASSWORD_KEY } from '@app/device/protected-store/home-router-store';
import { ProtectedStoreProvider } from '@app/device/protected-store/protected-store.provider';
import { Json, JsonRecord, readFlag, readList, readRecord, readText } from '@app/shell/json/read-json';
import { NativeBridge } from '@app/shell/native/native-bridge';
import { NoAnswerError, within } from '@app/shell/within';
import { environment } from '@env';
import { NodrevoSession } from './nodrevo-session';
import {
  AccessPoint,
  ConnectedDevice,
  GeneralInfo,
  NOT_LOGGED_IN,
  RouterError,
  RouterIdentity,
  readAccessPoints,
  readDevice,
  readEnvelope,
  readGeneralInfo,
  readIdentity,
} from './router-answers';
import { RouterSampleStore } from './router-sample-store';

const SERVICE = 'MiNodrevoPlugin';
const USER = 'UsrAdmin';
/** The plugin has no time-outs of its own. */
const PATIENCE = 40000;
const LOGIN_PATIENCE = 20000;

/** The hours of the week in which the router keeps a network or a device off the internet. */
export interface RouterSchedule {
  getSlots(): Promise<unknown[]>;
  add(slots: readonly number[]): Promise<void>;
  remove(slots: readonly number[]): Promise<void>;
}

const addressOf = ({ id, idx }: AccessPoint) => ({ interfaceId: id, accessPointIdx: idx });

/** The one road to the router at home, over the phone's Wi-Fi. Every failure rejects with a `RouterError`. */
@Injectable({ providedIn: 'root' })
export class NodrevoProvider {
  private readonly bridge = inject(NativeBridge);
  private readonly samples = inject(RouterSampleStore);
  private readonly secrets = inject(ProtectedStoreProvider);
  private readonly session = inject(NodrevoSession);

  /** The plugin keeps the login for all later calls. */
  async login(password: string): Promise<void> {
    const identity = await this.callSDK('login', { user: USER, password }, LOGIN_PATIENCE);
    this.session.setLoginData(readIdentity(identity));
  }

  /** Nothing when the router answers without saying. */
  async getRouterIdentity(): Promise<RouterIdentity | undefined> {
    const data = await this.callSDK('getRouterIdentity');
    if (!data) return undefined;
    const identity = readIdentity(data);
    this.session.setLoginData(identity);
    return identity;
  }

  /** Nothing when the router answers without saying. */
  async getGeneralInfo(): Promise<GeneralInfo | undefined> {
    const data = await this.callSDK('getGeneralInfo');
    const info = data ? readGeneralInfo(data) : undefined;
    this.session.setGeneralInfoData(info);
    return info;
  }

  async getConnectedDevices(): Promise<ConnectedDevice[]> {
    return readList(await this.ask('getConnectedDevices'), readDevice);
  }

  /** The ids of the interfaces, one for each band. */
  async getWifi(): Promise<string[]> {
    return readList(await this.ask('getWifi'), (band) => readText(readRecord(band)['id'])).filter(Boolean);
  }

  async getWifiInterface(interfaceId: string): Promise<AccessPoint[]> {
    const accessPoints = readAccessPoints(await this.ask('getWifiInterface', { interfaceId }));
    this.session.setWifiInterface(interfaceId, accessPoints);
    return accessPoints;
  }

  /** Its name and password as they are now. The password is "" for an open network. */
  async getWifiAccessPoint(point: AccessPoint): Promise<{ ssid: string; password: string }> {
    const { idx, ssid, password } = readRecord(await this.ask('getWifiAccessPoint', addressOf(point)));
    // The sample router has one answer for all its networks.
    const isIt = !readText(idx) || readText(idx) === point.idx;
    return { ssid: (isIt && readText(ssid)) || point.ssid, password: readText(password) };
  }

  async setAccessPointStatus(point: AccessPoint, accessPointStatus: 'Up' | 'Down'): Promise<void> {
    await this.tell('setAccessPointStatus', { ...addressOf(point), accessPointStatus });
    this.session.updateAccessPoint(point, { status: accessPointStatus });
  }

  /** It may cut off the phone's own Wi-Fi: only a refusal by the router proves that nothing was changed. */
  async editAccessPointCredentials(point: AccessPoint, ssid: string, password: string): Promise<void> {
    const request = { ...addressOf(point), ssid, password };
    await this.tell('editAccessPointCredentials', request).catch((failure: RouterError) => {
      const { routerCode = 0 } = failure;
      throw routerCode >= 400 && routerCode < 500 ? failure : new RouterError(routerCode, new NoAnswerError());
    });
    this.session.updateAccessPoint(point, { ssid });
  }

  /** Whether the network's schedule is in force. */
  async getWifiScheduleAPI(point: AccessPoint): Promise<boolean> {
    const schedule = readRecord(await this.ask('getWifiScheduleAPI', addressOf(point)));
    return readFlag(schedule['enabled'] ?? schedule['Enabled']);
  }

  setWifiScheduleAPI(point: AccessPoint, enabled: boolean): Promise<void> {
    return this.tell('setWifiScheduleAPI', { ...addressOf(point), enabled });
  }

  wifiSchedule(point: AccessPoint): RouterSchedule {
    return this.schedule(addressOf(point), {
      get: 'getWifiScheduleRulesAPI',
      add: 'addWifiScheduleRuleAPI',
      remove: 'deleteMultipleWifiScheduleRuleAPI',
    });
  }

  deviceSchedule({ physAddress }: ConnectedDevice): RouterSchedule {
    return this.schedule(
      { deviceMac: physAddress },
      { get: 'getDeviceScheduleRules', add: 'addDeviceScheduleRule', remove: 'deleteMultipleDeviceScheduleRuleAPI' },
    );
  }

  /** Gives one hour of the week back to the device. */
  deleteDeviceScheduleRule({ physAddress }: ConnectedDevice, ruleId: number): Promise<void> {
    return this.tell('deleteDeviceScheduleRule', { deviceMac: physAddress, ruleId });
  }

  /** As the router answers. */
  getDeviceScheduleStatus({ physAddress }: ConnectedDevice): Promise<Json> {
    return this.callSDK('getDeviceScheduleStatus', { deviceMac: physAddress });
  }

  /** "" when none is stored, or the phone doesn't hand it out. */
  async getRouterPassword(): Promise<string> {
    return (await this.secrets.get(ROUTER_PASSWORD_KEY).catch(() => null)) ?? '';
  }

  /** Where the phone won't keep it, the customer is asked again next time. */
  async setRouterPassword(password: string): Promise<void> {
    await this.secrets.set(ROUTER_PASSWORD_KEY, password).catch(() => undefined);
  }

  private schedule(owner: JsonRecord, actions: Record<'get' | 'add' | 'remove', string>): RouterSchedule {
    return {
      getSlots: async () => readList(await this.ask(actions.get, owner), (slot) => slot),
      add: (slots) => this.tell(actions.add, { ...owner, rulesIds: slots.join(',') }),
      remove: (slots) => this.tell(actions.remove, { ...owner, rulesIds: slots.join(',') }),
    };
  }

  /** Null where the router answers that there is nothing. What can't be read is a failure. */
  private async ask(action: string, record?: JsonRecord): Promise<Json> {
    const data = await this.callSDK(action, record);
    if (data === undefined) throw new RouterError();
    return data;
  }

  /** Where the login is forgotten, it logs in once more: nobody loses what they have typed for that. */
  private async tell(action: string, record: JsonRecord): Promise<void> {
    await this.callSDK(action, record).catch(async (failure: RouterError) => {
      const password = failure.routerCode === NOT_LOGGED_IN && (await this.getRouterPassword());
      if (!password) throw failure;
      await this.login(password).catch(() => Promise.reject(failure));
      await this.callSDK(action, record);
    });
  }

  private async callSDK(action: string, record?: JsonRecord, patience = PATIENCE): Promise<Json> {
    const answer = environment.env.mockNodrevo
      ? this.samples.callMock(action, record)
      : this.bridge.call(SERVICE, action, record ? [record] : []);
    try {
      return readEnvelope(await within(patience, answer)).data;
    } catch (failure) {
      throw new RouterError(readEnvelope(failure).code, failure);
    }
  }
}
