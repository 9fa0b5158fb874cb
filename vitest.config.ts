import { type Plugin, defineConfig } from 'vitest/config';

// From Node 25 on, a `localStorage` of Node's own would hide the page's. Node 20 doesn't know the setting.
const noStorage = '--no-experimental-webstorage';
const execArgv = process.allowedNodeEnvironmentFlags.has(noStorage) ? [noStorage] : [];

// "production" in a newcomer's shell would break the tests' own modules.
process.env['NODE_ENV'] = 'test';

// Angular gives whole paths, of which brackets in a folder's name would make patterns that match no file.
const plainPaths: Plugin = {
  name: 'plain-paths',
  config: ({ test }) => {
    if (test?.include) test.include = test.include.map((path) => path.replace(/[()[\]{}]/g, '\\$&'));
  },
};

// Tests run beside builds and the linter, on machines that are slower than yours.
export default defineConfig({ plugins: [plainPaths], test: { testTimeout: 20_000, execArgv } });
