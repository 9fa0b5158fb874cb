import assert from 'node:assert/strict';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { after, test } from 'node:test';
import { CmsPageId } from '../src/app/cms/cms-page-id';
import * as serviceIds from '../src/app/shell/http/resource-paths';
import { Editor } from './editor/editor';
import { findPageFaults } from './editor/page-faults';
import { Json, listPageFiles, recordsIn } from './editor/page-files';
import { Reader } from './editor/reader';
import { customer, today } from './sample-ground';
import { samples } from './samples/notifications';
import { line, plans } from './world/customers';
import { createInbox } from './world/inbox';

function editorOf(files: Record<string, object>): Editor {
  const root = mkdtempSync(join(tmpdir(), 'cms-'));
  after(() => rmSync(root, { recursive: true }));
  for (const [name, content] of Object.entries(files)) {
    mkdirSync(dirname(join(root, name)), { recursive: true });
    writeFileSync(join(root, `${name}.json`), JSON.stringify(content));
  }
  return new Editor(listPageFiles(root).filter(({ isBuiltIn }) => !isBuiltIn));
}

const page = (...Modulos: object[]) => ({ Page: { Modulos } });
const hub = (...modules: object[]) => ({ hub: true, ...page(...modules) });
const link = ($page: string, more = {}) => ({ Titulo: $page, $page, ...more });

const anybody: Reader = { profile: 'Movil', segments: [], face: 'phone', today: new Date(), lines: [] };

function modulesOf(editor: Editor, pageId: string, reader: Partial<Reader> = {}): Json[] {
  return recordsIn(editor.publish(pageId, { ...anybody, ...reader })?.['Modulos']);
}

void test('a hub is linked only for those who find something in it, however deep that lies', () => {
  const editor = editorOf({
    'shell/menu': page({ tipo: 'MenuHamburguesa', Enlaces: [link('outer'), link('plain')] }),
    'hubs/outer': hub({ type: 'separatorColum' }, { $slot: 'grid', $card: 'grid', Enlaces: [link('inner')] }),
    'hubs/inner': hub({ $slot: 'more', $card: 'rows', Enlaces: [] }),
    'router/inner.add': { Modulos: [{ $into: 'more', Enlaces: [link('plain', { $profiles: ['Fijo'] })] }] },
  });
  const menuOf = (profile: string) =>
    recordsIn(modulesOf(editor, 'menuPrivate', { profile })[0]?.['Enlaces']).map(({ Titulo }) => Titulo);
  assert.deepEqual(menuOf('Movil'), ['plain']);
  assert.deepEqual(menuOf('Fijo'), ['outer', 'plain']);
});

void test('an entry may ask for a kind of line', () => {
  const editor = editorOf({
    'help/help': page(
      { type: 'sim', $withLines: ['mobile'] },
      { type: 'noSim', $withoutLines: ['mobile'] },
      { type: 'noRouter', $withoutLines: ['landline', 'broadband'] },
      { type: 'router', $withLines: ['landline', 'broadband'] },
    ),
  });
  const lines = [line('broadband', '610000001', '1', new Date(), plans.fibre600)];
  assert.deepEqual(
    modulesOf(editor, 'help', { lines }).map(({ type }) => type),
    ['noSim', 'router'],
  );
});

void test('one addition serves both dashboards, each in its own order, and leaves their variants alone', () => {
  const editor = editorOf({
    'home/dashboardApp': page({ type: 'plan', $order: 35 }),
    'home/dashboardWeb': page({ type: 'lines', $order: 40 }),
    'home/dashboardApp.Baja': page({ type: 'farewell' }),
    'bills/dashboard.add': {
      Modulos: [
        { type: 'bill', $order: { $by: { phone: 30, else: 55 } } },
        { type: 'chart', $face: 'desktop', $order: 56 },
      ],
    },
  });
  const typesOf = (pageId: string, profile = 'Movil') => modulesOf(editor, pageId, { profile }).map(({ type }) => type);
  assert.deepEqual(typesOf('dashboardApp'), ['bill', 'plan']);
  assert.deepEqual(typesOf('dashboardWeb'), ['lines', 'bill', 'chart']);
  assert.deepEqual(typesOf('dashboardApp', 'Baja'), ['farewell']);
});

void test('links and pictures written into a key are found by the number that the key then holds', () => {
  const editor = editorOf({
    'shell/help': { public: true, ...page() },
    'router/wifi': page({ type: 'wifi', cidHelp: link('help'), cidOwn: link('wifi'), cidLogo: { $image: 'logo' } }),
  });
  const [module = {}] = modulesOf(editor, 'wifi');
  const named = (list: string, key: string) => recordsIn(module[list]).find(({ cid }) => cid === module[key]);
  assert.equal(named('Enlaces', 'cidHelp')?.['url'], '/public/ruRavorav/help.json');
  assert.equal(named('Enlaces', 'cidOwn')?.['url'], '/ruRavorav/wifi.json');
  assert.equal(named('Imagenes', 'cidLogo')?.['Imagen'], '/public/ruRavorav/imagen/logo.svg');
  assert.doesNotMatch(JSON.stringify(module), /"\$/);
});

void test('the check finds what leads nowhere, what nothing leads to, and what two features both claim', () => {
  const editor = editorOf({
    'home/dashboardApp': page({ cid: '7', type: 'one', cidLink: link('gone'), cidImage: { $image: 'lost' } }),
    'router/dashboard.add': { Modulos: [{ $into: 'grid' }, { cid: '7', type: 'other' }, { $copyOf: 'alone/none' }] },
    'router/alone': page(),
    'router/mistyped.add': { Modulos: [] },
  });
  assert.deepEqual(findPageFaults(editor), [
    'home/dashboardApp links to gone, which is no page',
    'home/dashboardApp names lost.svg, which is no picture',
    'home/dashboardApp has no slot grid',
    "home/dashboardApp can't copy alone/none",
    'router/mistyped.add.json adds to no page',
    'no link leads to alone',
    'the module 7 of dashboard stands in home and in router',
  ]);
});

void test('every page that the app or a message names is there', () => {
  const messages = JSON.stringify([createInbox(customer, today), samples]);
  const linked = [...messages.matchAll(/"URL","value":"(\w+)["/]/g)].map(([, pageId = '']) => pageId);
  assert.ok(linked.includes('milinea'));
  // The app's own page, and the two names that stand for links of the configuration.
  const noPages = [CmsPageId.AUTOLOGIN, 'app', 'watson'];
  const editor = new Editor();
  const named = new Set([...Object.values(CmsPageId), ...linked]);
  assert.deepEqual(
    [...named].filter((pageId) => !noPages.includes(pageId) && !editor.publish(pageId, anybody)),
    [],
  );
});

void test('no page has the id of a service, whose sample mode would take the page along', () => {
  const ids = new Set<unknown>(Object.values(serviceIds));
  assert.deepEqual(
    listPageFiles().filter(({ pageId }) => ids.has(pageId)),
    [],
  );
});
