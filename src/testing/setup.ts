import { afterEach } from 'vitest';
import { restoreEnvironment } from './environment';

// All specs of a worker share one page.
afterEach(() => {
  restoreEnvironment();
  sessionStorage.clear();
});
