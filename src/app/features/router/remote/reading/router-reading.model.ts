import { ServiceTestModel } from '@app/domain/service-tests/service-test.model';
import { readTexts } from '@app/shell/json/read-json';

export interface WifiConfigurationModel {
  /** What the router calls the network; indexes may have gaps. */
  readonly index: string;
  readonly ssid: string;
  readonly password: string;
  readonly enabled: boolean;
  /** The kind of security. */
  readonly beaconType: string;
}

export interface RouterHostModel {
  readonly macAddress: string;
  readonly hostName: string;
}

const families = {
  network: [
    'ssid',
    'password',
    'enabled',
    'maxAssocClients',
    'assocClients',
    'beaconType',
    'macFilterType',
    'macFilterList',
  ],
  host: ['macAddress', 'hostName', 'active'],
  port: ['ethRxErrors', 'ethBytesRx', 'ethTxErrors', 'ethBytesTx', 'ethFullDuplex', 'ethStatus', 'ethSpeed'],
  radio: ['wifiDeviceStatus', 'wifiDeviceBytesRx', 'wifiDeviceErrorsRx', 'wifiDeviceBytesTx', 'wifiDeviceErrorsTx'],
} as const;

/** Measures are named "index.group.field". No two families share a field, so the group says nothing more. */
function recordsOf<Field extends string>(test: ServiceTestModel, fields: readonly Field[]) {
  const records = new Map<number, Record<Field | 'index', string>>();
  for (const { metricName, value } of test.testMeasure) {
    // In a failed test that is no value, nor a name to send back.
    if (!test.isWhole && value === 'ERROR') continue;
    const [index, , field] = metricName.split('.');
    if (!/^\d+$/.test(index) || !fields.includes(field as Field)) continue;
    const known = records.get(Number(index)) ?? { ...readTexts({}, fields), index };
    records.set(Number(index), { ...known, [field]: value });
  }
  return [...records].sort(([one], [other]) => one - other).map(([, record]) => record);
}

const MOST_ERRORS_PERCENT = 10;
/** Counters that are no numbers prove nothing, and neither do no errors in no bytes. */
const isFaulty = (errors: string, bytes: string) => (100 * Number(errors)) / Number(bytes) >= MOST_ERRORS_PERCENT;

const addressesIn = (macFilterList: string): string[] => macFilterList.match(/[^#,;\s]+/g) ?? [];

/** The addresses that a router keeps out of its Wi-Fi. Unknown when it keeps some out, and nobody knows which. */
export type KeptOut = readonly string[] | 'unknown';

/** The state of the router, as the test GETINFO has measured it. */
export class RouterReading {
  constructor(
    readonly test: ServiceTestModel,
    /** For when the router leaves its lists out. */
    private readonly keptOut: KeptOut = [],
  ) {}

  getAllWifiConfiguration(): WifiConfigurationModel[] {
    return this.networks.map(({ index, ssid, password, enabled, beaconType }) => ({
      index,
      ssid,
      password,
      enabled: enabled === '1',
      beaconType,
    }));
  }

  getWifiBySsid(ssid: string): WifiConfigurationModel | undefined {
    return this.getAllWifiConfiguration().find((network) => network.ssid === ssid);
  }

  getNumWifi(): number {
    return this.networks.length;
  }

  getAllHostActive(): RouterHostModel[] {
    return this.hosts.filter(({ active }) => active === '1');
  }

  getAllHostInactive(): RouterHostModel[] {
    return this.hosts.filter(({ active }) => active === '0');
  }

  getHostByMac(macAddress: string): RouterHostModel | undefined {
    return this.hosts.find((host) => host.macAddress === macAddress);
  }

  /** The addresses that some network filters out, each once and after a "#". */
  getMacFilterList(): string {
    return this.addressesBlocked.map((address) => `#${address}`).join('');
  }

  get addressesBlocked(): string[] {
    return [...new Set(this.macFilters.flat())];
  }

  get hasMacFilter(): boolean {
    return this.test.testMeasure.some(({ metricName }) => metricName.endsWith('.macFilterList'));
  }

  /** A router that keeps nobody out may leave its lists out. From one that does, they are missing. */
  get isMacFilterKnown(): boolean {
    return this.hasMacFilter || this.keptOut !== 'unknown';
  }

  /** The same as devices, named where the router knows them. */
  getDevicesBlocked(): RouterHostModel[] {
    return this.addressesBlocked.map((macAddress) => this.getHostByMac(macAddress) ?? { macAddress, hostName: '' });
  }

  /**
   * Unknown without the lists, and while the networks disagree, as after a change that has reached only some of them.
   * Whom the app keeps out itself proves nothing: the block may never have arrived.
   */
  isBlocked(macAddress: string): boolean | undefined {
    if (!this.hasMacFilter) return undefined;
    const verdicts = this.macFilters.map((addresses) => addresses.includes(macAddress));
    return verdicts.every((verdict) => verdict === verdicts[0]) ? verdicts[0] : undefined;
  }

  get hasActiveNetwork(): boolean {
    return this.networks.some(({ enabled }) => enabled === '1');
  }

  get isAtDeviceLimit(): boolean {
    return this.networks.some(({ enabled, assocClients, maxAssocClients }) => {
      const limit = Number(maxAssocClients);
      return enabled === '1' && limit > 0 && Number(assocClients) >= limit;
    });
  }

  get areRadiosSound(): boolean {
    return recordsOf(this.test, families.radio).every(
      (radio) =>
        radio.wifiDeviceStatus === 'UP' &&
        !isFaulty(radio.wifiDeviceErrorsTx, radio.wifiDeviceBytesTx) &&
        !isFaulty(radio.wifiDeviceErrorsRx, radio.wifiDeviceBytesRx),
    );
  }

  get arePortsSound(): boolean {
    return recordsOf(this.test, families.port).every(
      (port) => !isFaulty(port.ethTxErrors, port.ethBytesTx) && !isFaulty(port.ethRxErrors, port.ethBytesRx),
    );
  }

  private get networks() {
    return recordsOf(this.test, families.network);
  }

  private get hosts() {
    return recordsOf(this.test, families.host);
  }

  /** One for each network. */
  private get macFilters(): (readonly string[])[] {
    const known = this.keptOut === 'unknown' ? [] : this.keptOut;
    return this.networks.map(({ macFilterList }) => (this.hasMacFilter ? addressesIn(macFilterList) : known));
  }
}
