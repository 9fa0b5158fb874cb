import { defineConfig, devices } from '@playwright/test';
import { Face } from './e2e/support/test';
import { findChromium } from './scripts/support/chromium';

const ci = Boolean(process.env['CI']);

// The sandboxes take it over. In another zone they would be on another day than the browser, for some hours each night.
const timezoneId = (process.env['TZ'] = 'Europe/Madrid');

export default defineConfig<object, { face: Face }>({
  testDir: 'e2e',
  outputDir: 'test-results',
  fullyParallel: true,
  forbidOnly: ci,
  reporter: 'list',
  // A machine may pause at the wrong moment. `npm test` names the tests that needed their second try.
  retries: 1,
  // A busy machine takes its time.
  timeout: 60_000,
  expect: { timeout: 10_000 },
  use: {
    locale: 'es-ES',
    timezoneId,
    // Traces cost a quarter of the time: `playwright test --trace=on` records them.
    screenshot: 'only-on-failure',
    // The worker copies every file of the app, in each test anew. The tests that are about it allow it.
    serviceWorkers: 'block',
    channel: 'chrome',
    launchOptions: { executablePath: findChromium() },
  },
  // A test runs in both faces, unless it is tagged with one of them.
  projects: [
    {
      name: 'desktop',
      grepInvert: /@phone/,
      use: { ...devices['Desktop Chrome'], face: { folder: 'dist/browser', onPhone: false } },
    },
    {
      name: 'phone',
      grepInvert: /@desktop/,
      use: { ...devices['Pixel 7'], face: { folder: 'dist/phone', onPhone: true } },
    },
  ],
});
