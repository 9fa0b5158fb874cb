import { setTimeout as wait } from 'node:timers/promises';
import { Next } from 'hono';
import { ContentfulStatusCode } from 'hono/utils/http-status';
import { expired, SandboxContext } from './http';
import { Switch } from './state';

function matches({ path, method }: Switch, c: SandboxContext): boolean {
  const { pathname, search } = new URL(c.req.url);
  const address = pathname + search;
  const pattern = /^\/(.+)\/$/.exec(path)?.[1];
  // "/area-privada/" is a path, "/usage.*publicKey=6/" an expression: whatever fits.
  const hit = address.includes(path) || (pattern !== undefined && new RegExp(pattern).test(address));
  return hit && (method === undefined || method.toUpperCase() === c.req.method);
}

/** Makes a path slow, silent, failing or expired, as the last switch that fits says. */
export async function applySwitches(c: SandboxContext, next: Next): Promise<Response | void> {
  const { switches } = c.get('state');
  const found = switches.findLast((one) => (one.times ?? 1) > 0 && matches(one, c));
  if (!found) {
    return next();
  }
  if (found.times !== undefined) {
    found.times -= 1;
  }
  if (found.hang) {
    await new Promise((resolve) => c.env?.outgoing.on('close', resolve));
    return c.body(null, 204);
  }
  if (found.delay) {
    await wait(found.delay);
  }
  const status = found.status as ContentfulStatusCode | undefined;
  if (found.expire) {
    return c.json(expired[found.expire], status ?? 401);
  }
  if (status === undefined && found.body === undefined) {
    return next();
  }
  const body = found.body ?? {
    code: status,
    message: 'Fallo simulado',
    error: { code: status, message: 'Fallo simulado' },
  };
  return typeof body === 'string' ? c.body(body, status ?? 200) : c.json(body, status ?? 200);
}
