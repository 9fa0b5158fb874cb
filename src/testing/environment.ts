import { onTestFinished } from 'vitest';
import { AppEnvironment, EnvironmentSettings } from '../environments/environment.model';
import { environment } from '@env';

const original = { ...environment, env: { ...environment.env }, mocksServices: new Set(environment.mocksServices) };

/** Runs one test under other build settings; they are put back after each test. */
export function setEnvironment(
  changes: Partial<Omit<AppEnvironment, 'env'>> & { env?: Partial<EnvironmentSettings> },
): void {
  onTestFinished(restoreEnvironment);
  const { env, ...top } = changes;
  Object.assign(environment, top);
  Object.assign(environment.env, env);
}

function restoreEnvironment(): void {
  const { env, ...top } = original;
  Object.assign(environment, top, { mocksServices: new Set(original.mocksServices) });
  for (const key of Object.keys(environment.env))
    if (!(key in env)) delete environment.env[key as keyof EnvironmentSettings];
  Object.assign(environment.env, env);
}
