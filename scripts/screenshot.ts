import { parseArgs } from 'node:util';
import { chromium, devices } from '@playwright/test';
import { signIn } from '../e2e/support/sign-in';
import { findChromium } from './support/chromium';
import { watchRequests } from './support/rest';

const usage = `Takes a picture of a page of the running app (npm start, npm run start:phone).

npx tsx scripts/screenshot.ts --out page.png
  --face desktop|phone         default: desktop
  --app http://localhost:4200  where the app runs; default: the port of the face
  --url '#/...'                the page; default: the first one
  --login document:password    signs in, then the app goes to the page
  --width 390 --height 844     default: 1280 by 800, on the phone 390 by 844`;

const { values } = parseArgs({
  options: {
    out: { type: 'string' },
    face: { type: 'string', default: 'desktop' },
    app: { type: 'string' },
    url: { type: 'string', default: '' },
    login: { type: 'string' },
    width: { type: 'string' },
    height: { type: 'string' },
  },
});
const { out, login } = values;
const phone = values.face === 'phone';
const app = values.app ?? `http://localhost:${phone ? 4201 : 4200}`;
if (!out) {
  console.error(usage);
  process.exit(1);
}

try {
  await fetch(app);
} catch {
  console.error(`No app answers at ${app}. Start it first: npm run start${phone ? ':phone' : ''}`);
  process.exit(1);
}

const browser = await chromium.launch({ channel: 'chrome', executablePath: findChromium() });
try {
  const page = await browser.newPage({
    ...(phone ? { ...devices['Pixel 7'], deviceScaleFactor: 2 } : devices['Desktop Chrome']),
    viewport: {
      width: Number(values.width ?? (phone ? 390 : 1280)),
      height: Number(values.height ?? (phone ? 844 : 800)),
    },
    locale: 'es-ES',
    timezoneId: 'Europe/Madrid',
  });
  page.on('pageerror', (error) => console.error(error));
  page.on('console', (message) => message.type() === 'error' && console.error(message.text(), message.location().url));
  const rest = watchRequests(page);
  await page.goto(new URL(values.url, app).href);
  if (login) {
    const [document, password] = login.split(':');
    await signIn(page, document, password);
  }
  await rest();
  await page.screenshot({ path: out });
  console.log(`${page.url()} → ${out}`);
} finally {
  await browser.close();
}
