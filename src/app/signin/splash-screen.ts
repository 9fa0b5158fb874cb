import { environment } from '@env';

interface SplashScreen {
  hide(): Promise<void>;
}

let screen: Promise<{ plugin: SplashScreen }> | undefined;

/** The phone covers the app with a picture until a first page stands. A phone without one has nothing to hide. */
export async function hideSplashScreen(): Promise<void> {
  if (environment.env.browserMode) return;
  // Handed around inside a record: a promise takes a plugin itself for another promise.
  screen ??= import('@capacitor/core').then(({ registerPlugin }) => ({ plugin: registerPlugin('SplashScreen') }));
  await screen.then(({ plugin }) => plugin.hide()).catch(() => undefined);
}
