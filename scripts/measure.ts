import { execFile } from 'node:child_process';
import { parseArgs, promisify } from 'node:util';
import { Browser, chromium, devices, Page } from '@playwright/test';
import { findChromium } from './support/chromium';
import { watchRequests } from './support/rest';
import { freePort, startSandbox, stop, waitForAnswer } from './support/servers';
import { bundleForPage, createPhoneScript } from './support/simulated-phone';

const usage = `Measures how long a customer waits on the phone face, and how far the layout jumps meanwhile.

npx tsx scripts/measure.ts
  --build dist/phone   the build to measure (npm run build:phone)
  --runs 5             each figure is the median of so many
  --beside FOLDER      another checkout, installed and built: its own script runs in turn with this one`;

/** A cheap phone far from the mast. */
const SLOW_CPU = 4;
const SLOW_NETWORK = { offline: false, latency: 150, downloadThroughput: 200_000, uploadThroughput: 90_000 };

interface Step {
  name: string;
  /** What comes before the tap that is timed. */
  prepare?: (page: Page) => Promise<unknown>;
  act: (page: Page) => Promise<unknown>;
  /** The step is over when this element shows this text. */
  place: string;
  text: string;
}

const tap = (name: string) => (page: Page) =>
  page.getByRole('button', { name }).locator('visible=true').first().click();
const dashboard = { place: 'page-home', text: 'Llamadas sin límite' };
const consumption = { place: 'page-cms-content', text: 'Periodo actual' };

const firstLoad = { name: 'First load, to the sign-in page', place: 'page-login', text: 'Entrar' };
const steps: Step[] = [
  { name: '"Entrar", to the dashboard with its counters', act: tap('Entrar'), ...dashboard },
  { name: 'A page, the first time', act: tap('Ver mi consumo'), ...consumption },
  { name: 'Back to the dashboard', act: tap('Volver'), ...dashboard },
  { name: 'The same page again', act: tap('Ver mi consumo'), ...consumption },
  { name: 'Back once more', act: tap('Volver'), ...dashboard },
  { name: 'The invoices, the first time', act: tap('Ver mis facturas'), place: 'invoices-graphic', text: 'Mes a mes' },
  { name: 'Back from the invoices', act: tap('Volver'), ...dashboard },
  { name: 'Another line, the first time', act: tap('600 100 101'), place: 'page-home', text: 'Usados de 20 GB' },
  { name: 'A line whose dashboard is stored', act: tap('910 100 100'), ...dashboard },
  { name: 'The inbox', act: tap('Notificaciones'), place: 'page-cms-content', text: 'Te esperan 20 GB extra' },
];

const openMenu = tap('Menú');
const manyLines = { prepare: openMenu, act: tap('Mis líneas'), place: 'my-mobile-lines', text: '600 300 001' };
const companyDashboard = { place: 'page-home', text: 'Usados de 20 GB' };
const companySteps: Step[] = [
  { name: '"Entrar" with 200 lines', act: tap('Entrar'), ...companyDashboard },
  { name: 'The list of 200 lines, the first time', ...manyLines },
  { name: 'Back from the list', act: tap('Volver'), ...companyDashboard },
  { name: 'The list of 200 lines again', ...manyLines },
  {
    name: 'The 200 lines in the menu',
    prepare: (page) => tap('Volver')(page).then(() => openMenu(page)),
    act: tap('Cambiar de línea'),
    place: 'side-menu-content',
    text: '600 300 002',
  },
];

/** Each begins on the sign-in page, in a browser that has never seen the app. */
const visits = [
  { customer: '12345678Z', steps },
  { customer: 'B00000018', steps: companySteps },
];

interface Figures {
  time: number;
  shift: number;
  requests: number;
}

async function visit(
  browser: Browser,
  baseURL: string,
  scripts: string[],
  isSlow: boolean,
  { customer, steps }: (typeof visits)[number],
): Promise<Figures[]> {
  const context = await browser.newContext({
    ...devices['Pixel 7'],
    baseURL,
    locale: 'es-ES',
    timezoneId: 'Europe/Madrid',
  });
  for (const content of scripts) {
    await context.addInitScript({ content });
  }
  const page = await context.newPage();
  if (isSlow) {
    const devtools = await context.newCDPSession(page);
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOW_CPU });
    await devtools.send('Network.emulateNetworkConditions', SLOW_NETWORK);
  }
  let requests = 0;
  page.on('request', () => requests++);
  const rest = watchRequests(page);

  async function read(): Promise<Figures> {
    const time = await page.evaluate(() => window.stopwatch.time);
    await rest();
    return { time, shift: await page.evaluate(() => window.stopwatch.shift), requests };
  }

  await page.goto('/');
  const figures = [await read()];
  await page.getByLabel('NIF - NIE - CIF', { exact: true }).fill(customer);
  await page.getByLabel('Contraseña', { exact: true }).fill('Brivona2025');
  for (const { prepare, act, place, text } of steps) {
    await prepare?.(page);
    requests = 0;
    await page.evaluate(([place, text]) => window.stopwatch.start(place, text), [place, text]);
    await act(page);
    figures.push(await read());
  }
  await context.close();
  return figures;
}

/** The first load counts once. */
async function run(browser: Browser, baseURL: string, scripts: string[], isSlow: boolean): Promise<Figures[]> {
  const figures: Figures[] = [];
  for (const each of visits)
    figures.push(...(await visit(browser, baseURL, scripts, isSlow, each)).slice(figures.length ? 1 : 0));
  return figures;
}

/** One run of another checkout, with its own sandbox and steps: the slowed time of each step, by its name. */
async function runBeside(folder: string, chromiumPath?: string): Promise<Map<string, number>> {
  const command = ['--import', 'tsx', 'scripts/measure.ts', '--runs', '1'];
  const env = { ...process.env, CHROMIUM_PATH: chromiumPath };
  const { stdout } = await promisify(execFile)(process.execPath, command, { cwd: folder, env });
  return new Map([...stdout.matchAll(/^\| (.+?) \| (\d+) \|/gm)].map(([, name, time]) => [name, Number(time)]));
}

/** The other checkout's time and ours as a share of it; empty for a step that it doesn't have. */
function compare(others: Map<string, number>[], name: string, time: number): string[] {
  const other = median(others.flatMap((times) => times.get(name) ?? []));
  return other ? [String(other), (time / other).toFixed(2)] : ['', ''];
}

function median(numbers: number[]): number {
  return numbers.toSorted((a, b) => a - b)[Math.floor(numbers.length / 2)];
}

const { values } = parseArgs({
  options: {
    build: { type: 'string', default: 'dist/phone' },
    runs: { type: 'string', default: '5' },
    beside: { type: 'string' },
    help: { type: 'boolean' },
  },
});
if (values.help) {
  console.error(usage);
  process.exit(1);
}

const port = await freePort();
const url = `http://localhost:${port}`;
const executablePath = findChromium();
const browser = await chromium.launch({ channel: 'chrome', executablePath });
const sandbox = startSandbox(port, values.build);
try {
  await waitForAnswer(url, sandbox);
  const scripts = [
    await createPhoneScript(),
    await bundleForPage('scripts/support/stopwatch.ts'),
    `stopwatch.start(${JSON.stringify(firstLoad.place)}, ${JSON.stringify(firstLoad.text)})`,
  ];
  const runs: Record<'slow' | 'quick', Figures[][]> = { slow: [], quick: [] };
  const others: Map<string, number>[] = [];
  for (let count = Number(values.runs); count > 0; count--) {
    if (values.beside) others.push(await runBeside(values.beside, executablePath));
    runs.quick.push(await run(browser, url, scripts, false));
    runs.slow.push(await run(browser, url, scripts, true));
  }
  const print = (cells: unknown[]) => console.log(`| ${cells.join(' | ')} |`);
  const columns = ['slowed, ms', 'ms', 'requests', 'shift', ...(values.beside ? ['beside, slowed', 'ratio'] : [])];
  print(['step', ...columns]);
  print(['---', ...columns.map(() => '--:')]);
  [firstLoad, ...visits.flatMap(({ steps }) => steps)].forEach(({ name }, index) => {
    const of = (figures: Figures[][], key: keyof Figures) => median(figures.map((each) => each[index][key]));
    const times = [runs.slow, runs.quick].map((figures) => Math.round(of(figures, 'time')));
    const comparison = values.beside ? compare(others, name, times[0]) : [];
    print([name, ...times, of(runs.slow, 'requests'), of(runs.slow, 'shift').toFixed(3), ...comparison]);
  });
} finally {
  await browser.close();
  await stop(sandbox);
}
