import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';

/** What the first load may weigh, compressed, in kB. */
const limit = 275;
const folder = join(import.meta.dirname, '../dist/browser');

/** The files that index.html names, and the scripts that these import at once. `import()` is not among them. */
function findFirstLoad(): Set<string> {
  const page = readFileSync(join(folder, 'index.html'), 'utf8');
  const files = new Set([...page.matchAll(/(?:src|href)="([^":]+\.(?:js|css))"/g)].map(([, file]) => file));
  for (const file of files) {
    if (file.endsWith('.js')) {
      const script = readFileSync(join(folder, file), 'utf8');
      for (const [, imported] of script.matchAll(/(?:from|import)\s*["']\.\/([^"']+\.js)["']/g)) {
        files.add(imported);
      }
    }
  }
  return files;
}

const files = findFirstLoad();
const size = [...files].reduce((sum, file) => sum + gzipSync(readFileSync(join(folder, file))).length, 0) / 1000;
console.log(`The first load is ${files.size} files of ${size.toFixed(0)} kB compressed; the limit is ${limit} kB.`);
if (files.size === 0 || size > limit) {
  process.exitCode = 1;
}
