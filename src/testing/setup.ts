import { afterAll, afterEach, vi } from 'vitest';
// On Windows, Angular 21 can't resolve "@…" in what this file imports: angular-cli issue 33749.
import { endLeftOverTimers } from './left-over-timers';

// All specs of a worker share one page.
afterEach(() => {
  endLeftOverTimers();
  sessionStorage.clear();
});

// Which file comes next differs from run to run, so each leaves the page as it was at first.
afterAll(() => {
  history.replaceState(null, '', '/');
  document.title = '';
  document.body.replaceChildren();
  localStorage.clear();
  for (const cookie of document.cookie.split('; ')) document.cookie = `${cookie}; max-age=0`;
  // The framework remembers there which platform it has found.
  Reflect.deleteProperty(window, 'Ionic');
});

// Tests run beside builds, where a file of code that loads late can take longer than the second that is usual.
if (!('isPatient' in vi.waitFor)) {
  const { waitFor, waitUntil } = vi;
  const patience = { timeout: 15_000 };
  const patiently: typeof waitFor = (check, options = patience) => waitFor(check, options);
  vi.waitFor = Object.assign(patiently, { isPatient: true });
  vi.waitUntil = (check, options = patience) => waitUntil(check, options);
}
