import { inject, signal } from '@angular/core';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { give } from '@app/shell/navigation/nav-param';
import { tryBlocks } from '@testing/trials/try-blocks';
import { NodrevoProvider } from './local/plugin/nodrevo.provider';
import { selectedDeviceParam, selectedWifiParam } from './local/router-pages';
import { deviceParam } from './remote/devices/remote-devices';
import { nonUnlimitedLinesParam } from './remote/diagnosis/compensation';
import { editedNetworkParam, networkParam } from './remote/settings/remote-network';
import { routerBlocks } from './router.blocks';

const profile = 'Fijo';
const atHome = { profile, face: 'phone', before: () => inject(NodrevoProvider).login('Router2025') } as const;

const network = { phoneNumber: '910100100', index: '0', ssid: 'Casa', password: '', enabled: false, beaconType: '' };
const accessPoint = { id: '24GHz', idx: 'A4B1C23F7A00', ssid: 'Casa', bssid: '', status: 'Up' };
const withAccessPoint = { ...atHome, params: () => [give(selectedWifiParam, signal(accessPoint))] };
const device = { physAddress: '98:B6:E9:37:0A:03', hostName: 'Consola', interfaceType: 'Wifi' };
const withDevice = { ...atHome, params: () => [give(selectedDeviceParam, device)] };

const remoteDevice = { ...network, macAddress: 'AA', name: 'Consola', enabled: true };
const blockedDevice = { ...remoteDevice, macAddress: 'F0:27:2D:66:B3:06', enabled: false };

const addHours = ['Añadir un horario', 'sábado', 'Guardar el horario'];

async function findNetworks(): Promise<void> {
  const router = inject(NodrevoProvider);
  await atHome.before();
  await router.getWifiInterface('24GHz');
}

tryBlocks(routerBlocks, {
  routerManagement: atHome,
  nodrevoAuth: { ...atHome, taps: [{ 'Contraseña del router': 'Router2025' }, 'Entrar'], onlyAsks: ['router/login'] },
  nodrevoWifiList: atHome,
  nodrevoWifiListEdit: { ...withAccessPoint, taps: ['Red '] },
  nodrevoWifiChangePw: { ...withAccessPoint, taps: [{ Contraseña: 'Almendro14' }, 'Guardar'], mayRepeat: true },
  nodrevoWifiDevices: atHome,
  nodrevoDeviceDetails: withDevice,
  nodrevoDeviceEdit: { ...withDevice, taps: ['Guardar'] },
  nodrevoWifiSchelude: [
    { ...withDevice, page: 'routerDeviceSchedule', taps: addHours, mayRepeat: true },
    {
      ...atHome,
      page: 'routerWifiSchedule',
      before: findNetworks,
      taps: ['Apagar la Wi-Fi por horario', ...addHours, 'Borrar el horario'],
    },
  ],

  wifiList: { profile, onlyAsks: ['serviceTest'] },
  wifiConfiguration: {
    profile,
    params: () => [give(networkParam, network)],
    taps: ['Red encendida'],
    mayRepeat: true,
  },
  wifiChangeNamePass: {
    profile,
    params: () => [give(editedNetworkParam, signal(network))],
    taps: [{ 'Nombre de la red': 'Casa2' }, 'Guardar el nombre'],
    mayRepeat: true,
  },
  wifiDevicesConnected: { profile, onlyAsks: ['serviceTest'] },
  wifiDevicesBlocked: { profile, onlyAsks: ['serviceTest'] },
  wifiDevice: [
    {
      params: () => [give(deviceParam, remoteDevice)],
      taps: ['Cambiar el nombre', 'Guardar el nombre', 'Bloquear'],
      onlyAsks: ['serviceTest'],
      isAbout: ['serviceTest'],
      mayRepeat: true,
    },
    {
      params: () => [give(deviceParam, blockedDevice)],
      taps: ['Desbloquear'],
      onlyAsks: ['serviceTest'],
      isAbout: ['serviceTest'],
      mayRepeat: true,
    },
  ],
  resetRouter: { profile, taps: ['Reiniciar'], mayRepeat: true },

  wifiAutoDiagnosis: { profile, isAbout: ['serviceTest'] },
  routerDiagnosisPing: { profile },
  routerDiagnosisReset: { profile },
  routerDiagnosisLink: { profile, taps: ['Diagnosticar'] },
  routerDiagnosisBonus: {
    line: '912100011',
    params: () => [give(nonUnlimitedLinesParam, inject(CustomerViewProvider).getAppMobileLineServices().slice(0, 1))],
    taps: ['Activar'],
  },
  routerAutodiagnosticPing: [
    { profile, taps: ['Seguir'], onlyAsks: ['serviceTest'], isAbout: ['serviceTest'] },
    // A ticket names the installation.
    { line: '612100005', isAbout: ['serviceTest', 'inventarioProvision'] },
  ],
});
