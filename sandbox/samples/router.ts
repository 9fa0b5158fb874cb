/*
 * Samples of the home router, taken by questioning a simulated one. Reading actions get its real
 * replies, while changes and schedules have fixed answers. Each is stored with "nodrevo_" before
 * its name, so "login" becomes "nodrevo_login".
 */
import { askRouter, createRouter, ROUTER_ADMIN_PASSWORD } from '../../src/phone-simulator/router/home-router';
import { Samples } from '../sample-ground';

const router = createRouter();
const request = { password: ROUTER_ADMIN_PASSWORD, accessPointIdx: router.networks[0]?.idx };
/**
 * Extra fields come last, so they win over the common password and access point.
 */
const ask = (action: string, more = {}) => askRouter(router, action, { ...request, ...more }).data as object;
const slots = [2, 3, 5, 26, 27, 61, 85, 98, 99, 101];
/**
 * The questions run from top to bottom on the same router, so the first identity is taken before
 * the login and the second after it. Moving them could change what they show. The schedule rules
 * are text from "1" to "168", whereas the slots are numbers.
 */
const answers = {
  getRouterIdentity: ask('getRouterIdentity'),
  login: ask('login'),
  getRouterIdentity2: ask('getRouterIdentity'),
  getGeneralInfo: ask('getGeneralInfo'),
  // One by Wi-Fi, one by cable.
  getConnectedDevices: (ask('getConnectedDevices') as object[]).slice(0, 2),
  getWifi: ask('getWifi'),
  getWifiInterface24GHz: ask('getWifiInterface', { interfaceId: '24GHz' }),
  getWifiInterface5GHz: ask('getWifiInterface', { interfaceId: '5GHz' }),
  getWifiAccessPoint: ask('getWifiAccessPoint'),
  setAccessPointStatus: {},
  editAccessPointCredentials: {},
  getWifiScheduleAPI: { enabled: true },
  setWifiScheduleAPI: {},
  getWifiScheduleRulesAPI: Array.from({ length: 168 }, (_, index) => String(index + 1)),
  addWifiScheduleRuleAPI: slots,
  deleteMultipleWifiScheduleRuleAPI: {},
  getDeviceScheduleRules: [2, 3, 9],
  addDeviceScheduleRule: slots,
  deleteMultipleDeviceScheduleRuleAPI: {},
  deleteDeviceScheduleRule: {},
  getDeviceScheduleStatus: { enabled: true },
};

/** What the router answers in builds with `mockNodrevo`. */
export const samples: Samples = Object.fromEntries(
  Object.entries(answers).map(([name, answer]) => [`nodrevo_${name}`, answer]),
);
