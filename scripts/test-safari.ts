// Opens every page of the sandbox in Safari's engine, in both faces, and tells where a tap doesn't reach a control, a
// script fails, or the page is wider than the screen. What only a real Safari has it can't tell: no focus on a tapped
// button, pickers of its own, a phone's narrow screen.
import { ChildProcess, execSync, spawn, spawnSync } from 'node:child_process';
import { once } from 'node:events';
import { cpSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { resolve } from 'node:path';
import { setSwitch } from '../e2e/support/sandbox';
import { listPageFiles, readPageFile } from '../sandbox/editor/page-files';
import { freePort, startSandbox, stop, waitForAnswer } from './support/servers';
import { createPhoneScript } from './support/simulated-phone';

/** Who opens the pages, and for which line: what one of them finds empty another sees filled. */
const customers = new Map([
  ['12345678Z', '600100101'],
  ['16000001M', '601600161'],
  ['18000001V', '600180011'],
  ['21000001N', '612100005'],
  ['22100001Z', '622150011'],
  ['33333333P', '600800801'],
]);

const faces = {
  desktop: { build: 'dist/browser', width: 1280, height: 860 },
  // The engine's window gets no narrower.
  phone: { build: 'dist/phone', width: 447, height: 880 },
};
type Face = keyof typeof faces;

/** Here lie the builds that it opens, and the engine's settings. */
const folder = resolve('dist/safari');

/** Not every page opens by its address, so each is reached by a link of this one, which stands in for another. */
const INDEX = 'taller';

/** The dashboard comes with each sign-in; the recovery of a password is for who is signed out. */
const allPages = listPageFiles()
  .filter(({ name, pageId, isAddition, isBuiltIn }) => name === pageId && !isAddition && !isBuiltIn)
  .filter(({ folder, pageId }) => folder !== 'credentials' && !/^(dashboard|menu)/.test(pageId) && pageId !== INDEX)
  .filter((file) => readPageFile(file)['walk'] !== false)
  .map(({ pageId }) => pageId);

/** So many pages at a sign-in: they stay open one above the other, and each makes the next one slower. */
const PART = 30;

/** Runs in the page, before the app's own scripts. */
function createVisitor() {
  const scriptFaults: string[] = [];
  const note = (...words: unknown[]) => void scriptFaults.push(words.map(String).join(' '));
  addEventListener('error', ({ message }) => note(message));
  addEventListener('unhandledrejection', ({ reason }) => note(reason));
  console.error = note;

  const find = (selector: string) =>
    [...document.querySelectorAll<HTMLElement>(selector)].filter(
      (element) =>
        element.checkVisibility({ visibilityProperty: true }) && !element.closest('.ion-page-hidden, [inert]'),
    );
  const pageOnTop = () => find('.ion-page').at(-1) ?? document.body;
  const title = () => pageOnTop().querySelector('h1')?.innerText.trim();

  /** Gives up after ten seconds. */
  async function until(isSo: () => boolean, timesOver = 1): Promise<void> {
    for (let tries = 0, times = 0; times < timesOver && tries < 200; tries++) {
      await new Promise((resolve) => setTimeout(resolve, 50));
      times = isSo() ? times + 1 : 0;
    }
  }

  /** Waits until all is there, and closes the notices that come with it. */
  async function settle(): Promise<void> {
    let text = '';
    await until(() => {
      find('ion-alert .alert-button').at(-1)?.click();
      const before = text;
      text = document.body.innerText;
      return text === before && !find('ion-alert, ion-loading, .spinner, [aria-busy=true]').length;
    }, 6);
  }

  return {
    async open(index: string, pageId: string, line: string): Promise<void> {
      const link = () =>
        [...pageOnTop().querySelectorAll('button')].find(({ innerText }) => innerText.trim() === pageId);
      if (window.phone) window.phone.deepLink(`brivona://app?page=${index}&msisdn=${line}`);
      else location.hash = `#/Home/dashboardWeb/CmsPage/${index}/0/${line}`;
      await until(() => title() === index && !!link());
      if (!link()) return note('the way to it does not open');
      let waits = 0;
      await until(() => {
        // A page that has only just come takes no tap yet.
        if (title() === index && waits++ % 10 === 0) link()?.click();
        return title() !== index;
      });
      if (title() === index) note('it does not open');
    },

    async findFaults(): Promise<string[]> {
      await settle();
      const page = pageOnTop();
      const faults = scriptFaults.splice(0);
      for (const control of find(':is(button, a[href], input, select, textarea, summary):not(:disabled)')) {
        if (!page.contains(control)) continue;
        control.scrollIntoView({ block: 'center', inline: 'center', behavior: 'instant' });
        const { x, y, width, height } = control.getClientRects()[0];
        const hit = document.elementFromPoint(x + width / 2, y + height / 2);
        if (control.contains(hit) || hit?.closest('label')?.control === control) continue;
        const name = control.ariaLabel || control.innerText || control.id;
        faults.push(`a tap does not reach "${name.trim().replace(/\s+/g, ' ')}"`);
      }
      const area = page.querySelector('ion-content')?.shadowRoot?.querySelector('.inner-scroll') ?? page;
      if (area.scrollWidth > area.clientWidth + 1) faults.push('it is wider than the screen');
      return faults;
    },
  };
}
type Visitor = ReturnType<typeof createVisitor>;

/** Copies the builds, with the visitor beneath them and, on the phone, an iPhone. */
async function prepare(): Promise<void> {
  // The compiler wraps functions in `__name`.
  const visitor = `__name = (it) => it; visitor = (${createVisitor})();`;
  const iPhone = `localStorage.phoneSimulator ??= '{"platform":"ios","osVersion":"17.5"}'; ${await createPhoneScript()}`;
  const head = '<head><script src="/visitor.js"></script>';
  rmSync(folder, { recursive: true, force: true });
  for (const [face, { build }] of Object.entries(faces)) {
    cpSync(build, `${folder}/${face}`, { recursive: true });
    const index = readFileSync(`${build}/index.html`, 'utf8');
    writeFileSync(`${folder}/${face}/index.html`, index.replace('<head>', head));
    writeFileSync(`${folder}/${face}/visitor.js`, visitor + (face === 'phone' ? iPhone : ''));
  }
  // As for people who want no animations: it takes half the time.
  mkdirSync(`${folder}/gtk-3.0`, { recursive: true });
  writeFileSync(`${folder}/gtk-3.0/settings.ini`, '[Settings]\ngtk-enable-animations=0\n');
}

const programs = new Set<ChildProcess>();
process.on('exit', () => programs.forEach((program) => program.kill()));
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => process.exit(1));

function keep(program: ChildProcess): ChildProcess {
  programs.add(program);
  return program;
}

/** The engine, on a screen of its own. Its WebDriver is a server, which a few calls lead. */
async function openBrowser({ width, height }: { width: number; height: number }) {
  const screen = keep(spawn('Xvfb', ['-displayfd', '1', '-screen', '0', `${width}x${height}x24`]));
  const [display] = (await once(screen.stdout!, 'data')) as [Buffer];
  const url = `http://127.0.0.1:${await freePort()}`;
  const env = {
    ...process.env,
    DISPLAY: `:${String(display).trim()}`,
    XDG_CONFIG_HOME: folder,
    // Without a graphics card it crashes now and then.
    WEBKIT_DISABLE_COMPOSITING_MODE: '1',
  };
  const driver = keep(spawn('WebKitWebDriver', [`--port=${new URL(url).port}`], { env, stdio: 'ignore' }));
  await waitForAnswer(`${url}/status`, driver);

  async function post<T>(path: string, body: object): Promise<T> {
    const answer = await fetch(url + path, { method: 'POST', body: JSON.stringify(body) });
    const { value } = (await answer.json()) as { value: T & { message?: string } };
    if (!answer.ok) throw new Error(value.message);
    return value;
  }
  const { sessionId } = await post<{ sessionId: string }>('/session', { capabilities: {} });
  const session = `/session/${sessionId}`;
  await post(`${session}/window/rect`, { x: 0, y: 0, width, height });

  return {
    goTo: (address: string) => post(`${session}/url`, { url: address }),
    type: async (field: string, text: string) => {
      const element = await post<object>(`${session}/element`, { using: 'css selector', value: field });
      await post(`${session}/element/${Object.values(element)[0]}/value`, { text });
    },
    ask: <K extends keyof Visitor>(deed: K, ...args: Parameters<Visitor[K]>) =>
      post<Awaited<ReturnType<Visitor[K]>>>(`${session}/execute/sync`, {
        script: `return visitor.${deed}(...arguments)`,
        args,
      }),
    close: async () => {
      await fetch(url + session, { method: 'DELETE' });
      await Promise.all([driver, screen].map(stop));
    },
  };
}

let opened = 0;
let faulty = 0;

async function visit(face: Face, customer: string, pages: string[]): Promise<void> {
  const port = await freePort();
  const app = `http://localhost:${port}`;
  const sandbox = keep(startSandbox(port, `${folder}/${face}`));
  await waitForAnswer(app, sandbox);
  const links = pages.map((id) => ({ tipo: 'Interno', Titulo: id, url: `/ruRavorav/${id}.json` }));
  const card = { tipo: 'Generico', estiloTitulo: 'Nuevo', gridLinks: 'SI', Enlaces: links };
  await setSwitch(app, { path: `/ruRavorav/${INDEX}.json`, body: { Page: { Titulo: INDEX, Modulos: [card] } } });

  const browser = await openBrowser(faces[face]);
  async function check(page: string, open: () => Promise<unknown>): Promise<void> {
    const name = `${page} (${face}, ${customer})`;
    const faults = await open()
      .then(() => browser.ask('findFaults'))
      .catch((cause) => {
        throw new Error(`${name} can't be checked`, { cause });
      });
    if (faults.length) faulty++;
    if (faults.length) console.log(`✗ ${name}: ${faults.join('; ')}`);
    if (++opened % 100 === 0) console.log(`${opened} of ${total} pages`);
  }
  await check('login', () => browser.goTo(app));
  await check('dashboard', async () => {
    await browser.type('page-login input', customer);
    await browser.type('page-login input[type=password]', 'Brivona2025\uE007');
  });
  const line = customers.get(customer) ?? '';
  for (const pageId of pages) await check(pageId, () => browser.ask('open', INDEX, pageId, line));
  await browser.close();
  await stop(sandbox);
}

const [onlyPage, onlyCustomer] = process.argv.slice(2);
const pages = allPages.filter((pageId) => !onlyPage || pageId === onlyPage);
const parts = Array.from({ length: Math.ceil(pages.length / PART) }, (_, part) =>
  pages.slice(part * PART).slice(0, PART),
);
const visits = (['phone', 'desktop'] as const).flatMap((face) =>
  (onlyCustomer ? [onlyCustomer] : [...customers.keys()]).flatMap((customer) =>
    parts.map((part) => [face, customer, part] as const),
  ),
);
/** With the sign-in and the dashboard. */
const total = visits.reduce((sum, [, , part]) => sum + part.length + 2, 0);

if (!pages.length) {
  console.error(`The sandbox has no page "${onlyPage}".`);
  process.exit(1);
}
if (spawnSync('which', ['WebKitWebDriver', 'Xvfb']).status !== 0) {
  console.error("Safari's engine is missing. On Debian: apt-get install webkit2gtk-driver xvfb");
  process.exit(1);
}
execSync('npm run build', { stdio: ['ignore', 'ignore', 'inherit'] });
await prepare();
await Promise.all(
  Array.from({ length: Math.ceil(availableParallelism() * 0.75) }, async () => {
    for (let next = visits.shift(); next; next = visits.shift()) await visit(...next);
  }),
);
console.log(`${opened} pages, ${faulty} with faults`);
process.exit(faulty ? 1 : 0);
