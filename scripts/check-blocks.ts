import { existsSync, readFileSync, readdirSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import { Editor } from '../sandbox/editor/editor';
import { findPageFaults } from '../sandbox/editor/page-faults';
import { allPages, blockNameOf, blocksIn } from '../sandbox/editor/placements';

/**
 * Holds the block tables together: no content type in two tables, no loader that leads nowhere, no block that
 * reads a module of its own but stands in no table, no table that the app does not know or that no trial holds.
 * And holds them to the sandbox: every block stands on a page, and every link leads to one.
 */
const app = join(import.meta.dirname, '../src/app');
const read = (path: string) => readFileSync(path, 'utf8');
const files = readdirSync(app, { recursive: true, encoding: 'utf8' }).map((path) => join(app, path));
const tables = files.filter((path) => path.endsWith('.blocks.ts'));
const features = read(join(app, 'block-tables.ts'));
const editor = new Editor();
const pages = allPages(editor);
const onPages = new Set(pages.flatMap(({ modules }) => blocksIn(modules).map(blockNameOf)));
const faults = findPageFaults(editor);
const placed = new Set<string>();
const owners = new Map<string, string>();

const loader = /(\w+):\s*\(\)\s*=>\s*import\('([^']+)'\)\s*\.then\(\s*\((\w+)\)\s*=>\s*\3\.(\w+)/g;

for (const table of tables) {
  const name = relative(app, table).replaceAll('\\', '/');
  const text = read(table);
  if (!features.includes(name.slice(0, -'.ts'.length))) faults.push(`${name} is not joined in block-tables.ts`);
  const trialsFile = table.replace(/\.ts$/, '.spec.ts');
  const trials = existsSync(trialsFile) ? read(trialsFile) : '';
  if (!trials.includes('tryBlocks(')) faults.push(`${name} has no spec beside it that calls tryBlocks`);
  const loaders = [...text.matchAll(loader)];
  const imports = text.match(/\bimport\(/g)?.length ?? 0;
  if (loaders.length !== imports) faults.push(`${name} holds a loader that this check cannot read`);
  for (const [, contentType, path, , className] of loaders) {
    const other = owners.get(contentType);
    if (other) faults.push(`${contentType} stands in ${other} and in ${name}`);
    owners.set(contentType, name);
    if (!onPages.has(contentType) && !trials.includes(`${contentType}: { isPart: true }`))
      faults.push(`${name}: ${contentType} stands on no page of the sandbox`);
    const file = `${path.startsWith('@app/') ? join(app, path.slice('@app/'.length)) : join(dirname(table), path)}.ts`;
    if (!existsSync(file) || !new RegExp(`export class ${className}\\b`).test(read(file)))
      faults.push(`${name}: ${contentType} leads to no class ${className}`);
    placed.add(file);
  }
}

const sources = files.filter((path) => path.endsWith('.ts') && !path.endsWith('.spec.ts')).map(read);
for (const component of files.filter((path) => path.endsWith('.component.ts'))) {
  const text = read(component);
  const className = /export class (\w+)/.exec(text)?.[1] ?? '';
  const isPartOfAnother = sources.some((source) => new RegExp(`import \\{[^}]*\\b${className}\\b`).test(source));
  if (text.includes('injectCmsModule(') && !placed.has(component) && !isPartOfAnother)
    faults.push(`${relative(app, component)} reads a module, but no table leads to it`);
}

for (const fault of faults) console.error(fault);
console.log(`${owners.size} blocks in ${tables.length} tables, ${faults.length} faults`);
process.exitCode = faults.length ? 1 : 0;
