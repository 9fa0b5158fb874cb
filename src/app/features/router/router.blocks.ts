import { BlockTable } from '@app/cms/block/block-table';

export const routerBlocks: BlockTable = {
  Funcional: {
    infoRouter: () => import('./local/info-router/info-router.component').then((m) => m.InfoRouter),
    nodrevoAuth: () => import('./local/nodrevo-auth/nodrevo-auth.component').then((m) => m.NodrevoAuthComponent),
    nodrevoDeviceDetails: () =>
      import('./local/nodrevo-device-details/nodrevo-device-details.component').then((m) => m.NodrevoDeviceDetails),
    nodrevoDeviceEdit: () =>
      import('./local/nodrevo-device-edit/nodrevo-device-edit.component').then((m) => m.NodrevoDeviceEditComponent),
    nodrevoWifiChangePw: () =>
      import('./local/nodrevo-wifi-change-pw/nodrevo-wifi-change-pw.component').then(
        (m) => m.NodrevoWifiChangePwComponent,
      ),
    nodrevoWifiDevices: () =>
      import('./local/nodrevo-wifi-devices/nodrevo-wifi-devices.component').then((m) => m.NodrevoWifiDevices),
    nodrevoWifiListEdit: () =>
      import('./local/nodrevo-wifi-list-edit/nodrevo-wifi-list-edit.component').then(
        (m) => m.NodrevoWifiListEditComponent,
      ),
    nodrevoWifiList: () =>
      import('./local/nodrevo-wifi-list/nodrevo-wifi-list.component').then((m) => m.NodrevoWifiListComponent),
    nodrevoWifiSchelude: () =>
      import('./local/nodrevo-wifi-schelude/nodrevo-wifi-schelude.component').then(
        (m) => m.NodrevoWifiScheludeComponent,
      ),
    routerManagement: () =>
      import('./local/router-management/router-management.component').then((m) => m.RouterManagementComponent),
    routerAutodiagnosticPing: () =>
      import('./remote/diagnosis/router-autodiagnostic-ping/router-autodiagnostic-ping.component').then(
        (m) => m.RouterAutodiagnosticPingComponent,
      ),
    routerDiagnosisBonus: () =>
      import('./remote/diagnosis/router-diagnosis-bonus/router-diagnosis-bonus.component').then(
        (m) => m.RouterDiagnosisBonus,
      ),
    routerDiagnosisLink: () =>
      import('./remote/diagnosis/router-diagnosis-link/router-diagnosis-link.component').then(
        (m) => m.RouterDiagnosisLink,
      ),
    routerDiagnosisPing: () =>
      import('./remote/diagnosis/router-diagnosis-ping/router-diagnosis-ping.component').then(
        (m) => m.RouterDiagnosisPingComponent,
      ),
    routerDiagnosisReset: () =>
      import('./remote/diagnosis/router-diagnosis-reset/router-diagnosis-reset.component').then(
        (m) => m.RouterDiagnosisResetComponent,
      ),
    routerGenericAdvices: () =>
      import('./remote/diagnosis/router-generic-advices/router-generic-advices.component').then(
        (m) => m.RouterGenericAdvicesComponent,
      ),
    wifiAutoDiagnosis: () =>
      import('./remote/diagnosis/wifi-auto-diagnosis/wifi-auto-diagnosis.component').then((m) => m.WifiAutoDiagnosis),
    resetRouter: () => import('./remote/reset-router/reset-router.component').then((m) => m.ResetRouterComponent),
    wifiChangeNamePass: () =>
      import('./remote/wifi-change-name-pass/wifi-change-name-pass.component').then(
        (m) => m.WifiChangeNamePassComponent,
      ),
    wifiConfiguration: () =>
      import('./remote/wifi-configuration/wifi-configuration.component').then((m) => m.WifiConfigurationComponent),
    wifiDevice: () => import('./remote/wifi-device/wifi-device.component').then((m) => m.WifiDeviceComponent),
    wifiDevicesBlocked: () =>
      import('./remote/wifi-devices-blocked/wifi-devices-blocked.component').then((m) => m.WifiDevicesBlockedComponent),
    wifiDevicesConnected: () =>
      import('./remote/wifi-devices-connected/wifi-devices-connected.component').then(
        (m) => m.WifiDevicesConnectedComponent,
      ),
    wifiList: () => import('./remote/wifi-list/wifi-list.component').then((m) => m.WifiListComponent),
  },
};
