/** What Capacitor's command line needs to pack the phone build. docs/deployment.md tells the rest of the shell. */
export default {
  // The stores know the app by this id: it is `packageId` in src/app/device/device-info/app-stores.ts too.
  appId: 'com.brivona.micliente',
  appName: 'Mi Brivona',
  webDir: 'dist/phone',
  // The app is light in dark mode too, and so are the phone's bars: their signs stay dark when the phone turns.
  plugins: { SystemBars: { style: 'LIGHT' } },
};
