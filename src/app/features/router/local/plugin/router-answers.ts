import { Json, readFlag, readList, readRecord, readText } from '@app/shell/json/read-json';

/** The code of a router that has restarted, or waited for long, and so has forgotten the login. It has done nothing. */
export const NOT_LOGGED_IN = 401;

/** A failure of the router, or of the way to it. */
export class RouterError extends Error {
  /** The plugin's own code, where it gave one. */
  constructor(
    readonly routerCode?: number,
    cause?: unknown,
  ) {
    super(`router KO ${routerCode ?? ''}`, { cause });
  }
}

function parse(text: unknown): Json {
  try {
    return JSON.parse(readText(text));
  } catch {
    return undefined;
  }
}

/**
 * The plugin answers with a JSON text whose `data` is a JSON text again. A failure may be any text. The data are null
 * where the answer says that there are none, and undefined where it can't be read.
 */
export function readEnvelope(text: unknown): { code?: number; data: Json } {
  const { code, data } = readRecord(parse(text));
  if (typeof code !== 'number') return { data: parse(data) };
  return { code, data: data ? parse(data) : null };
}

export interface RouterIdentity {
  readonly logged: boolean;
  /** Nothing when it names none: editors who refuse no kind leave theirs empty. */
  readonly managedType?: string;
  readonly routerType: string;
  /** Of the access point that the phone is on. */
  readonly bssid: string;
}

export function readIdentity(json: Json): RouterIdentity {
  const identity = readRecord(json);
  return {
    logged: readFlag(identity['logged']),
    managedType: readText(identity['managedType']) || undefined,
    routerType: readText(identity['routerType']),
    bssid: readText(identity['bssid']),
  };
}

export interface GeneralInfo {
  readonly routerName: string;
  readonly softwareVersion: string;
}

export function readGeneralInfo(json: Json): GeneralInfo {
  const info = readRecord(json);
  return { routerName: readText(info['routerName']), softwareVersion: readText(info['softwareVersion']) };
}

export interface ConnectedDevice {
  readonly physAddress: string;
  readonly hostName: string;
  /** "Wifi" or "Ethernet". */
  readonly interfaceType: string;
}

export function readDevice(json: Json): ConnectedDevice {
  const device = readRecord(json);
  return {
    physAddress: readText(device['physAddress']),
    hostName: readText(device['hostName']),
    interfaceType: readText(device['interfaceType']),
  };
}

/** One network on one band. */
export interface AccessPoint {
  /** The interface of the band. */
  readonly id: string;
  readonly idx: string;
  readonly ssid: string;
  readonly bssid: string;
  /** "Up" or "Down". */
  readonly status: string;
  /** As last read; the lists of the router don't tell it. */
  readonly password?: string;
}

export function readAccessPoints(json: Json): AccessPoint[] {
  const band = readRecord(json);
  return readList(band['accessPoints'], readRecord).map((point) => ({
    id: readText(band['id']),
    idx: readText(point['idx']),
    ssid: readText(point['ssid']),
    bssid: readText(point['bssid']),
    status: readText(point['status']),
  }));
}
