import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { Editor, twins } from './editor';
import { Json, recordsIn, walk } from './page-files';
import { allPages, AssembledPage } from './placements';

/** The app opens these without a link. */
const entrances = ['globalConfigurations', 'login', 'menuPublic', ...Object.keys(twins)];
/** The workshop shows what becomes of a link that leads nowhere. */
const meantToBeMissing = 'tallerNoExiste';

const namesIn = (modules: Json[], pattern: RegExp) =>
  new Set([...JSON.stringify(modules).matchAll(pattern)].map(([, name = '']) => name));
const linksOf = ({ modules }: AssembledPage) => namesIn(modules, /ruRavorav\/([\w-]+)\.json/g);
const picturesOf = ({ modules }: AssembledPage) => namesIn(modules, /(?:\/imagen|\{\{imagenes\}\})\/([\w.-]+)/g);
const hasPicture = (name: string) =>
  existsSync(join(import.meta.dirname, '../images', name.includes('.') ? name : `${name}.svg`));

/** Keys such as `cidHelpLink` whose number stands among none of the module's links and pictures. */
function danglingKeysOf(modules: Json[]): string[] {
  const dangling: string[] = [];
  walk(modules, (record) => {
    const cids = new Set<unknown>();
    walk(record, ({ cid }) => cids.add(cid));
    for (const [key, cid] of Object.entries(record))
      if (/cid\w|Link/i.test(key) && /^2463\d{9}$/.test(String(cid)) && !cids.has(cid)) dangling.push(key);
  });
  return dangling;
}

function faultsOfPage(page: AssembledPage, pageIds: Set<string>): string[] {
  const { modules } = page;
  const missingPages = [...linksOf(page)].filter((id) => !pageIds.has(id) && id !== meantToBeMissing);
  return [
    ...missingPages.map((id) => `links to ${id}, which is no page`),
    ...[...picturesOf(page)].filter((name) => !hasPicture(name)).map((name) => `names ${name}, which is no picture`),
    ...danglingKeysOf(modules).map((key) => `has a ${key} that names nothing`),
    ...modules.filter((module) => '$into' in module).map((module) => `has no slot ${String(module['$into'])}`),
    ...modules
      .filter((module) => '$copyOf' in module && !module['tipo'])
      .map((module) => `can't copy ${String(module['$copyOf'])}`),
  ];
}

/** A module that names a `cid` is merged into the one that has it: two features that mean their own would mix. */
function clashesOf(editor: Editor): string[] {
  const owners = new Map<string, string>();
  const clashes = new Set<string>();
  const claim = (what: string, folder: string) => {
    if ((owners.get(what) ?? folder) !== folder) clashes.add(`${what} stands in ${owners.get(what)} and in ${folder}`);
    owners.set(what, folder);
  };
  for (const file of editor.files.filter(({ isBuiltIn }) => !isBuiltIn)) {
    if (!file.isAddition) claim(`the page ${file.name}`, file.folder);
    const content = editor.expanded(file);
    for (const { cid, tipo } of recordsIn(((content['Page'] ?? content) as Json)['Modulos']))
      if (tipo) claim(`the module ${String(cid)} of ${twins[file.pageId]?.pair ?? file.pageId}`, file.folder);
  }
  return [...clashes];
}

function unreachable(pages: AssembledPage[]): string[] {
  const reached = new Set(entrances);
  for (const pageId of reached)
    for (const page of pages.filter((one) => one.pageId === pageId)) linksOf(page).forEach((id) => reached.add(id));
  return pages.map(({ pageId }) => pageId).filter((pageId) => !reached.has(pageId));
}

/** What would lead a customer to an error, or keep a feature's file from ever being seen. */
export function findPageFaults(editor: Editor): string[] {
  const pages = allPages(editor);
  const pageIds = new Set(pages.map(({ pageId }) => pageId));
  const used = new Set(pages.flatMap(({ pageId, variant }) => editor.filesOf(pageId, variant)));
  const strays = editor.files.filter((file) => !used.has(file));
  return [
    ...pages.flatMap((page) =>
      faultsOfPage(page, pageIds).map((fault) => `${page.file.folder}/${page.file.name} ${fault}`),
    ),
    ...strays.map(({ folder, name }) => `${folder}/${name}.add.json adds to no page`),
    ...unreachable(pages).map((pageId) => `no link leads to ${pageId}`),
    ...clashesOf(editor),
  ];
}
