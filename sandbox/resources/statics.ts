import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { Hono } from 'hono';
import { baseEnvironment } from '../../src/environments/environment.base';
import { bases, SandboxEnv } from '../http';

const samples = join(import.meta.dirname, '../../src/assets/mocks');

/** Files on the brand's web servers. */
export const statics = new Hono<SandboxEnv>();

statics.get(bases.urlFeatureToggles, (c) => c.json({ notificacionesPush: true, contadores: true, cortinilla: false }));

/** The server of stored samples. */
statics.get(`${baseEnvironment.urlMocks}:file`, (c) => {
  const file = c.req.param('file') ?? '';
  const path = join(samples, file);
  return /^[\w.-]+\.json$/.test(file) && existsSync(path)
    ? c.body(readFileSync(path), 200, { 'Content-Type': 'application/json' })
    : c.notFound();
});
