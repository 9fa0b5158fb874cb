/*
 * Answers the tests of a fixed line from a simulated router and the trouble noted on the line.
 * Legacy tests give metrics as names and values, or one failed result; the Drunol tests give a
 * code with its text. Both look at the trouble before anything else. A reset changes the router
 * that was passed in by ending its session, so later callers see it logged out.
 */
import { HomeRouter, isConnected } from '../../src/phone-simulator/router/home-router';
import { Line } from './customer';

// What the backend's tests find on a fixed line, and what the app's sample router answers.

type Values = Record<string, string | number>;

const measures = (values: Values, prefix = '') =>
  Object.entries(values).map(([name, value]) => ({ metricName: prefix + name, value: String(value) }));

const failed = (failureMessage: string) => [{ metricName: 'RESULT', value: 'ERROR', failureMessage }];

/**
 * Only connected Wi-Fi devices count as clients, and all of them are attributed to the network
 * with index 0; the others report none.
 */
function reading(router: HomeRouter, isNoisy: boolean) {
  const { networks, devices } = router;
  const clients = devices.filter((device) => device.link === 'Wifi' && isConnected(router, device)).length;
  // On a noisy line the limit equals the clients, so the network looks full: with five connected
  // it reports 5 of 5 instead of 5 of 32.
  const settings = { beaconType: 'WPA2', maxAssocClients: isNoisy ? clients : 32 };
  const port = { ethStatus: 'UP', ethBytesRx: 918000, ethRxErrors: 12, ethBytesTx: 407000, ethTxErrors: 3 };
  // Noise shows as a share of errors: 84000 in 560000 is 15 %, against less than 0.01 % with 40.
  const radio = { wifiDeviceStatus: 'UP', wifiDeviceBytesRx: 560000, wifiDeviceErrorsRx: isNoisy ? 84000 : 40 };
  return [
    ...networks.flatMap(({ index, ssid, password, isOn, blocked }) => {
      // Each blocked address gets its own leading "#", with no other separator; with nothing
      // blocked the value is an empty string.
      const macFilterList = blocked.map((mac) => `#${mac}`).join('');
      const assocClients = index ? 0 : clients;
      return measures(
        { ssid, password, enabled: Number(isOn), assocClients, macFilterList, ...settings },
        `${index}.wifi.`,
      );
    }),
    ...devices.flatMap((device, index) =>
      measures(
        { macAddress: device.mac, hostName: device.name, active: Number(isConnected(router, device)) },
        `${index}.host.`,
      ),
    ),
    ...measures(port, '0.lan.'),
    ...measures(radio, '0.radio.'),
  ];
}

/** The measures of a legacy test: 4 reads the router, 5 pings it, 6 resets it, and 1 to 3 test the access. */
export function legacyTest(testId: string, line: Line, router: HomeRouter) {
  // These two troubles must return first: a line that cannot be reached gives no reading, and a
  // reset does not get as far as ending the session.
  const trouble = line.router?.trouble;
  if (trouble === 'cut') return failed('100:El router no responde');
  if (trouble === 'silent') return failed('500:La plataforma de pruebas no responde');
  if (testId === '4') return reading(router, trouble === 'noisy');
  if (testId === '6') router.isLoggedIn = false;
  if (testId === '5' || testId === '6') return measures({ RESULT: 'OK' });
  const speed = line.technology === 'FU' ? 18 : 1000;
  return measures({ STATUS: 'UP', DOWNSTREAM: trouble === 'noisy' ? 85 : speed, LATENCY: 9 });
}

const diagnoses = {
  cut: ['TDI_KO_2104', 'Sin señal óptica en la ONT'],
  noisy: ['TDI_AVISO_3001', 'Interferencias en la red Wi-Fi'],
  sound: ['TDI_OK_1000', 'Línea en servicio'],
};

/** The characteristics of a Drunol test: 101 pings the router, 107 resets it, 1050 diagnoses the line. */
export function drunolTest(testId: string, line: Line, router: HomeRouter) {
  // Leaving here also protects the lookup below, since `diagnoses` has no entry for "silent" and
  // taking apart undefined would throw.
  const trouble = line.router?.trouble;
  if (trouble === 'silent') return [];
  if (testId === '107') router.isLoggedIn = false;
  // A line without trouble is diagnosed as "sound". In the other tests even a noisy line gives
  // TEST_KO, and the text stays empty.
  const [code, value] = testId === '1050' ? diagnoses[trouble ?? 'sound'] : [trouble ? 'TEST_KO' : 'TEST_OK', ''];
  return [
    { name: 'interpretation_code', value: code },
    { name: 'interpretation_value', value },
  ];
}
