import { readFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { serve } from '@hono/node-server';
import { serveStatic } from '@hono/node-server/serve-static';
import { compress } from 'hono/compress';
import { createSandbox } from './app';

const port = Number(process.env['PORT'] ?? 4300);
const appFolder = process.env['APP_DIR'];
const app = createSandbox();

if (appFolder) {
  const root = resolve(appFolder);
  const index = () => readFileSync(join(root, 'index.html'), 'utf8');
  const headers = {
    'Cache-Control': 'no-store',
    // Part of the policy that docs/deployment.md asks for.
    'Content-Security-Policy': "frame-ancestors 'self'; base-uri 'self'; object-src 'none'",
  };
  app.get('/', (c) => c.html(index(), 200, headers));
  app.use(compress(), serveStatic({ root }));
}

serve({ fetch: app.fetch, port, hostname: 'localhost' }, (info) => {
  console.log(`Sandbox listo en http://localhost:${info.port}${appFolder ? ' con la app' : ''}`);
});
