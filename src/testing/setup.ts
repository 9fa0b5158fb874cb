import { afterEach, vi } from 'vitest';
import { restoreEnvironment } from './environment';
import { endLeftOverTimers } from './left-over-timers';

// All specs of a worker share one page.
afterEach(() => {
  endLeftOverTimers();
  restoreEnvironment();
  sessionStorage.clear();
});

// Tests run beside builds, where a file of code that loads late can take longer than the second that is usual.
if (!('isPatient' in vi.waitFor)) {
  const { waitFor } = vi;
  const patiently: typeof waitFor = (check, options = { timeout: 15_000 }) => waitFor(check, options);
  vi.waitFor = Object.assign(patiently, { isPatient: true });
}
