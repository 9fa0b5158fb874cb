import { inject } from '@angular/core';
import { environment } from '@env';
import { PublishedPlugins } from './published-plugins';

/** Closes the app. A browser lets no page close itself: nothing happens there. */
export function injectExitApp(): () => Promise<void> {
  const plugins = inject(PublishedPlugins);
  return async () => {
    if (environment.env.browserMode) return;
    const { App } = await plugins.app();
    await App.exitApp();
  };
}
