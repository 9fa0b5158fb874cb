import { signal } from '@angular/core';
import { environment } from '@env';

/** Whether code was missing because a new version has taken this one's place on the server. */
export const isOutdated = signal(false);

let isChecking = false;

/**
 * For an `import()` that fails, whose error it passes on. A tab that stays open over a new version may miss code for good.
 * Only a reload helps then. On a weak network it would cost a sign-in, and help nobody.
 */
export function onMissingCode(error: unknown): never {
  // The phone's app carries its code with it: only an update in place can have taken it away.
  if (!environment.env.browserMode) isOutdated.set(true);
  else if (!isChecking) void checkVersion();
  throw error;
}

async function checkVersion(): Promise<void> {
  isChecking = true;
  try {
    const page = await fetch('./', { cache: 'no-store', signal: AbortSignal.timeout(10_000) });
    const [current] = /main-[\w-]+\.js/.exec(await page.text()) ?? [];
    if (current && !document.querySelector(`script[src$="${current}"]`)) isOutdated.set(true);
  } catch {
    // Whoever needed the code tells that it can't be had.
  } finally {
    isChecking = false;
  }
}
