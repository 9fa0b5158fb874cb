/**
 * Writes the stored samples that the app answers from in its sample mode: `npx tsx sandbox/write-samples.ts`. Run it
 * again whenever `scripts/check-samples.ts` says so.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { composeSamples, samplesFolder } from './samples';

mkdirSync(samplesFolder, { recursive: true });
for (const [file, text] of await composeSamples()) writeFileSync(join(samplesFolder, file), text);
