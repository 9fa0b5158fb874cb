import { readFileSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import { composeSamples, samplesFolder } from '../sandbox/samples';

/** Holds the stored samples to what `sandbox/write-samples.ts` writes: none missing, none stale, none left over. */
const wanted = await composeSamples();
const stored = readdirSync(samplesFolder);
const faults = stored.filter((file) => !wanted.has(file)).map((file) => `${file}: nothing writes it, so delete it`);

for (const [file, text] of wanted) {
  if (!stored.includes(file)) faults.push(`${file}: missing`);
  else if (readFileSync(join(samplesFolder, file), 'utf8') !== text) faults.push(`${file}: stale`);
}

if (faults.length) {
  console.log(`${faults.join('\n')}\n"npx tsx sandbox/write-samples.ts" writes what is missing or stale.`);
  process.exitCode = 1;
} else {
  console.log(`${wanted.size} samples, all as they are written.`);
}
