import { Hono } from 'hono';
import { SandboxEnv } from '../http';
import { loadFolder } from '../load-folder';

/** Every feature's part of the backend: each Hono app that a file of this folder exports. */
export const resources = (await loadFolder(import.meta.dirname))
  .flatMap((exported) => Object.values(exported))
  .filter((value): value is Hono<SandboxEnv> => value instanceof Hono);
