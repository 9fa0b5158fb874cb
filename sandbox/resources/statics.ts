import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { Hono } from 'hono';
import { ACTIVATION_CONFIGURATION_SERVICE_ID } from '../../src/app/shell/http/resource-paths';
import { baseEnvironment } from '../../src/environments/environment.base';
import { bases, SandboxEnv } from '../http';
import { servicesAnswer } from './line-services';

const samples = join(import.meta.dirname, '../../src/assets/mocks');

/** Files on the brand's web servers. */
export const statics = new Hono<SandboxEnv>();

statics.get(bases.urlFeatureToggles, (c) => c.json({ notificacionesPush: true, contadores: true, cortinilla: false }));

/** The app's own sample of this name is a TV decoder. Whoever asks the server for it means the services of a line. */
statics.get(`${baseEnvironment.urlMocks}${ACTIVATION_CONFIGURATION_SERVICE_ID}Get.json`, (c) =>
  c.json(servicesAnswer(c.get('state').customers[0].lines[0])),
);

/** The server of stored samples. */
statics.get(`${baseEnvironment.urlMocks}:file`, (c) => {
  const file = c.req.param('file') ?? '';
  const path = join(samples, file);
  return /^[\w.-]+\.json$/.test(file) && existsSync(path)
    ? c.body(readFileSync(path), 200, { 'Content-Type': 'application/json' })
    : c.notFound();
});
