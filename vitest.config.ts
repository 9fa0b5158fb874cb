import { defineConfig } from 'vitest/config';

// From Node 25 on, a `localStorage` of Node's own would hide the page's. Node 20 doesn't know the setting.
const noStorage = '--no-experimental-webstorage';
const execArgv = process.allowedNodeEnvironmentFlags.has(noStorage) ? [noStorage] : [];

// Tests run beside builds and the linter, on machines that are slower than yours.
export default defineConfig({ test: { testTimeout: 20_000, execArgv } });
