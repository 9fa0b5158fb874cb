import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';

/** What the files of a folder export, in the order of their names: a feature adds a file, and edits no list. */
export async function loadFolder(folder: string): Promise<Record<string, unknown>[]> {
  const files = readdirSync(folder).filter((file) => /(?<!^index|\.test)\.ts$/.test(file));
  const load = (file: string) => import(pathToFileURL(join(folder, file)).href) as Promise<Record<string, unknown>>;
  return Promise.all(files.sort().map(load));
}
