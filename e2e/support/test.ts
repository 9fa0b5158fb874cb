import { existsSync } from 'node:fs';
import { test as base } from '@playwright/test';
import { clickLikePeople } from '../../scripts/support/click-like-people';
import { freePort, startSandbox, stop, waitForAnswer } from '../../scripts/support/servers';
import { createPhoneScript } from '../../scripts/support/simulated-phone';

export interface Face {
  /** Where the build lies that the tests open. */
  folder: string;
  /** Whether it runs on the simulated phone, which the page then finds as `window.phone`. */
  onPhone: boolean;
}

interface WorkerFixtures {
  face: Face;
  phoneScript: string | undefined;
  sandboxUrl: string;
}

interface Fixtures {
  /** What the page wrote to its console as an error or did not catch. */
  consoleErrors: string[];
}

/**
 * Each worker has a sandbox of its own that serves the app too, and each test finds it as new: tests that run side by
 * side may change customers and set switches without disturbing each other.
 */
export const test = base.extend<Fixtures, WorkerFixtures>({
  face: [
    { folder: 'dist/browser', onPhone: false },
    { scope: 'worker', option: true },
  ],

  phoneScript: [
    async ({ face }, use) => use(face.onPhone ? await createPhoneScript() : undefined),
    { scope: 'worker' },
  ],

  sandboxUrl: [
    async ({ face }, use) => {
      if (!existsSync(`${face.folder}/index.html`)) {
        throw new Error(`There is no build in ${face.folder}: run "npm run build" first.`);
      }
      const port = await freePort();
      const url = `http://localhost:${port}`;
      const sandbox = startSandbox(port, face.folder);
      await waitForAnswer(url, sandbox);
      // Its first page takes it longest, just when all workers start: a sign-in might not wait for that.
      await fetch(`${url}/area-privada/cmsapp/public/ruRavorav/globalConfigurations.json`);
      await use(url);
      await stop(sandbox);
    },
    { scope: 'worker' },
  ],

  baseURL: async ({ sandboxUrl }, use) => {
    await fetch(`${sandboxUrl}/sandbox/reset`, { method: 'POST' });
    await use(sandboxUrl);
  },

  context: async ({ context, phoneScript }, use) => {
    if (phoneScript) await context.addInitScript(phoneScript);
    await context.addInitScript(clickLikePeople);
    await use(context);
  },

  page: async ({ page }, use) => {
    await use(page);
    // A route that is still fetching when the page closes would fail a test that has passed.
    await page.unrouteAll({ behavior: 'ignoreErrors' });
  },

  consoleErrors: async ({ page }, use) => {
    const errors: string[] = [];
    page.on('pageerror', (error) => errors.push(String(error)));
    page.on('console', (message) => {
      if (message.type() === 'error') {
        errors.push(`${message.text()} ${message.location().url}`);
      }
    });
    await use(errors);
  },
});

export { expect } from '@playwright/test';
