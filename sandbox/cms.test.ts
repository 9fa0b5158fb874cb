import assert from 'node:assert/strict';
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { test } from 'node:test';

const folders = [
  ...readdirSync(join(import.meta.dirname, 'cms')).map((feature) => join(import.meta.dirname, 'cms', feature)),
  join(import.meta.dirname, '../src/assets/cms/PRO/Default'),
];
const files = folders.flatMap((folder) => readdirSync(folder).map((file) => join(folder, file)));
const pageOf = (file: string) => basename(file).split('.')[0] ?? '';
const textOf = (pageId: string) =>
  files.filter((file) => pageOf(file) === pageId).map((file) => readFileSync(file, 'utf8'));

/** Links of the built-in pages lead to features that are still to come, and one demonstration leads nowhere. */
const missing = /^(myInvoices|contractProducts|paginabasica_\w+|twelveLastInvoices|tallerNoExiste)$/;

void test('every page can be reached from the dashboard or a menu, and what pages name exists', () => {
  const reached = new Set<string>();
  const waiting = [
    'globalConfigurations',
    'login',
    'menuPublic',
    'menuPrivate',
    'menuPrivateWeb',
    'dashboardApp',
    'dashboardWeb',
  ];
  for (let pageId = waiting.pop(); pageId; pageId = waiting.pop()) {
    if (reached.has(pageId) || missing.test(pageId)) {
      continue;
    }
    reached.add(pageId);
    const text = textOf(pageId).join('\n');
    assert.notEqual(text, '', `no page ${pageId}`);
    waiting.push(...[...text.matchAll(/ruRavorav\/([\w-]+)\.json/g)].map(([, linked]) => linked ?? ''));
    for (const [, image = ''] of text.matchAll(/\/imagen\/([\w.-]+)/g)) {
      const file = image.includes('.') ? image : `${image}.svg`;
      assert.ok(existsSync(join(import.meta.dirname, 'images', file)), `${pageId}: no picture ${image}`);
    }
  }
  assert.deepEqual(
    [...new Set(files.map(pageOf))].filter((pageId) => !reached.has(pageId)),
    [],
  );
});

void test('each id that a module names stands among its own links or pictures', () => {
  const visit = (value: unknown, file: string): void => {
    if (Array.isArray(value)) {
      value.forEach((entry) => visit(entry, file));
    } else if (typeof value === 'object' && value !== null) {
      const { Enlaces, Imagenes, ...own } = value as Record<string, unknown>;
      const ids = [Enlaces, Imagenes].flat().map((entry) => (entry as { cid?: string } | undefined)?.cid);
      for (const [key, id] of Object.entries(own)) {
        if (/cid\w|Link/i.test(key) && typeof id === 'string' && /^2463\d{9}$/.test(id)) {
          assert.ok(ids.includes(id), `${basename(file)}: ${key} ${id}`);
        }
      }
      Object.values(value).forEach((entry) => visit(entry, file));
    }
  };
  files
    .filter((file) => file.includes('sandbox'))
    .forEach((file) => visit(JSON.parse(readFileSync(file, 'utf8')), file));
});
