import { Hono, Next } from 'hono';
import { getCookie } from 'hono/cookie';
import { addressHosts, hosts } from '../src/environments/hosts';
import { cms } from './cms';
import { control } from './control';
import { bases, expired, SandboxContext, SandboxEnv, sessionCookie } from './http';
import { recordRequest } from './log';
import { pages } from './pages';
import { resources } from './resources';
import { State } from './state';
import { applySwitches } from './switches';
import './world/shares';

const privateBases = [
  bases.urlMicroServices,
  bases.urlMicroServicesOpenapi,
  bases.urlMicroServiceApifile,
  bases.urlMicroQmxRoot,
  bases.urlMicroQmxOpenApi,
  bases.urlCms,
];

async function refuseStrangers(c: SandboxContext, next: Next): Promise<Response | void> {
  if (!c.get('session') && privateBases.some((base) => c.req.path.startsWith(base))) {
    return c.json(expired.microservice, 401);
  }
  await next();
  if (!c.res.headers.has('Cache-Control')) {
    // Real services often leave it to the browser, which keeps an answer for a tenth of its age. The app asks past that on its
    // own site only: to a page elsewhere they have to say it.
    if (c.req.header('Origin')) c.header('Cache-Control', 'no-store');
    else c.header('Last-Modified', new Date(Date.now() - 5 * 86_400_000).toUTCString());
  }
}

/** The whole sandbox on one state; give it your own clock to stand on another day. */
export function createSandbox(state = new State()): Hono<SandboxEnv> {
  const app = new Hono<SandboxEnv>();

  app.use(async (c, next) => {
    c.set('state', state);
    const session = state.sessions.get(getCookie(c, sessionCookie) ?? '');
    if (session) {
      c.set('session', session);
    }
    await next();
  });

  app.route('/', control);
  app.route('/', pages);

  // Everything below stands for a server of the brand; the app's own files do not pass here.
  for (const host of [hosts.privateArea, hosts.apiLayer, hosts.mockServer, addressHosts['PRO']]) {
    app.use(`${host}*`, recordRequest, applySwitches, refuseStrangers);
  }
  app.route('/', cms);
  resources.forEach((resource) => app.route('/', resource));
  return app;
}
