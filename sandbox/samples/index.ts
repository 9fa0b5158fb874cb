import { join } from 'node:path';
import { format } from 'prettier';
import { loadFolder } from '../load-folder';
import type { Samples } from '../sample-ground';

export const samplesFolder = join(import.meta.dirname, '../../src/assets/mocks');

/** The text of every stored sample, by the name of its file. The same on any day and in any time zone. */
export async function composeSamples(): Promise<Map<string, string>> {
  // The world tells local time, so this comes before any of it is loaded.
  process.env['TZ'] = 'Europe/Madrid';
  const files = new Map<string, string>();
  for (const feature of await loadFolder(import.meta.dirname)) {
    for (const [name, sample] of Object.entries(feature['samples'] as Samples)) {
      const file = `${name}.json`;
      if (files.has(file)) throw new Error(`Two samples have the name "${name}".`);
      files.set(file, await format(JSON.stringify(sample), { parser: 'json', printWidth: 120 }));
    }
  }
  return files;
}
