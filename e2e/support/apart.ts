import { readFile } from 'node:fs/promises';
import { createServer } from 'node:https';
import { join } from 'node:path';
import { serve } from '@hono/node-server';
import { getCertificate } from '@vitejs/plugin-basic-ssl';
import { Hono } from 'hono';
import { cors } from 'hono/cors';
import { getMimeType } from 'hono/utils/mime';
import { proxy } from 'hono/proxy';
import { freePort } from '../../scripts/support/servers';
import { hosts } from '../../src/environments/hosts';
import { test as base } from './test';

const { privateArea } = hosts;
/** In whichever quotes the build has put it. */
const ownHost = new RegExp(`(["'\`])${privateArea}\\1`, 'g');
/** A phone would look for these within the app. */
const ownAddresses = /"(?=\/(sandbox|area-privada)\/)/g;

async function serveApart(folder: string, sandboxUrl: string) {
  const port = await freePort();
  const [appUrl, backendUrl] = [`https://localhost:${port}`, `https://127.0.0.1:${port}`];

  const app = new Hono().get('*', async (c) => {
    const path = c.req.path === '/' ? '/index.html' : c.req.path;
    const file = await readFile(join(folder, path)).catch(() => undefined);
    if (!file) return c.notFound();
    const isScript = path.endsWith('.js');
    const body = isScript ? file.toString().replace(ownHost, `$1${backendUrl}${privateArea}$1`) : file;
    return c.body(body, 200, { 'Content-Type': getMimeType(path) ?? '' });
  });

  const backend = new Hono()
    .use(
      cors({
        origin: appUrl,
        credentials: true,
        allowMethods: ['GET', 'POST', 'PUT', 'PATCH'],
        allowHeaders: [
          'Content-Type',
          'X-Channel',
          'X-Customer-Document',
          'X-Request-Id',
          'source-system',
          'document',
          'document-type',
          'brand',
        ],
      }),
    )
    .all('*', async (c) => {
      const answer = await proxy(c.req.url.replace(backendUrl, sandboxUrl), { ...c.req, redirect: 'manual' });
      const { status } = answer;
      const headers = new Headers([...answer.headers].filter(([name]) => !/^(content-length|set-cookie)$/.test(name)));
      for (const cookie of answer.headers.getSetCookie())
        headers.append('Set-Cookie', cookie.replace('SameSite=Lax', 'SameSite=None; Secure'));
      if (!headers.get('Content-Type')?.includes('json')) return new Response(answer.body, { status, headers });
      return new Response((await answer.text()).replaceAll(ownAddresses, `"${backendUrl}`), { status, headers });
    });

  const certificate = await getCertificate('test-results');
  const server = serve({
    port,
    fetch: (request, env) => (request.url.startsWith(appUrl) ? app : backend).fetch(request, env),
    createServer,
    serverOptions: { key: certificate, cert: certificate },
  });
  return { appUrl, server };
}

/**
 * With it, app and backend are two sites, as a phone finds them. The build gets a whole address for its host, and the
 * sandbox speaks to strangers as docs/deployment.md asks of a backend.
 */
export const test = base.extend<{ appUrl: string }>({
  ignoreHTTPSErrors: true,
  appUrl: async ({ face, sandboxUrl }, use) => {
    const { appUrl, server } = await serveApart(face.folder, sandboxUrl);
    await use(appUrl);
    server.close();
  },
});
