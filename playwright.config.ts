import { defineConfig, devices } from '@playwright/test';
import { Face } from './e2e/support/test';
import { findChromium } from './scripts/support/chromium';

const ci = Boolean(process.env['CI']);

export default defineConfig<object, { face: Face }>({
  testDir: 'e2e',
  outputDir: 'test-results',
  fullyParallel: true,
  forbidOnly: ci,
  retries: ci ? 1 : 0,
  reporter: 'list',
  // A busy machine takes its time.
  expect: { timeout: 10_000 },
  use: {
    locale: 'es-ES',
    timezoneId: 'Europe/Madrid',
    trace: 'retain-on-failure',
    launchOptions: { executablePath: findChromium() },
  },
  projects: [
    { name: 'desktop', use: { ...devices['Desktop Chrome'], face: { folder: 'dist/browser', onPhone: false } } },
    { name: 'phone', use: { ...devices['Pixel 7'], face: { folder: 'dist/phone', onPhone: true } } },
  ],
});
