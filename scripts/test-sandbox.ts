// The sandbox's tests, all in one process. Node 20 finds them by no pattern, and neither does Windows' command line.
import { readdirSync } from 'node:fs';
import { join } from 'node:path';

for (const file of readdirSync(join(import.meta.dirname, '../sandbox'))) {
  if (file.endsWith('.test.ts')) await import(`../sandbox/${file}`);
}
