import { spawn } from 'node:child_process';
import { readdirSync, readFileSync, rmSync } from 'node:fs';
import { availableParallelism, constants, setPriority } from 'node:os';

const reports = 'dist/reports';

/** What runs side by side; the long ones begin. */
const steps = {
  'desktop build': 'npm run build:desktop',
  'unit tests': `npm run test:unit -- --reporters=dot --reporters=json --output-file=${reports}/unit.json`,
  'phone build': 'npm run build:phone',
  lint: 'npm run lint',
  types: 'npm run typecheck',
  dependencies: 'npm run lint:dependencies',
  'sandbox tests': 'npm run test:sandbox',
  format: 'npm run format:check',
  browser: 'tsx scripts/install-chromium.ts',
  ...Object.fromEntries(
    readdirSync(import.meta.dirname)
      .filter((file) => /^check-.*\.ts$/.test(file))
      .map((file) => [file.slice(0, -'.ts'.length), `tsx scripts/${file}`]),
  ),
};

/** The sizes of all files of a build, and complaints about sources that packages left out. */
const noise = /^.* \| .*(kB|bytes).*\n|Sourcemap for .*\n/gm;

const failures: string[] = [];
const outputs = new Map<string, string>();

function run(name: string, command: string): Promise<void> {
  const start = performance.now();
  const child = spawn(command, {
    shell: true,
    stdio: ['ignore', 'pipe', 'pipe'],
    env: { ...process.env, NO_COLOR: '1', PLAYWRIGHT_JSON_OUTPUT_FILE: `${reports}/browser.json` },
  });
  if (child.pid && !name.endsWith('tests')) {
    // Tests watch the clock, so the processor is theirs first.
    setPriority(child.pid, constants.priority.PRIORITY_LOW);
  }
  const chunks: Buffer[] = [];
  child.stdout.on('data', (chunk: Buffer) => chunks.push(chunk));
  child.stderr.on('data', (chunk: Buffer) => chunks.push(chunk));
  return new Promise((resolve) => {
    child.on('close', (code) => {
      const seconds = ((performance.now() - start) / 1000).toFixed(0);
      const output = Buffer.concat(chunks).toString();
      outputs.set(name, output);
      if (code === 0) {
        console.log(`✓ ${name} (${seconds} s)`);
      } else {
        failures.push(name);
        console.log(`✗ ${name} (${seconds} s): ${command}\n${output.replace(noise, '')}`);
      }
      resolve();
    });
  });
}

async function runSteps(): Promise<void> {
  const waiting = Object.entries(steps);
  const lanes = Math.max(1, Math.floor(availableParallelism() / 2));
  await Promise.all(
    Array.from({ length: lanes }, async () => {
      for (let next = waiting.shift(); next; next = waiting.shift()) {
        await run(...next);
      }
    }),
  );
}

interface UnitReport {
  numPassedTests: number;
  numFailedTests: number;
}

interface BrowserReport {
  stats: { expected: number; flaky: number; unexpected: number };
}

const readReport = (name: string): unknown => JSON.parse(readFileSync(`${reports}/${name}.json`, 'utf8'));
const readOutput = (step: string, pattern: RegExp) => Number(pattern.exec(outputs.get(step) ?? '')?.[1]);

/** How many tests passed and failed in each step that has tests. */
const counts: Record<string, () => [number, number]> = {
  'unit tests': () => {
    const { numPassedTests, numFailedTests } = readReport('unit') as UnitReport;
    return [numPassedTests, numFailedTests];
  },
  'sandbox tests': () => [
    readOutput('sandbox tests', /^\S+ pass (\d+)$/m),
    readOutput('sandbox tests', /^\S+ fail (\d+)$/m),
  ],
  'browser tests': () => {
    const { expected, flaky, unexpected } = (readReport('browser') as BrowserReport).stats;
    return [expected + flaky, unexpected];
  },
};

/** A step that broke off or never began, or failed though none of its tests did, counts as one failed test. */
function countTests(): string {
  let passed = 0;
  let failed = 0;
  for (const [step, read] of Object.entries(counts)) {
    let result = [0, 0];
    try {
      result = read();
    } catch {
      // There is no report.
    }
    const complete = result.every(Number.isInteger) && result[0] + result[1] > 0;
    passed += complete ? result[0] : 0;
    failed += complete ? Math.max(result[1], failures.includes(step) ? 1 : 0) : 1;
  }
  return `${passed} passed, ${failed} failed`;
}

/** Tests that passed at their second try only: why they failed at first, and then their names. */
function tellOfSecondTries(): void {
  if (!(readReport('browser') as BrowserReport).stats.flaky) return;
  const output = outputs.get('browser tests') ?? '';
  const firstFailure = Math.max(0, output.search(/^ {2}1\) /m));
  console.log(`\nSome passed at their second try only. Look into why:\n\n${output.slice(firstFailure)}`);
}

const start = performance.now();
rmSync(reports, { recursive: true, force: true });
await runSteps();
if (failures.some((name) => name.endsWith('build') || name === 'browser')) {
  failures.push('browser tests');
  console.log('Not run, for want of a build or a browser: browser tests');
} else {
  // They watch the clock, so all else is over by then.
  await run('browser tests', 'playwright test --reporter=list,json');
  // One that failed has told it all.
  if (!failures.includes('browser tests')) tellOfSecondTries();
}

const seconds = ((performance.now() - start) / 1000).toFixed(0);
console.log(`\n${failures.length ? `Failed: ${failures.join(', ')}` : 'All steps passed'} (${seconds} s)`);
console.log(countTests());
process.exitCode = failures.length ? 1 : 0;
