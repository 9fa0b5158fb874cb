/**
 * Sets up the mobile platform's client, which the phone's shell has put on the window: it may replace the
 * app's web files at any time, also while the app itself cannot start. So this file stands on its own.
 */
(() => {
  const client = window.brivonaPlatform;
  if (!client) return;
  const logsProgress = document.currentScript?.dataset.debug === 'true';

  const tellApp = (status) => document.dispatchEvent(new CustomEvent('mfpduevent', { detail: status }));

  const endFailedUpdate = (update) => {
    tellApp('failed');
    try {
      update.reportFailure();
    } catch {
      // The customer hears of the failure either way.
    }
    client.dialogs.alert(
      'Se ha producido un error, intente la actualización más tarde',
      () => update.cancel(),
      'Actualización',
      'OK',
    );
  };

  client.onStarted(() => {
    client.onUpdateOffered((update) =>
      update.start({
        onStart() {
          tellApp('start');
          client.dialogs.showBusy('Actualizando...');
        },
        onProgress(completedSize, totalSize) {
          if (logsProgress) console.log(`Direct update: ${completedSize} of ${totalSize}`);
        },
        onFinish(status) {
          client.dialogs.hideBusy();
          if (status === 'SUCCESS') tellApp('success');
          else endFailedUpdate(update);
        },
      }),
    );
    document.body.classList.add(client.environment === 'android' ? 'platform-android' : 'platform-ios');
    document.dispatchEvent(new CustomEvent('mfpready'));
  });
})();
