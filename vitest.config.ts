import { defineConfig } from 'vitest/config';

// Tests run beside builds and the linter, on machines that are slower than yours.
export default defineConfig({ test: { testTimeout: 20_000 } });
