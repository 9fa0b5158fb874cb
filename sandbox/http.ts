import type { HttpBindings } from '@hono/node-server';
import { Context } from 'hono';
import { ContentfulStatusCode } from 'hono/utils/http-status';
import { baseEnvironment } from '../src/environments/environment.base';
import { Session, State } from './state';

export interface SandboxEnv {
  Bindings: HttpBindings;
  Variables: { state: State; session: Session };
}

export type SandboxContext = Context<SandboxEnv>;

/** Where the app looks for each kind of thing; the resources mount their paths behind these. */
export const bases = baseEnvironment.env;

export const sessionCookie = 'sesion';

/** Addresses from outside must not become a way to anywhere: only those of this very host are followed. */
export function ownAddress(c: SandboxContext, address: string): string {
  const host = c.req.header('host');
  const target = URL.canParse(address, `http://${host}`) && new URL(address, `http://${host}`);
  return target && /^https?:$/.test(target.protocol) && target.host === host ? target.href : '/sandbox/externa';
}

/** A failure as every reader expects it: the code both at the top and under `error`. */
export function failure(c: SandboxContext, status: ContentfulStatusCode, code: number, message: string) {
  return c.json({ code, message, error: { code, message } }, status);
}

/** The two shapes by which the backend says that the session is over. */
export const expired = {
  microservice: { status: { code: '9999', message: 'La sesión ha caducado' } },
  identity: { status: 'failed', message: 'Identity failed!' },
};

/**
 * Refuses a protected change until the customer has confirmed the operation with a code; each confirmation
 * lets one change through.
 */
export function refuseUnconfirmed(c: SandboxContext, operation: string) {
  return c.get('session').confirmed.delete(operation)
    ? undefined
    : failure(c, 403, 501, 'Hace falta una clave para confirmar este cambio');
}
